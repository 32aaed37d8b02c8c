/*
 * Reads reward records, whose lines carry weights, and draws one line from a list by those
 * weights.
 */
#include "tables/item/RewardTable.h"

#include "core/Util.h"
#include "tables/base/TableBody.h"

template class TTableBase<RewardRecord>;

void RewardRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("rewardType", rewardType, "type")("rewardList", rewardList);
}

void RewardRecord::LoadExcel(SheetRow& row) {
    RecordBase::LoadExcel(row);
    rewardList = RewardData::LoadRewardData_Rate(row, 30);
}

const RewardData* RewardRecord::RandomReward() const {
    std::vector<int32_t> weights;
    for (const RewardData& reward : rewardList) weights.push_back(reward.rewardRate);
    // The empty test comes first, so no draw is made without weights.
    return rewardList.empty() ? nullptr : &rewardList[Util::GetRandomIdx(weights)];
}
