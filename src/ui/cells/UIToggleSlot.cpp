/*
 * Keeps a checked state and shows it by switching two images. Opening and clicking both set the
 * state first and leave the drawing to ResetData.
 */
#include "ui/cells/UIToggleSlot.h"

#include "ui/Screen.h"

namespace {
const Registered<UIToggleSlot> registered;
}  // namespace

void UIToggleSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind.Maybe("imgCheck", imgCheck).Maybe("imgUnCheck", imgUnCheck).Maybe("textDest", textDest);
}

void UIToggleSlot::Open(bool isCheck) {
    UISlot::Open();
    isChecked = isCheck;
    ResetData();
}

void UIToggleSlot::Open(int idx) {
    index = idx;
    // The bool argument selects the overload that sets the state; an int here would call this
    // method again without end.
    Open(false);
}

void UIToggleSlot::OpenSample() {
    Open(true);
    SetText(textDest, Define::GetAttribute(eATTRI::sol));
}

void UIToggleSlot::ResetData() {
    SetImgActive(imgCheck, isChecked);
    SetImgActive(imgUnCheck, !isChecked);
}

void UIToggleSlot::OnClick() {
    UISlot::OnClick();
    isChecked = !isChecked;
    ResetData();
}
