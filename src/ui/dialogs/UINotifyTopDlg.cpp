/*
 * Shows one line of text and starts a timer with the caller's seconds; the timer's callback closes
 * the dialog, and UpdateLogic drives the timer.
 */
#include "ui/dialogs/UINotifyTopDlg.h"

#include "ui/Screen.h"

namespace {
const Registered<UINotifyTopDlg> registered;
}  // namespace

void UINotifyTopDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("text", text);
}

void UINotifyTopDlg::Open(const std::string& words, float seconds) {
    UIDialog::Open();
    SetText(text, words);
    m_timeCheck.SetMaxTime(seconds);
    m_timeCheck.Execute();
}

void UINotifyTopDlg::OpenSample() {
    Open(GetText(kTextNotReady), 3);
}
