#pragma once
#include "tables/base/TTableBase.h"

/// An older form of what a creature gives to its neighbours. The game loads it and reads nothing of it.
struct ZibbetBuffRecord : RecordBase {
    int32_t buffIdx = 0;
    int32_t selfPosition = 0;
    std::vector<int32_t> posList;

    void Fields(Archive& a) override;
};

class ZibbetBuffTable : public TTableBase<ZibbetBuffRecord> {
public:
    using TTableBase::TTableBase;
};
