#pragma once
#include "tables/base/TTableBase.h"

/// A number that the game is tuned by, or a feature's switch.
struct EtcRecord : RecordBase {
    float etcData = 0;

    void Fields(Archive& a) override;
};

/// The game's constants. A missing one reads 0: off, none, nothing.
class EtcTable : public TTableBase<EtcRecord> {
public:
    using TTableBase::TTableBase;

    float GetFloat(int32_t index) const;
    int32_t GetInt(int32_t index) const { return static_cast<int32_t>(GetFloat(index)); }
};
