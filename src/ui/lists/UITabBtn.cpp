/*
 * Hands a press to clickTabBtn if one is set, which then decides the state; otherwise the tab
 * flips itself.
 */
#include "ui/lists/UITabBtn.h"

#include "engine/res/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"

namespace {
const Registered<UITabBtn> registered;
}  // namespace

void UITabBtn::Widgets(Binder& bind) {
    bind.Maybe("btnClick", btnClick).Maybe("imgSelect", imgSelect);
    bind.Maybe("textTitle", textTitle).Maybe("textSelectTitle", textSelectTitle)("isSound", isSound);
    // OnCreate hooks the press to btnClick, so the fallback has to be found here.
    if (!btnClick) btnClick = Get<Button>();
}

void UITabBtn::OnCreate() {
    SetBtn(
        btnClick, [this] { OnClick(); }, isSound);
}

void UITabBtn::SetOn(bool on) {
    m_isOn = on;
    SetImgActive(imgSelect, on);
}

void UITabBtn::OnClick() {
    // The copy stays valid if the handler replaces clickTabBtn.
    auto action = clickTabBtn;
    if (action)
        action(this);
    else
        SetOn(!m_isOn);
}
