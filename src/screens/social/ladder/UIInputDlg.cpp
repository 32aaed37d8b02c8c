/*
 * Takes an e-mail address, checks its form and passes it to the action given to Open. A malformed
 * address brings a message and leaves the dialog open for correction.
 */
#include "screens/social/ladder/UIInputDlg.h"

#include "ui/Screen.h"

namespace {
constexpr int32_t kTextBadEmail = 423;

const Registered<UIInputDlg> registered;
}  // namespace

void UIInputDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("inputEmail", inputEmail)("btnSend", btnSend);
}

void UIInputDlg::OnCreate() {
    UIDialog::OnCreate();
    SetBtn(btnSend, [this] { OnClick_Send(); });
}

void UIInputDlg::Open(SendAction action) {
    UIDialog::Open();
    m_sendAction = std::move(action);
    inputEmail->SetText("");
}

void UIInputDlg::OnClick_Send() {
    const std::string email = inputEmail->GetText();
    if (!Util::IsValidEmail(email)) {
        UIPopup::Instance()->OpenMsg_Ok(GetText(kTextBadEmail));
        return;
    }
    // The local copy keeps the function alive while it runs, even if the action opens this dialog
    // again and replaces `m_sendAction`.
    if (const SendAction action = m_sendAction) action(email);
    Close();
}
