/*
 * Turns an item into the text of its buff. The overloads narrow down step by step: two items to
 * one, an item to its record and level, a record to its buff index, and the index to a text from
 * the buff table.
 */
#include "ui/displays/UIShowBuff.h"

#include "state/item/ItemSaveData.h"
#include "tables/creature/BuffTable.h"
#include "tables/item/ItemTable.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTextNothingWorn = 532;

const Registered<UIShowBuff> registered;
}  // namespace

void UIShowBuff::Widgets(Binder& bind) {
    bind("textBuff", textBuff);
}

void UIShowBuff::Open(int buffIdx, int lv) {
    Open();
    // An index of 0 or less means no buff and clears the text.
    if (buffIdx <= 0) return SetText(textBuff, "");
    if (const BuffRecord* buff = TableMgr::Instance()->buffTable->GetRecord(buffIdx))
        SetText(textBuff, buff->GetDest(lv));
}

void UIShowBuff::Open(const ItemRecord* record, int lv) {
    if (record) Open(record->buffIdx, lv);
}

void UIShowBuff::Open(const std::shared_ptr<ItemSaveData>& item) {
    // An empty item is passed on as index 0, so the text of the item shown before does not remain.
    ItemSaveData::IsEmpty(item.get()) ? Open(0, 1) : Open(item->getRecord(), item->GetLevel());
}

void UIShowBuff::Open(const std::shared_ptr<ItemSaveData>& first,
                      const std::shared_ptr<ItemSaveData>& second) {
    Open(ItemSaveData::IsEmpty(second.get()) ? first : second);
}

void UIShowBuff::OpenSample() {
    const auto& buffs = TableMgr::Instance()->buffTable->getRecordList();
    // Shows the first buff of the table at level 1, or a blank text if the table is empty.
    Open(buffs.empty() ? 0 : buffs.front()->index, 1);
}

void UIShowBuff::SetInitText() {
    SetText(textBuff, GetText(kTextNothingWorn));
}
