#pragma once
#include "state/DeckSaveDataGroup.h"
#include "tables/TTableBase.h"

/// What a creature gives to its neighbours. Its other fields are still to come.
struct ZibbetCampBuffRecord : RecordBase {
    void Fields(Archive& a) override;

    int32_t idxBuff = 0;
};

class ZibbetCampBuffTable : public TTableBase<ZibbetCampBuffRecord> {
public:
    using TTableBase::TTableBase;

    void ApplyBuff(int32_t index, int32_t slot, ZibbetCampBuffs& cells) const;
    void RemoveBuff(int32_t index, int32_t slot, ZibbetCampBuffs& cells) const;
};
