#pragma once
#include "tables/RewardData.h"
#include "tables/TTableBase.h"

/// Rewards of which one is drawn (type 0), or all are given.
struct RewardRecord : RecordBase {
    void Fields(Archive& a) override;

    int32_t rewardType = 0;
    std::vector<RewardData> rewardList;
};

class RewardTable : public TTableBase<RewardRecord> {
public:
    using TTableBase::TTableBase;
};
