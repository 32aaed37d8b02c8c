#pragma once
#include "base/Result.h"
#include "ui/base/UIDialog.h"

enum class eLOGIN_KIND;

/// Links the account to a login provider. The game starts anew afterwards.
class UILoginChangeDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UILoginChangeDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void Open() override;
    void OnClick_Google();
    void OnClick_Apple();
    void OnClick_Facebook();
    void OnResult(eRESULT result);

    Ref<Button> btnGoogle, btnApple, btnFacebook;

private:
    void Link(eLOGIN_KIND kind);
};
