/*
 * Finds which fusions a team can perform in battle. GetCanEvoConditions gathers the record indices
 * of the living creatures and keeps the fusions whose IsEvoCondition accepts that list.
 * GetCanEvoCondition takes the first of them, so the order of the selection decides between
 * several.
 */
#include "tables/creature/EvoConditionTable.h"

#include <algorithm>

#include "battle/creature/Entity.h"
#include "tables/base/TableBody.h"
#include "tables/creature/EntityTable.h"

template class TTableBase<EvoConditionRecord>;

void EvoConditionRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("zibbetIdx", zibbetIdx)("needMp", needMp)("needZibbetList", needZibbetList, "NeedZibbon{1..5}");
}

// The size test turns away a team with too few living creatures before the search. Order and extra
// creatures do not matter: needs 3 and 7 are met by 7, 9, 3.
bool EvoConditionRecord::IsEvoCondition(const std::vector<int32_t>& idList) const {
    return idList.size() >= needZibbetList.size() &&
           std::all_of(needZibbetList.begin(), needZibbetList.end(), [&](int32_t id) {
               return std::find(idList.begin(), idList.end(), id) != idList.end();
           });
}

const EvoConditionRecord* EvoConditionTable::GetCanEvoCondition(const EntityList& entities) const {
    const std::vector<const EvoConditionRecord*> records = GetCanEvoConditions(entities);
    return records.empty() ? nullptr : records[0];
}

std::vector<const EvoConditionRecord*> EvoConditionTable::GetCanEvoConditions(
    const EntityList& entities) const {
    // These are indices of single records, not the species number that forms share, so a fusion
    // asks for particular forms.
    std::vector<int32_t> alive;
    for (Entity* entity : entities)
        if (Entity::IsLife(entity)) alive.push_back(entity->getData()->getEntityRecord()->index);
    return Select([&](const EvoConditionRecord& record) { return record.IsEvoCondition(alive); });
}
