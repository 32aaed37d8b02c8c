/*
 * Plays the warning animation once with its sound; the dialog has no clock of its own and closes
 * when the effect has stopped.
 */
#include "screens/battle/shows/UIWaveDlg.h"

#include "core/effects/Effect.h"
#include "ui/Screen.h"

namespace {
const Registered<UIWaveDlg> registered;
}  // namespace

void UIWaveDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("effect", effect);
}

void UIWaveDlg::Open() {
    UIDialog::Open();
    effect->Play("warning", false);
    SoundMgr::Instance()->Play("sound/fx/warning");
}

void UIWaveDlg::UpdateLogic() {
    if (effect->IsStop()) Close();
}
