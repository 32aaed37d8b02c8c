/*
 * Swaps an option's icon for the selection marker, and shows its lock as picture 1 when locked and
 * 0 when not.
 */
#include "ui/cells/UIOptionSlot.h"

#include "ui/Screen.h"
#include "ui/widgets/UIImgSelect.h"

namespace {
const Registered<UIOptionSlot> registered;
}  // namespace

void UIOptionSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind.Maybe("lockImgSelet", lockImgSelet);
}

void UIOptionSlot::ResetData(bool isActive) {
    SetImgActive(icon, !isActive);
    SetSelect(isActive);
}

void UIOptionSlot::SetLock(bool isLock) {
    // The flag is kept apart from the picture, so IsLock also works in a template without
    // lockImgSelet.
    m_isLock = isLock;
    if (lockImgSelet) lockImgSelet->SetIndex(isLock ? 1 : 0);
}
