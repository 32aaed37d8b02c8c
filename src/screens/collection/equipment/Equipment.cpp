/*
 * Answers questions about equipment from the held inventory and the item tables, and keeps no
 * state of its own. CanGradeUp joins NextGrade, the level, the gold and FirstStackCount, so a
 * screen that shows stock through FirstStackCount agrees with its answer.
 */
#include "screens/collection/equipment/Equipment.h"

#include "base/Stat.h"
#include "screens/collection/detail/NeededItem.h"
#include "state/item/SaveData_Inven.h"
#include "tables/item/ItemTable.h"
#include "tables/item/UpgradeTable.h"
#include "ui/Screen.h"

SaveList<ItemSaveData> Equipment::Find(const Filter& filter) {
    SaveList<ItemSaveData> items;
    for (const auto& item : SaveData_Inven::Instance()->dataList)
        if (!item->isEmpty() && item->getRecord() && filter(*item, *item->getRecord())) items.push_back(item);
    // The pair compares grade before level, so grade 3 at level 1 comes before grade 2 at level 9.
    // Equal pairs keep their inventory order.
    std::ranges::stable_sort(items, std::greater(), [](const auto& item) {
        return std::pair(item->getRecord()->grade, item->GetLevel());
    });
    return items;
}

std::vector<int64_t> Equipment::Serials(const SaveList<ItemSaveData>& items) {
    std::vector<int64_t> serials;
    for (const auto& item : items) serials.push_back(item->slot);
    return serials;
}

std::vector<eSTAT> Equipment::StatKinds(const ItemRecord& record) {
    std::vector<eSTAT> kinds;
    for (const StatData& line : record.statList)
        if (line.stat != eSTAT::none) kinds.push_back(line.stat);
    return kinds;
}

int32_t Equipment::FirstStackCount(int32_t itemIdx) {
    const auto stack = SaveData_Inven::Instance()->GetSaveData_ItemIdx(itemIdx);
    return stack ? stack->count : 0;
}

const ItemRecord* Equipment::NextGrade(const ItemRecord& record) {
    return record.evolution > 0 ? TableMgr::Instance()->itemTable->GetRecord(record.evolution) : nullptr;
}

bool Equipment::CanGradeUp(const ItemSaveData& item) {
    const ItemRecord* record = item.getRecord();
    // A missing record, a top grade and a missing upgrade record all end as a null step, which the
    // next line refuses.
    const UpgradeRecord* step = record && NextGrade(*record) ? record->getUpgradeRecord() : nullptr;
    if (!step || item.GetLevel() < item.GetMaxLv() || !NeededItem::HasGold(step->gold)) return false;
    return std::ranges::all_of(step->needDataList, [](const UpgradeNeedData& need) {
        return FirstStackCount(need.itemIdx) >= need.itemCnt;
    });
}

void Equipment::Cheer(SceneObject* cheer) {
    // Switching it off first makes a cheer that is still active start over.
    cheer->SetActive(false);
    cheer->SetActive(true);
}
