/*
 * Opens the settings page inside a pop-up and hands it the close handler, which the page runs once
 * the settings are stored.
 */
#include "screens/lobby/options/UIOptionDlg.h"

#include "screens/lobby/options/UIOptionTab_Setting.h"
#include "ui/Screen.h"

namespace {
const Registered<UIOptionDlg> registered;
}  // namespace

void UIOptionDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("option", option);
}

void UIOptionDlg::Open() {
    UIDialog::Open();
    option->Open(Guard([this] { OnClick_Close(); }));
    SoundMgr::Instance()->Play("Sound/fx/pop_up");
}
