/*
 * Flies a coin between two world points projected onto the panel canvas. Open starts the tween,
 * and its end runs the caller's action and closes the panel.
 */
#include "ui/panels/UIPanel_TargetMove.h"

#include "engine/anim/Tweens.h"
#include "engine/gfx/Camera.h"
#include "engine/res/Template.h"
#include "ui/panels/UIPanel.h"

namespace {
const Registered<UIPanel_TargetMove> registered;
}  // namespace

void UIPanel_TargetMove::OnCreate() {
    UIPanelBase::OnCreate();
    posTween = Get<TweenPosition>() ? Get<TweenPosition>() : Object()->Add<TweenPosition>();
    // Added once here, since Open runs again on a reused coin and would pile up handlers.
    posTween->finished.Add([this] { OnFinished(); });
}

void UIPanel_TargetMove::Open(Vec3 startPos, Vec3 targetPos, std::function<void()> complete) {
    constexpr Vec3 kToCounterIcon{-100, 0};
    Open();
    // Both ends are worked out now, so later camera movement does not bend the flight.
    posTween->SetFrom(GetUIPos(startPos));
    posTween->SetTo(GetUIPos(targetPos) + kToCounterIcon);
    posTween->Restart();
    m_complete = std::move(complete);
}

void UIPanel_TargetMove::OnFinished() {
    if (auto complete = std::exchange(m_complete, {})) complete();
    Close();
}

Vec3 UIPanel_TargetMove::GetUIPos(Vec3 pos) {
    const Camera* camera = Camera::Main();
    const UIPanel* panels = UIPanel::Instance();
    return camera && panels ? panels->ViewportToCanvas(camera->WorldToViewport(pos)) : Vec3();
}
