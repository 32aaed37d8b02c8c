/*
 * Gives list cells their shared behaviour: a press runs clickSlotAction with the cell itself, and
 * opening resets the selection mark and shows the content. Most widgets are optional, so the state
 * queries allow for missing ones.
 */
#include "ui/lists/UISlot.h"

#include "engine/res/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "ui/widgets/UIActiveButton.h"

namespace {
const Registered<UISlot> registered;
}  // namespace

void UISlot::Widgets(Binder& bind) {
    bind.Maybe("icon", icon)
        .Maybe("btnClick", btnClick)
        .Maybe("imgSelect", imgSelect)
        .Maybe("content", content);
    bind("isSound", isSound);
    if (!btnClick) btnClick = Get<Button>();
}

void UISlot::OnCreate() {
    SetBtn(
        btnClick, [this] { OnClick(); }, isSound);
}

void UISlot::Open() {
    UIBase::Open();
    // Cells are reused, so marks left from the previous entry are cleared here.
    SetSelect(false);
    SetShow(true);
}

void UISlot::OnClick() {
    // Runs a copy, because the action may replace clickSlotAction or destroy this cell while it
    // runs.
    auto action = clickSlotAction;
    if (action) action(this);
}

void UISlot::SetShow(bool show) {
    SetImgActive(content, show);
}

bool UISlot::isShow() const {
    // Without a content object, an open cell counts as shown.
    return content ? content->IsActive() : isOpen();
}

void UISlot::SetSelect(bool select) {
    SetImgActive(imgSelect, select);
}

bool UISlot::isSelect() const {
    return imgSelect && imgSelect->IsActive();
}

void UISlot::SetHoldAction(std::function<void()> action) {
    if (auto* button = dynamic_cast<UIActiveButton*>(btnClick.Get()))
        button->onPressedAction = Guard(std::move(action));
}
