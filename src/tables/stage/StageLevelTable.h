#pragma once
#include "base/CreatureEnums.h"
#include "tables/base/TTableBase.h"

struct EntityRecord;

/// The groups that a stage's monsters are picked from, with their levels.
struct StageLevelRecord : RecordBase {
    eATTRI attri{};
    int32_t mob = 0, mob_start_lv = 0, mob_up_lv = 0;     ///< ordinary monsters
    int32_t mmob = 0, mmob_start_lv = 0, mmob_up_lv = 0;  ///< middle bosses
    int32_t bmob = 0, bmob_lv = 0;                        ///< the boss

    void Fields(Archive& a) override;

    const EntityRecord* GetRandom() const;
    const EntityRecord* GetRandom_Mbos() const;
    const EntityRecord* GetRandom_bos() const;
};

class StageLevelTable : public TTableBase<StageLevelRecord> {
public:
    using TTableBase::TTableBase;
};
