/*
 * Describes upgrade costs, gold and a list of needed items, as records that the table finds by
 * index.
 */
#pragma once
#include "tables/TTableBase.h"

struct UpgradeNeedData : Record {
    int32_t itemIdx = 0;
    int32_t itemCnt = 0;

    void Fields(Archive& a) override { a("itemIdx", itemIdx)("itemCnt", itemCnt); }
};

/// What one more grade costs.
struct UpgradeRecord : RecordBase {
    void Fields(Archive& a) override;

    int32_t gold = 0;
    std::vector<UpgradeNeedData> needDataList;
};

class UpgradeTable : public TTableBase<UpgradeRecord> {
public:
    using TTableBase::TTableBase;

    // Looks at the first needed item alone; 0 also stands for an unknown index.
    int32_t GetEntityCount(int32_t index) const;
};
