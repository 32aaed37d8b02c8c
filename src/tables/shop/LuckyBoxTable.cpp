/*
 * Reads the stamina boxes and looks up what they hold in the reward group table.
 */
#include "tables/shop/LuckyBoxTable.h"

#include "core/GameText.h"
#include "tables/TableMgr.h"
#include "tables/base/TableBody.h"
#include "tables/item/RewardGroupTable.h"

template class TTableBase<LuckyBoxRecord>;

void LuckyBoxRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("staminaUse", staminaUse)("nameIdx", nameIdx)("costType", costType, "e_CostType");
    a("costValue", costValue, "Value")("reward", reward);
}

std::string LuckyBoxRecord::getName() const {
    return GetText(nameIdx);
}

std::vector<const RewardData*> LuckyBoxRecord::GetRewardList() const {
    // The group is looked up at each call, so the reward group table has to exist by then. An
    // unknown group gives an empty list.
    const RewardGroupRecord* group = TableMgr::Instance()->rewardGroupTable->GetRecord(reward);
    return group ? group->GetRewardList() : std::vector<const RewardData*>();
}
