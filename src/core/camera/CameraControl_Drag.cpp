/*
 * Pans content with the first touch and lets it glide after release. UpdateLogic runs the base,
 * reads the touch and then advances the glide; a new touch sets the speed to 0 and PanCamera
 * restores it. Both pan and glide pass through LimitBounderyPos, whose margins Init takes from the
 * view's size.
 */
#include "core/camera/CameraControl_Drag.h"

#include "engine/app/App.h"
#include "engine/core/Time.h"
#include "engine/gfx/Camera.h"
#include "engine/input/Input.h"
#include "engine/res/Template.h"
#include "engine/ui/EventSystem.h"

namespace {
const Registered<CameraControl_Drag> registered;
}  // namespace

void CameraControl_Drag::Widgets(Binder& bind) {
    CameraControl::Widgets(bind);
    bind("camera", m_ControledCamera)("limitMin", m_limitPos_Min)("limitMax", m_limitPos_Max);
    bind("scrollSpeed", m_DefualtScrollSpeed)("decrease", m_DecreaseCamSpeed);
    bind("horizontal", m_bHoriznotalScroll)("vertical", m_bVerticalScroll);
}

void CameraControl_Drag::OnCreate() {
    CameraControl::OnCreate();
    Init();
}

void CameraControl_Drag::Init() {
    m_bDragDetected = false;
    if (!m_ControledCamera) return;
    m_HeightLimit = m_ControledCamera->OrthographicSize();
    // The orthographic size is half the view's height, so 5 on a 1920 by 1080 screen gives a half
    // width of 8.89.
    m_WidthLimit = m_HeightLimit * Screen::Width() / Screen::Height();
}

void CameraControl_Drag::UpdateLogic() {
    CameraControl::UpdateLogic();
    if (!m_ControledCamera || !content) return;
    HandleTouchInput();
    UpdateCamerMove();
}

void CameraControl_Drag::HandleTouchInput() {
    if (Input::Touches().empty()) return;
    const Touch touch = Input::Touches()[0];
    if (touch.phase == TouchPhase::began) {
        // A press on the interface stops a glide but starts no drag.
        if (EventSystem::IsOverInterface(touch.position)) {
            m_curCamSpeed = 0;
        } else {
            OnTouchBegin(touch.position);
            touchPointId = touch.finger;
        }
    } else if (touch.finger == touchPointId) {
        if (touch.phase == TouchPhase::moved) OnTouch(touch.position);
        if (touch.phase == TouchPhase::ended) OnTouchEnd(touch.position);
    }
}

void CameraControl_Drag::OnTouchBegin(Vec3 point) {
    m_curCamSpeed = 0;
    lastDragPoint = m_ControledCamera->ScreenToWorld(point);
    m_bDragDetected = true;
}

void CameraControl_Drag::OnTouch(Vec3 point) {
    if (m_bDragDetected) PanCamera(point);
}

void CameraControl_Drag::OnTouchEnd(Vec3) {
    m_bDragDetected = false;
}

void CameraControl_Drag::PanCamera(Vec3 point) {
    // lastDragPoint stays where the finger came down. Moving content against the step brings that
    // point back under the finger, provided the camera moves along with content.
    Vec3 step = m_ControledCamera->ScreenToWorld(point) - lastDragPoint;
    step = {m_bHoriznotalScroll ? step.x : 0, m_bVerticalScroll ? step.y : 0, 0};
    content->SetPosition(LimitBounderyPos(content->Position() - step));
    m_vCamMove = -step;
    m_curCamSpeed = m_DefualtScrollSpeed;
}

void CameraControl_Drag::UpdateCamerMove() {
    if (m_bDragDetected || m_curCamSpeed <= 0 || m_vCamMove == Vec3()) return;
    // A last step of 0.1 at speed 30 glides 3 units a second.
    content->SetPosition(
        LimitBounderyPos(content->Position() + m_vCamMove * (m_curCamSpeed * Time::Delta())));
    m_curCamSpeed = std::max(0.0f, m_curCamSpeed - m_DecreaseCamSpeed * Time::Delta());
}

Vec3 CameraControl_Drag::LimitBounderyPos(Vec3 pos) const {
    if (!m_limitPos_Min || !m_limitPos_Max) return pos;
    // An area smaller than the view holds it at the lower bound.
    auto limit = [](float v, float low, float high) {
        // With an area from -10 to 10 and half a view of 4, the position stays between -6 and 6.
        // With 12, low is 2 and high is -2, and the result is 2.
        return v < low ? low : std::min(v, std::max(low, high));
    };
    Vec3 min = m_limitPos_Min->Position(), max = m_limitPos_Max->Position();
    return {limit(pos.x, min.x + m_WidthLimit, max.x - m_WidthLimit),
            limit(pos.y, min.y + m_HeightLimit, max.y - m_HeightLimit), pos.z};
}
