/*
 * Turns groups of reward ids into the lines and counts of the rewards behind them. Sorting changes
 * the order within the group's record itself, so whoever reads it later sees the new order. The
 * table remembers in m_sortList which groups it has sorted.
 */
#include "tables/item/RewardGroupTable.h"

#include <algorithm>

#include "tables/TableMgr.h"
#include "tables/base/TableBody.h"
#include "tables/item/RewardTable.h"

template class TTableBase<RewardGroupRecord>;

void RewardGroupRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("rewardList", rewardList, "reward{1..4}");
}

std::vector<const RewardData*> RewardGroupRecord::GetRewardList() const {
    std::vector<const RewardData*> lines;
    // The lines belong to the reward table's records; the result only points to them.
    for (const RewardRecord* reward : TableMgr::Instance()->rewardTable->GetRecords(rewardList))
        for (const RewardData& line : reward->rewardList) lines.push_back(&line);
    return lines;
}

// Shows the first line, so sorting the group can change which one that is.
const RewardData* RewardGroupRecord::GetShowReward() const {
    const std::vector<const RewardData*> lines = GetRewardList();
    return lines.empty() ? nullptr : lines[0];
}

int32_t RewardGroupRecord::GetRewardItemCnt() const {
    int32_t count = 0;
    // A reward of type 0 counts once, however many lines it has; others count each line. One of
    // type 0 with 5 lines and one of another type with 3 make 4.
    for (const RewardRecord* reward : TableMgr::Instance()->rewardTable->GetRecords(rewardList))
        count += reward->rewardType == 0 ? 1 : static_cast<int32_t>(reward->rewardList.size());
    return count;
}

const std::vector<int32_t>& RewardGroupRecord::GetSortRewardList(const SortAction& sortAction) const {
    // Rewards that compare equal keep their order.
    std::stable_sort(rewardList.begin(), rewardList.end(), sortAction);
    return rewardList;
}

const std::vector<int32_t>& RewardGroupTable::GetSortRewardList(
    const RewardGroupRecord& group, const RewardGroupRecord::SortAction& sortAction) {
    // insert gives true only the first time, so each group is sorted once. A later call with
    // another sortAction still gets the first order.
    return m_sortList.insert(group.index).second ? group.GetSortRewardList(sortAction) : group.rewardList;
}

int32_t RewardGroupTable::GetRewardCount(int32_t index) const {
    const RewardGroupRecord* group = GetRecord(index);
    return group ? group->GetRewardItemCnt() : 0;
}
