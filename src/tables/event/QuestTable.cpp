/*
 * Loads quests and picks them by kind, either all of one kind or a random draw from them. The
 * lists that it returns are new, but they point to the table's own records.
 */
#include "tables/event/QuestTable.h"

#include "core/GameText.h"
#include "engine/core/Time.h"
#include "tables/base/TableBody.h"

template class TTableBase<QuestRecord>;

void QuestRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("quest", quest, "e_quest_type")("icon", icon)("destIdx", destIdx, "Desidx");
    a("questClear", questClear, "e_CLEAR_TYPE")("clearValue", clearValue, "e_Clear_Value");
    a("clearAmount", clearAmount, "Clear_Count")("playerExp", playerExp)("questExp", questExp);
    a("rewardList", rewardList)("quick", quick, "e_QUICK_MENU")("menuValue", menuValue);
}

void QuestRecord::LoadExcel(SheetRow& row) {
    RecordBase::LoadExcel(row);
    // Comes after the base call and replaces whatever the list held by then.
    rewardList = RewardData::LoadRewardData(row, 2, "RewardKind", "RewardValue");
}

std::string QuestRecord::getDest() const {
    return GetText(destIdx);
}

std::vector<const QuestRecord*> QuestTable::GetQuestRecords(eQUEST quest) const {
    return Select([&](const QuestRecord& record) { return record.quest == quest; });
}

// Draws without putting back, so no quest comes twice. With 5 quests and a count of 3 it picks
// from 5, then 4, then 3; a count of 8 gives all 5, and 0 or less gives none.
std::vector<const QuestRecord*> QuestTable::GetRandomList(eQUEST quest, int32_t count) const {
    std::vector<const QuestRecord*> left = GetQuestRecords(quest), drawn;
    while (!left.empty() && static_cast<int32_t>(drawn.size()) < count) {
        auto one = left.begin() + Random::Range(0, static_cast<int>(left.size()));
        drawn.push_back(*one);
        left.erase(one);
    }
    return drawn;
}
