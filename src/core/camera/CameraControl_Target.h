#pragma once
#include "core/camera/CameraControl.h"

/// Follows a target smoothly.
class CameraControl_TargetAction : public CameraControl {
public:
    void Widgets(Binder& bind) override;
    /// Jumps to the target and follows it from there.
    void SetTarget(SceneObject* newTarget);
    void UpdateLogic() override;

    Ref<SceneObject> target;
    float dampTime = 0.2f;  ///< about how long it lags behind

private:
    Vec3 m_MoveVelocity;
};

class CameraControl_TargetMove : public CameraControl_TargetAction {};

/// Follows a target, and moves in front of a wall that would hide it. It does not register as the scene's
/// camera.
class CameraControl_TargetMove_wall : public CameraControl_TargetMove {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override {}
    void UpdateLogic() override;

    float minHeight = 3;  ///< above the target
    float wallMoveSpeed = 10;

private:
    void WallsUpdate();
};
