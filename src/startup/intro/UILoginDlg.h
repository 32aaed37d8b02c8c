#pragma once
#include "base/Result.h"
#include "ui/base/UIDialog.h"

enum class eLOGIN_KIND;

/// Lets the player choose a login provider. Whoever opens it closes it once a login has worked.
class UILoginDlg : public UIDialog {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIDialog::Open;
    void Open(std::function<void(eRESULT)> resultAction);
    void OpenSample() override { Open({}); }

    Ref<Button> btnGoogleLogin, btnAppleLogin, btnFacebookLogin, btnGuestLogin;

private:
    void OnClick_Login(eLOGIN_KIND kind);

    std::function<void(eRESULT)> m_resultAction;
};
