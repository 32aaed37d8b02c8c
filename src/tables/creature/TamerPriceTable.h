#pragma once
#include "base/AssetKind.h"
#include "tables/base/TTableBase.h"

/// What the next tamer costs. The index is the number of tamers owned so far.
struct TamerPriceRecord : RecordBase {
    eASSET_KIND costType{};
    int32_t costIdx = 0;  ///< the item, where the kind needs one
    int32_t costCount = 0;

    void Fields(Archive& a) override;
};

class TamerPriceTable : public TTableBase<TamerPriceRecord> {
public:
    using TTableBase::TTableBase;
};
