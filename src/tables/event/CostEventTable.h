#pragma once
#include "tables/base/SystemTimeRecord.h"
#include "tables/base/TTableBase.h"

struct ItemRecord;

/// An event that rewards spending a currency.
struct CostEventRecord : RecordBase {
    int32_t CostItemIndex = 0;
    SystemTimeRecord StartEnd_SystemTime;  ///< the period that its title shows
    SystemTimeRecord OnOff_SystemTime;     ///< when it is offered

    void Fields(Archive& a) override;

    const ItemRecord* CostItemRecord() const;
};

class CostEventTable : public TTableBase<CostEventRecord> {
public:
    using TTableBase::TTableBase;

    // Returns the events that are running now.
    std::vector<const CostEventRecord*> GetRecordList_Enable() const;
    const CostEventRecord* GetRecord_Enable() const;
    bool IsEnableRecord() const { return GetRecord_Enable(); }
};
