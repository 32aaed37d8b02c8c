/*
 * Adds a hold and a vertical swipe to the click of the base button. A press records the finger and
 * its position, and the updates then time the hold and wait for that finger to lift. OnClick and
 * UpdateSwipe measure from the same m_downPos, so they agree on what was a swipe.
 */
#include "ui/widgets/UIActiveButton.h"

#include "engine/core/Time.h"
#include "engine/input/Input.h"
#include "engine/res/Template.h"

namespace {
const Registered<UIActiveButton> registered;

constexpr float kHoldTime = 0.5f;
constexpr float kSwipeWay = 100;      // pixels
constexpr float kSwipeCosine = 0.3f;  // how straight

bool IsSwipe(Vec2 way) {
    return way.Length() > kSwipeWay && std::abs(way.y) > kSwipeCosine * way.Length();
}

void Run(std::function<void()> action) {  // a copy: it may destroy the button
    if (action) action();
}
}  // namespace

void UIActiveButton::Widgets(Binder& bind) {
    bind("isEnablePressed", isEnablePressed)("isEnableMoveUp", isEnableMoveUp);
}

void UIActiveButton::OnHide() {
    Button::OnHide();
    // Forgets the press, so that a finger lifted after the button was hidden starts no swipe
    // action.
    m_isDown = false;
    m_pressedTime = 0;
}

void UIActiveButton::OnPress(const PointerEvent& event) {
    Button::OnPress(event);
    m_finger = event.finger;
    m_downPos = event.position;
    m_isDown = true;
    m_isPressed = false;
}

void UIActiveButton::OnClick(const PointerEvent& event) {
    // A swipe that ends on the button must not pay for a click as well.
    if (!isEnableMoveUp || !IsSwipe(event.position - m_downPos)) Button::OnClick(event);
    if (isEnablePressed) m_pressedTime = 0;
}

void UIActiveButton::OnUpdate() {
    UpdateHold();
    UpdateSwipe();
}

void UIActiveButton::UpdateHold() {
    if (!isEnablePressed) return;
    // m_isPressed stays set until the next press, which keeps a long hold from running its action
    // again.
    if (!IsPressed() || m_isPressed) {
        m_pressedTime = 0;
        return;
    }
    m_pressedTime += Time::Delta();
    if (m_pressedTime < kHoldTime) return;
    m_isPressed = true;
    Run(onPressedAction);
}

void UIActiveButton::UpdateSwipe() {
    if (!isEnableMoveUp) m_isDown = false;
    const std::vector<Touch>& touches = Input::Touches();
    // Looks through the input's touches instead of waiting for an event here, as a swipe may end
    // outside the button.
    auto lifted = std::find_if(touches.begin(), touches.end(), [this](const Touch& touch) {
        return touch.finger == m_finger && touch.phase == TouchPhase::ended;
    });
    if (!m_isDown || lifted == touches.end()) return;
    m_isDown = false;
    Vec2 way = lifted->position - m_downPos;
    if (IsSwipe(way) && !lifted->cancelled) Run(way.y > 0 ? onMoveUpAction : onMoveDownAction);
}
