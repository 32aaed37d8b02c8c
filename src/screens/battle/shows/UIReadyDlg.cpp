/*
 * Shows the start banner with its sound, and starts the timer that closes it after `kSeconds`,
 * counted down by `UpdateLogic`.
 */
#include "screens/battle/shows/UIReadyDlg.h"

#include "ui/Screen.h"

namespace {
const Registered<UIReadyDlg> registered;
}  // namespace

void UIReadyDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("startEff_obj", startEff_obj);
}

void UIReadyDlg::Open() {
    UIDialog::Open();
    m_timeCheck.Execute();
    SetImgActive(startEff_obj, true);
    SoundMgr::Instance()->Play("sound/fx/game_start");
}
