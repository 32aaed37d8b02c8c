/*
 * Keeps the look apart from the ability to take clicks: SetEnable changes both, SetColorEnable
 * only the look. Animations on the texts below are switched along with it.
 */
#include "ui/widgets/UIButton.h"

#include "engine/anim/Animation.h"
#include "engine/res/Template.h"
#include "engine/ui/Text.h"

namespace {
const Registered<UIButton> registered;
}  // namespace

void UIButton::SetEnable(bool on) {
    SetInteractable(on);
    SetColorEnable(on, false);
}

void UIButton::SetColorEnable(bool on, bool onlyChildren) {
    m_looksOn = on;
    m_onlyChildren = onlyChildren;
    ShowState();
    for (Text* text : Object()->GetAllInTree<Text>())
        if (auto* animation = text->Get<Animation>()) animation->SetEnabled(on);
}

void UIButton::ShowState() {
    Button::ShowState();
    // Comes after the base class has tinted the button, to give its own picture the normal colour
    // back.
    auto* own = m_looksOn || !m_onlyChildren ? nullptr : Get<Graphic>();
    if (own) own->SetTint(GetColors().normal);
}
