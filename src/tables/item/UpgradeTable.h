#pragma once
#include <map>

#include "tables/base/TTableBase.h"

struct UpgradeNeedData : Record {
    int32_t itemIdx = 0;
    int32_t itemCnt = 0;

    void Fields(Archive& a) override { a("itemIdx", itemIdx)("itemCnt", itemCnt); }
};

/// The cost of one growth step. The first five records also price a creature's grades; there the first item's
/// count means pieces.
struct UpgradeRecord : RecordBase {
    int32_t gold = 0;
    std::vector<UpgradeNeedData> needDataList;

    void Fields(Archive& a) override;
    void LoadExcel(SheetRow& row) override;
};

class UpgradeTable : public TTableBase<UpgradeRecord> {
public:
    using TTableBase::TTableBase;

    void OnLoad() override;

    /// Returns the pieces needed to create a creature of that starting grade: the sum of all steps up to it.
    int32_t GetEntityCreateNeedCount(int32_t grade) const;
    /// Returns the pieces of one step.
    int32_t GetEntityCount(int32_t index) const;

private:
    std::map<int32_t, int32_t> m_entityCreateList;
};
