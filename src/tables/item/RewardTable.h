#pragma once
#include "tables/base/RewardData.h"
#include "tables/base/TTableBase.h"

/// Rewards of which one is drawn (type 0), or all are given.
struct RewardRecord : RecordBase {
    int32_t rewardType = 0;
    std::vector<RewardData> rewardList;

    void Fields(Archive& a) override;
    void LoadExcel(SheetRow& row) override;

    /// Picks one reward by weight. Returns null if there is none.
    const RewardData* RandomReward() const;
};

class RewardTable : public TTableBase<RewardRecord> {
public:
    using TTableBase::TTableBase;
};
