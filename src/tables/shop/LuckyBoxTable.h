#pragma once
#include "base/AssetKind.h"
#include "tables/base/TTableBase.h"

struct RewardData;

/// A box that fills as the player spends stamina.
struct LuckyBoxRecord : RecordBase {
    int32_t staminaUse = 0;  ///< the stamina that fills it
    int32_t nameIdx = 0;
    eASSET_KIND costType{};  ///< the currency that opening it costs
    int32_t costValue = 0;
    int32_t reward = 0;  ///< a reward group

    void Fields(Archive& a) override;

    std::string getName() const;
    std::vector<const RewardData*> GetRewardList() const;
};

class LuckyBoxTable : public TTableBase<LuckyBoxRecord> {
public:
    using TTableBase::TTableBase;
};
