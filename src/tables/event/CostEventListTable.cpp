/*
 * Groups the steps of spending events by EventType. OnLoad builds the map, so
 * GetRecordList_EventType depends on it having run, while RewardItemRecord looks up the item table
 * on each call.
 */
#include "tables/event/CostEventListTable.h"

#include "engine/core/Log.h"
#include "tables/TableMgr.h"
#include "tables/base/TableBody.h"
#include "tables/item/ItemTable.h"

template class TTableBase<CostEventListRecord>;

void CostEventListRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("EventType", EventType)("Count", Count)("RewardIndex", RewardIndex, "Reward")("RewardCount",
                                                                                    RewardCount);
}

const ItemRecord* CostEventListRecord::RewardItemRecord() const {
    const ItemRecord* item = TableMgr::Instance()->itemTable->GetRecord(RewardIndex);
    // The logged number is this step's own index, not RewardIndex. The caller still gets null and
    // must expect it.
    if (!item) Log::Error("CostEventListRecord RewardRecord == null, index : " + std::to_string(index));
    return item;
}

void CostEventListTable::OnLoad() {
    CostEventRecordList = GroupRecords(*this, &CostEventListRecord::EventType);
}

const std::vector<const CostEventListRecord*>& CostEventListTable::GetRecordList_EventType(
    int32_t eventType) const {
    return GroupOf(CostEventRecordList, eventType);
}
