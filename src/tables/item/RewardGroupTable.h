#pragma once
#include <functional>
#include <set>

#include "tables/base/TTableBase.h"

struct RewardData;

/// Rewards that are given and shown together.
struct RewardGroupRecord : RecordBase {
    /// Returns whether the first reward id sorts before the second.
    using SortAction = std::function<bool(int32_t, int32_t)>;

    mutable std::vector<int32_t> rewardList;  ///< ids; a screen that shows them may put them in order

    void Fields(Archive& a) override;

    /// Returns all lines of all its rewards.
    std::vector<const RewardData*> GetRewardList() const;
    /// Returns the first line, which stands for the group; null when there is none.
    const RewardData* GetShowReward() const;
    /// Returns how many inventory entries the group can fill.
    int32_t GetRewardItemCnt() const;
    const std::vector<int32_t>& GetSortRewardList(const SortAction& sortAction) const;
};

class RewardGroupTable : public TTableBase<RewardGroupRecord> {
public:
    using TTableBase::TTableBase;

    /// Returns the group's reward ids, sorted. The first call's order is cached for all callers.
    const std::vector<int32_t>& GetSortRewardList(const RewardGroupRecord& group,
                                                  const RewardGroupRecord::SortAction& sortAction);
    int32_t GetRewardCount(int32_t index) const;

private:
    std::set<int32_t> m_sortList;  ///< the groups that are in order
};
