/*
 * Fills two texts with the bonuses of the set that an item belongs to. Both ways of opening end in
 * ResetData, which reads only m_setRecord, so the set has to be stored first.
 */
#include "ui/displays/UIShowSetBuff.h"

#include "state/item/ItemSaveData.h"
#include "tables/creature/BuffTable.h"
#include "tables/creature/SetTable.h"
#include "tables/item/ItemTable.h"
#include "ui/Sample.h"
#include "ui/Screen.h"

namespace {
const Registered<UIShowSetBuff> registered;
}  // namespace

void UIShowSetBuff::Widgets(Binder& bind) {
    bind("textSetDest_1", textSetDest_1)("textSetDest_2", textSetDest_2);
}

void UIShowSetBuff::Open(const std::shared_ptr<ItemSaveData>& item) {
    // Open(record) keeps the old set on null, so it is cleared here; a null item then blanks both
    // texts.
    m_setRecord = nullptr;
    Open(item ? item->getRecord() : nullptr);
}

void UIShowSetBuff::Open(const ItemRecord* record) {
    Open();
    if (record) m_setRecord = record->getSetRecord();
    ResetData();
}

void UIShowSetBuff::OpenSample() {
    Open(Sample::Item(eITEM_TYPE::equip));
}

void UIShowSetBuff::ResetData() {
    int tier = 0;
    for (Text* text : {textSetDest_1, textSetDest_2}) {
        // Tier 0 goes to the first text and tier 1 to the second; without a set or a bonus the
        // text is empty.
        const BuffRecord* buff = m_setRecord ? m_setRecord->GetBuffRecord(tier++) : nullptr;
        SetText(text, buff ? buff->GetDest(1) : "");
    }
}
