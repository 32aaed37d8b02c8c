#pragma once
#include "base/Region.h"
#include "ui/base/UIDialog.h"

/// Stores the player's language. It offers those that the downloaded content is made for.
class UILanguageDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UILanguageDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void OnStart() override;
    void OnClick_korea() { Choose(eLANGUAGE::korea); }
    void OnClick_Taiwan() { Choose(eLANGUAGE::taiwan); }
    void OnClick_Hongkong() { Choose(eLANGUAGE::hongkong); }

    Ref<Button> btnKorea, btnTaiwan, btnHongkong;

private:
    void Choose(eLANGUAGE language);
};
