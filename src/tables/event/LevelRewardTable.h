#pragma once
#include "base/AssetKind.h"
#include "tables/base/TTableBase.h"

/// What an account gets for reaching a level, its index.
struct LevelRewardRecord : RecordBase {
    eASSET_KIND rewardType{};
    int32_t rewardValue = 0;

    void Fields(Archive& a) override;
};

class LevelRewardTable : public TTableBase<LevelRewardRecord> {
public:
    explicit LevelRewardTable(const ClassFileSave& fileSave)
        : TTableBase(fileSave, "Table/LevelRewardTable") {}
};
