/*
 * Scrolls and shakes a scene's camera. UpdateLogic moves the view during a drag that SetDragOrigin
 * began, then applies the shake. SetLimitX computes the limits that CameraMoveUpdate and
 * CheckMoveTarget keep to.
 */
#include "core/camera/CameraControl.h"

#include "battle/lane/Def2D_SceneLogic.h"
#include "core/Manager.h"
#include "engine/core/Time.h"
#include "engine/gfx/Camera.h"
#include "engine/res/Template.h"

namespace {
const Registered<CameraControl> registered;
}  // namespace

void CameraControl::Widgets(Binder& bind) {
    bind.Maybe("content", content).Maybe("shake", shake)("movespeed", movespeed);
}

void CameraControl::OnCreate() {
    if (Manager* manager = Manager::Instance()) manager->SetCamControl(this);
}

void CameraControl::UpdateLogic() {
    Def2D_SceneLogic* battle = m_isDrag ? Def2D_SceneLogic::instance() : nullptr;
    if (battle && !battle->IsPause()) CameraMoveUpdate();
    ShakeUpdate();
}

void CameraControl::SetDragOrigin(Vec3 point) {
    dragOrigin = point;
    m_isDrag = true;
}

void CameraControl::CameraMoveUpdate() {
    Camera* camera = Camera::Main();
    if (!m_isDrag || dragOrigin == dragCur || !camera) return;
    Vec3 step = camera->ScreenToViewport(dragOrigin - dragCur);
    Object()->Translate({step.x * movespeed, 0, 0}, false);
    // Within the limits dragOrigin catches up with dragCur, so the next step covers only new
    // movement.
    float x = Object()->Position().x;
    if (x >= m_camLimitRight.x)
        Object()->SetPosition(m_camLimitRight);
    else if (x <= m_camLimitLeft.x)
        Object()->SetPosition(m_camLimitLeft);
    else
        dragOrigin = dragCur;
}

void CameraControl::SetLimitX(float value) {
    m_LimitX = value;
    Camera* camera = Camera::Main();
    if (!camera) return;
    const Vec2 pixels = camera->PixelSize();
    // With an orthographic size of 5 on 1920 by 1080 pixels, half the view is 8.89 wide, so value
    // 12 leaves 3.11 to each side and value 8 leaves 0.
    float way = std::max(0.0f, value - camera->OrthographicSize() * pixels.x / pixels.y);
    m_camLimitRight = {way, 0, 0};
    m_camLimitLeft = {-way, 0, 0};
}

Vec3 CameraControl::CheckMoveTarget(Vec3 pos) const {
    if (pos.x < m_camLimitLeft.x) return m_camLimitLeft;
    if (pos.x > m_camLimitRight.x) return m_camLimitRight;
    return pos;
}

void CameraControl::ShakeUpdate() {
    if (!shake || m_shakePower == Vec3()) return;
    // A frame of 0.02 seconds takes off a tenth; the clamp stops a frame longer than 0.2 seconds
    // from reversing the offset.
    m_shakePower += -m_shakePower * Clamp01(Time::Delta() * 5);
    shake->SetLocalPosition(m_shakePower * static_cast<float>(std::cos(Time::Now() * 90)));
}
