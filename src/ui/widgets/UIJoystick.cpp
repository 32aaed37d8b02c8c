/*
 * Turns a finger's place on a pad into a direction. OnPress claims the finger and hands over to
 * OnDrag, which ignores other fingers; each change of the direction goes through SetInput, which
 * also moves the knob.
 */
#include "ui/widgets/UIJoystick.h"

#include "engine/res/Template.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"

namespace {
const Registered<UIJoystick> registered;
}  // namespace

void UIJoystick::Widgets(Binder& bind) {
    bind("bgImg", bgImg)("joystickImg", joystickImg)("isUseKey", isUseKey);
}

void UIJoystick::OnPress(const PointerEvent& event) {
    // A second finger takes the stick over, and the release of the first then changes nothing.
    m_finger = event.finger;
    OnDrag(event);
}

void UIJoystick::OnRelease(const PointerEvent& event) {
    if (event.finger == m_finger) SetInput({});
}

void UIJoystick::OnDrag(const PointerEvent& event) {
    if (event.finger != m_finger) return;
    const Rect* pad = bgImg ? bgImg->Object()->GetRect() : nullptr;
    Vec2 at;
    if (!pad || pad->Width() <= 0 || pad->Height() <= 0) return;
    if (!Canvas::ScreenToLocal(*pad, event.position, nullptr, at)) return;
    at = at - pad->Local().Center();
    // Half the pad's size maps to 1: on a pad 200 wide, 50 right of the centre gives 50 / 200 * 2
    // = 0.5.
    Vec2 input{at.x / pad->Width() * 2, at.y / pad->Height() * 2};
    SetInput(input.Length() > 1 ? input * (1 / input.Length()) : input);
}

void UIJoystick::SetInput(Vec2 input) {
    m_inputVector = input;
    if (bgImg && joystickImg)
        joystickImg->Object()->GetRect()->SetAnchoredPosition(input * bgImg->Object()->GetRect()->Size() *
                                                              (1 / 3.0f));
}
