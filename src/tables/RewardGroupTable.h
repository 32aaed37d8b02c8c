#pragma once
#include "tables/TTableBase.h"

/// Rewards that are given together.
struct RewardGroupRecord : RecordBase {
    void Fields(Archive& a) override;
    /// The entries of the inventory that it can fill.
    int32_t GetRewardItemCnt() const;

    std::vector<int32_t> rewardList;
};

class RewardGroupTable : public TTableBase<RewardGroupRecord> {
public:
    using TTableBase::TTableBase;

    int32_t GetRewardCount(int32_t index) const;
};
