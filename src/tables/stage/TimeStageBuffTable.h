#pragma once
#include "tables/base/SystemTimeRecord.h"
#include "tables/base/TTableBase.h"
#include "tables/base/TableEnums.h"

/// Buffs that all stages of a type have for a while.
struct TimeBuffTableRecord : RecordBase {
    eSTAGE_TYPE stageType{};
    std::vector<int32_t> buffIdxs;  ///< six; 0 is none
    SystemTimeRecord systemTime;    ///< its end is exclusive

    void Fields(Archive& a) override;
    void LoadExcel(SheetRow& row) override;
};

class TimeStageBuffTable : public TTableBase<TimeBuffTableRecord> {
public:
    using TTableBase::TTableBase;

    /// Returns the first that runs now, or null.
    const TimeBuffTableRecord* GetEnableBuff(eSTAGE_TYPE stageType) const;
};
