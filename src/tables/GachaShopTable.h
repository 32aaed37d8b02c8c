#pragma once
#include "tables/TTableBase.h"

/// A draw on offer. Its other fields are still to come.
struct GachaShopRecord : RecordBase {
    void Fields(Archive& a) override;

    int32_t pickCount = 0;
    float discount_time = 0;
    int32_t discount_cost = 0;
};

class GachaShopTable : public TTableBase<GachaShopRecord> {
public:
    using TTableBase::TTableBase;
};
