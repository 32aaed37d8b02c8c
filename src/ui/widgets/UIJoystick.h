#pragma once
#include "engine/ui/EventSystem.h"
#include "ui/base/UIComponent.h"

/// An on-screen stick. It reports a direction with a length of at most 1, and 0 at rest.
class UIJoystick : public UIComponent, public PointerTarget {
public:
    void Widgets(Binder& bind) override;
    void OnHide() override { SetInput({}); }

    float GetHorizontalValue() const { return m_inputVector.x; }
    float GetVerticalValue() const { return m_inputVector.y; }
    Vec3 GetValue() const { return m_inputVector; }

    bool TakesDrag() const override { return true; }
    void OnPress(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;
    void OnRelease(const PointerEvent& event) override;

    bool isUseKey = false;  ///< has no effect
    Ref<Image> bgImg, joystickImg;

private:
    void SetInput(Vec2 input);

    Vec3 m_inputVector;
    int m_finger = 0;  ///< the finger that touched the stick last
};
