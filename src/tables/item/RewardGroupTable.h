#pragma once
#include <functional>
#include <set>

#include "tables/base/TTableBase.h"

struct RewardData;

/// Rewards that are given and shown together.
struct RewardGroupRecord : RecordBase {
    /// Whether the first reward id comes before the second. Two equal ones come in any order.
    using SortAction = std::function<bool(int32_t, int32_t)>;

    mutable std::vector<int32_t> rewardList;  ///< ids; a screen that shows them may put them in order

    void Fields(Archive& a) override;

    /// All lines of all its rewards.
    std::vector<const RewardData*> GetRewardList() const;
    /// The first line, which stands for the group; null when there is none.
    const RewardData* GetShowReward() const;
    /// The entries of the inventory that it can fill.
    int32_t GetRewardItemCnt() const;
    const std::vector<int32_t>& GetSortRewardList(const SortAction& sortAction) const;
};

class RewardGroupTable : public TTableBase<RewardGroupRecord> {
public:
    using TTableBase::TTableBase;

    /// The group's ids in order. Whoever asks first decides on it.
    const std::vector<int32_t>& GetSortRewardList(const RewardGroupRecord& group,
                                                  const RewardGroupRecord::SortAction& sortAction);
    int32_t GetRewardCount(int32_t index) const;

private:
    std::set<int32_t> m_sortList;  ///< the groups that are in order
};
