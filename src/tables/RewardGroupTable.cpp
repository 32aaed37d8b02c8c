/*
 * Names the stored fields of reward groups and counts the entries that a group can give, by
 * looking up each of its rewards.
 */
#include "tables/RewardGroupTable.h"

#include "tables/RewardTable.h"
#include "tables/TableBody.h"
#include "tables/TableMgr.h"

template class TTableBase<RewardGroupRecord>;

void RewardGroupRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("rewardList", rewardList);
}

int32_t RewardGroupRecord::GetRewardItemCnt() const {
    int32_t count = 0;
    // A drawn reward counts as 1, others by their lines: one draw and one reward of three lines
    // make 4. Ids without a record add nothing.
    for (int32_t id : rewardList)
        if (const RewardRecord* reward = TableMgr::Instance()->rewardTable->GetRecord(id))
            count += reward->rewardType == 0 ? 1 : static_cast<int32_t>(reward->rewardList.size());
    return count;
}

int32_t RewardGroupTable::GetRewardCount(int32_t index) const {
    const RewardGroupRecord* group = GetRecord(index);
    return group ? group->GetRewardItemCnt() : 0;
}
