#pragma once
#include "engine/core/SceneObject.h"

/// Base of a scene's camera. It scrolls sideways between limits as the player drags, and shakes. The scene's
/// camera is the one that was created last.
class CameraControl : public Component {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;

    virtual void UpdateLogic();
    virtual void LateUpdateLogic() {}
    virtual void ShakeUpdate();
    virtual void Shake(Vec3 power) { m_shakePower = -power; }
    virtual void HoldCamMove(bool movable) { m_isMovable = movable; }
    virtual void CameraMoveUpdate();
    bool IsMovalbe() const { return m_isMovable; }

    // These take the position of the player's finger, in screen points.
    void SetDragOrigin(Vec3 point);
    void SetDragCur(Vec3 point) { dragCur = point; }
    void SetDragEnd() { m_isDrag = false; }

    /// Lets the view's edge go as far as `value` to both sides. A view that is wider stays in the middle.
    void SetLimitX(float value);
    Vec3 getLimitLeft() const { return m_camLimitLeft; }
    Vec3 getLimitRight() const { return m_camLimitRight; }
    /// Returns the nearest position within the limits.
    Vec3 CheckMoveTarget(Vec3 pos) const;

    Ref<SceneObject> content;  ///< what a drag moves
    Ref<SceneObject> shake;    ///< carries the offset of the shaking
    float movespeed = 1;

protected:
    Vec3 dragOrigin, dragCur;
    bool m_isDrag = false;
    float m_LimitX = 0;
    Vec3 m_camLimitLeft, m_camLimitRight;
    Vec3 m_shakePower;
    bool m_isMovable = false;
};
