/*
 * Moves a camera's scene object after a target, easing towards it with a damped step in
 * UpdateLogic. The wall variant runs that step first and then adjusts the object of the main
 * camera itself, pulling it to a wall hit or letting it drift back to its parent's origin. Without
 * a target, both leave positions alone.
 */
#include "core/camera/CameraControl_Target.h"

#include "engine/core/Layers.h"
#include "engine/core/Time.h"
#include "engine/gfx/Camera.h"
#include "engine/phys/Triggers.h"
#include "engine/res/Template.h"

namespace {
const Registered<CameraControl_TargetAction> registeredAction;
const Registered<CameraControl_TargetMove> registeredMove;
const Registered<CameraControl_TargetMove_wall> registeredWall;
}  // namespace

void CameraControl_TargetAction::Widgets(Binder& bind) {
    CameraControl::Widgets(bind);
    bind("dampTime", dampTime);
}

void CameraControl_TargetAction::SetTarget(SceneObject* newTarget) {
    target = newTarget;
    if (target) Object()->SetPosition(target->Position());
}

void CameraControl_TargetAction::UpdateLogic() {
    CameraControl::UpdateLogic();
    if (!target) return;
    Object()->SetPosition(
        Vec3::SmoothDamp(Object()->Position(), target->Position(), m_MoveVelocity, dampTime, Time::Delta()));
}

void CameraControl_TargetMove_wall::Widgets(Binder& bind) {
    CameraControl_TargetMove::Widgets(bind);
    bind("minHeight", minHeight)("wallMoveSpeed", wallMoveSpeed);
}

void CameraControl_TargetMove_wall::UpdateLogic() {
    CameraControl_TargetMove::UpdateLogic();
    if (target && content) WallsUpdate();
}

void CameraControl_TargetMove_wall::WallsUpdate() {
    if (!Camera::Main()) return;
    SceneObject* cam = Camera::Main()->Object();
    // The clamp keeps a long frame from overshooting: at speed 10, a frame of 0.02 s covers a
    // fifth of the way, and one of 0.1 s or more covers it all.
    float part = Clamp01(Time::Delta() * wallMoveSpeed);
    if (auto hit = Triggers::LineCast(target->Position(), content->Position(), Layers::Mask("wall"))) {
        // With the target at y 1 and a minHeight of 3, a hit at y 2 is raised to 4, while a hit at
        // y 6 stays.
        float height = std::max(hit->y, target->Position().y + minHeight);
        cam->SetPosition(Vec3::Lerp(cam->Position(), {hit->x, height, hit->z}, part));
        Vec3 view = (target->Position() - cam->Position()).Normalized();
        // The y of a unit vector is the sine of its elevation, so a view with y -0.5 gives a pitch
        // of +30 degrees.
        Quat pitch = Quat::AboutAxis({1, 0, 0}, -std::asin(view.y) * 180 / kPi);
        cam->SetRotation(Quat::Slerp(cam->Rotation(), pitch, part));
    } else if (!(cam->LocalPosition() == Vec3())) {
        cam->SetLocalPosition(Vec3::Lerp(cam->LocalPosition(), {}, part));
        cam->SetLocalRotation(Quat::Slerp(cam->LocalRotation(), {}, part));
    }
}
