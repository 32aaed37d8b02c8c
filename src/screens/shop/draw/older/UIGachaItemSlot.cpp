/*
 * Fills one reward cell with an icon and a grade, from either an item record or a creature record.
 */
#include "screens/shop/draw/older/UIGachaItemSlot.h"

#include "tables/creature/EntityTable.h"
#include "tables/item/ItemTable.h"
#include "ui/Sample.h"
#include "ui/Screen.h"
#include "ui/widgets/UIImgSelect.h"

namespace {
const Registered<UIGachaItemSlot> registered;
}  // namespace

void UIGachaItemSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("imgAttri", imgAttri)("grade", grade);
}

void UIGachaItemSlot::Open(const ItemRecord* record) {
    UISlot::Open();
    if (!record) return;
    SetIcon(icon, record->icon);
    // Only the creature overload sets this icon, so it is hidden here; otherwise a reused slot
    // could show the attribute of an earlier creature.
    SetImgActive(imgAttri, false);
    grade->SetIndex(record->grade);
}

void UIGachaItemSlot::Open(const EntityRecord* record) {
    UISlot::Open();
    if (!record) return;
    SetIcon(icon, record->icon);
    SetIcon(imgAttri, Define::GetAttiIconPath(record->attri));
    grade->SetIndex(static_cast<int>(record->grade));
}

void UIGachaItemSlot::OpenSample() {
    Open(Sample::Species());
}
