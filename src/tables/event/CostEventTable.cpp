/*
 * Finds the spending events on offer and the item whose spending they count. Only OnOff_SystemTime
 * decides whether an event is offered; StartEnd_SystemTime plays no part in these queries.
 */
#include "tables/event/CostEventTable.h"

#include "engine/core/Log.h"
#include "tables/TableMgr.h"
#include "tables/base/TableBody.h"
#include "tables/item/ItemTable.h"

template class TTableBase<CostEventRecord>;

void CostEventRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("CostItemIndex", CostItemIndex, "CostItem");
    // Both periods have the same type, so each names its own pair of columns to keep them apart.
    a("StartEnd_SystemTime", StartEnd_SystemTime, "StartTime EndTime");
    a("OnOff_SystemTime", OnOff_SystemTime, "OnTime OffTime");
}

const ItemRecord* CostEventRecord::CostItemRecord() const {
    const ItemRecord* item = TableMgr::Instance()->itemTable->GetRecord(CostItemIndex);
    // The index logged is that of the event, not CostItemIndex.
    if (!item) Log::Error("CostEventRecord CostItemRecord == null, index : " + std::to_string(index));
    return item;
}

std::vector<const CostEventRecord*> CostEventTable::GetRecordList_Enable() const {
    return Select([](const CostEventRecord& event) { return event.OnOff_SystemTime.IsEnableSystemTime(); });
}

const CostEventRecord* CostEventTable::GetRecord_Enable() const {
    return Find([](const CostEventRecord& event) { return event.OnOff_SystemTime.IsEnableSystemTime(); });
}
