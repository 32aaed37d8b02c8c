#pragma once
#include "engine/ui/Button.h"

/// A button that can also be held, and swiped up or down. A click follows a hold.
class UIActiveButton : public Button {
public:
    std::function<void()> onPressedAction;  ///< runs once, when the button has been held for half a second
    std::function<void()> onMoveUpAction, onMoveDownAction;
    bool isEnablePressed = true;
    bool isEnableMoveUp = false;  ///< the button can be swiped up and down

    void Widgets(Binder& bind) override;
    void OnHide() override;
    void OnPress(const PointerEvent& event) override;
    void OnClick(const PointerEvent& event) override;
    unsigned Phases() const override { return kPhaseUpdate; }
    void OnUpdate() override;

private:
    void UpdateHold();
    void UpdateSwipe();

    float m_pressedTime = 0;
    bool m_isPressed = false;  ///< this press was a hold
    Vec2 m_downPos;
    int m_finger = 0;
    bool m_isDown = false;  ///< a press began here
};
