/*
 * Places itself under the pointer, replays the animation that the skeleton currently holds and
 * closes when that track is completed.
 */
#include "ui/dialogs/UITuochEffectDlg.h"

#include "core/Manager.h"
#include "engine/anim/Skeleton.h"
#include "engine/gfx/Camera.h"
#include "engine/input/Input.h"
#include "engine/res/Template.h"
#include "ui/base/UIScene.h"

namespace {
const Registered<UITuochEffectDlg> registered;
}  // namespace

void UITuochEffectDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("effect", effect);
}

void UITuochEffectDlg::Open() {
    UIDialog::Open();
    const UIScene* scene = Manager::Instance()->getUI();
    Object()->SetPosition(Camera::PointAt(scene ? scene->uiCamera : nullptr, Input::PointerPosition()));
    // Play gets its own copy of the name, so it does not depend on the track it may replace.
    if (auto* track = effect ? effect->Current() : nullptr) effect->Play(std::string(track->name), false);
}

void UITuochEffectDlg::UpdateLogic() {
    const auto* track = effect ? effect->Current() : nullptr;
    // Without a skeleton or a track there is nothing to wait for, so the dialog closes at the next
    // update.
    if (!track || track->IsCompleted()) Close();
}

void UITuochEffectDlg::OpenSample() {
    Open();
    Object()->ResetPlacement();
}
