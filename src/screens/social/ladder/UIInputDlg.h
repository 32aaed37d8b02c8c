#pragma once
#include "ui/base/UIDialog.h"

/// Asks for the e-mail address under which a prize outside the game is claimed.
class UIInputDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UIInputDlg";
    using SendAction = std::function<void(const std::string&)>;

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIDialog::Open;
    /// The action receives a valid address.
    virtual void Open(SendAction action);

private:
    void OnClick_Send();

    Ref<InputField> inputEmail;
    Ref<Button> btnSend;
    SendAction m_sendAction;
};
