/*
 * Shows an inventory count with the item's icon. The template gives the item number, OnShow fills
 * the widget, and the watch on SaveData_Inven keeps it current.
 */
#include "ui/displays/UIShowItemCnt.h"

#include "state/item/SaveData_Inven.h"
#include "tables/item/ItemTable.h"
#include "ui/Screen.h"

namespace {
const Registered<UIShowItemCnt> registered;
}  // namespace

void UIShowItemCnt::Widgets(Binder& bind) {
    bind("itemIdx", itemIdx)("textDest", textDest).Maybe("icon", icon);
}

void UIShowItemCnt::OnCreate() {
    Watch<SaveData_Inven>();
}

void UIShowItemCnt::ResetData() {
    const auto item = SaveData_Inven::Instance()->GetSaveData_ItemIdx(itemIdx);
    // An empty entry shows as 0, and its count is not read.
    SetText(textDest, Util::GetGoldText_T1(ItemSaveData::IsEmpty(item.get()) ? 0 : item->count));
    if (const ItemRecord* record = TableMgr::Instance()->itemTable->GetRecord(itemIdx))
        SetIcon(icon, record->icon);
}
