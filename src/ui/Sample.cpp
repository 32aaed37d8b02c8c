/*
 * Picks examples of creatures, items, stages and rewards out of the account and the tables, which
 * must be loaded first because their instances are used directly. Creature and Item scan a whole
 * list for the best entry and give null if nothing qualifies. Species builds on Creature and falls
 * back to the table.
 */
#include "ui/Sample.h"

#include "state/creature/SaveData_Entity.h"
#include "state/item/SaveData_Inven.h"
#include "tables/TableMgr.h"
#include "tables/creature/EntityTable.h"
#include "tables/item/ItemTable.h"
#include "tables/stage/StageTable.h"

std::shared_ptr<EntitySaveData> Sample::Creature() {
    std::shared_ptr<EntitySaveData> best;
    for (const auto& creature : SaveData_Entity::Instance()->GetHaveEntityList())
        if (!best || creature->GetLevel() > best->GetLevel()) best = creature;
    return best;
}

const EntityRecord* Sample::Species() {
    if (const auto creature = Creature()) return creature->getRecord();
    const auto& species = TableMgr::Instance()->entityTable->getGroupList();
    return species.empty() ? nullptr : species.front().first;
}

std::shared_ptr<ItemSaveData> Sample::Item(eITEM_TYPE type) {
    std::shared_ptr<ItemSaveData> best;
    for (const auto& item : SaveData_Inven::Instance()->dataList) {
        // The record is checked before its type is read, so items without one are passed over like
        // empty slots.
        if (item->isEmpty() || !item->getRecord() || item->getRecord()->itemType != type) continue;
        if (!best || item->titleDataList.size() > best->titleDataList.size()) best = item;
    }
    return best;
}

const StageRecord* Sample::Stage(int32_t number) {
    return TableMgr::Instance()->stageTable->GetRecord(eSTAGE_TYPE::easy, 1, number);
}

std::vector<RewardData> Sample::Rewards() {
    const TableMgr* tables = TableMgr::Instance();
    std::vector<RewardData> rewards{{eASSET_KIND::gold, 0, 12000}};
    // A type without a record in the table is left out, so the result has between one and five
    // entries, gold included.
    for (eITEM_TYPE type : {eITEM_TYPE::cash, eITEM_TYPE::piece, eITEM_TYPE::equip})
        if (auto* item = tables->itemTable->Find([&](const ItemRecord& r) { return r.itemType == type; }))
            rewards.emplace_back(eASSET_KIND::item, item->index, 20);
    // Takes the last group, whereas Species falls back to the first.
    if (const auto& species = tables->entityTable->getGroupList(); !species.empty())
        rewards.emplace_back(eASSET_KIND::zibbet, species.back().first->index, 1);
    return rewards;
}
