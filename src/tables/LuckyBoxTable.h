#pragma once
#include "tables/TTableBase.h"

/// A lucky box. Its other fields are still to come.
struct LuckyBoxRecord : RecordBase {
    void Fields(Archive& a) override;

    int32_t staminaUse = 0;
};

class LuckyBoxTable : public TTableBase<LuckyBoxRecord> {
public:
    using TTableBase::TTableBase;
};
