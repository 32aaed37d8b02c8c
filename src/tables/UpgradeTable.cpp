/*
 * Describes the stored members of an upgrade's cost and answers how many items its first material
 * takes.
 */
#include "tables/UpgradeTable.h"

#include "engine/core/Log.h"
#include "tables/TableBody.h"

template class TTableBase<UpgradeRecord>;

void UpgradeRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("gold", gold)("needDataList", needDataList);
}

int32_t UpgradeTable::GetEntityCount(int32_t index) const {
    const UpgradeRecord* record = GetRecord(index);
    // An unknown index gives 0 in silence, whereas a record without materials also logs an error.
    if (!record) return 0;
    if (!record->needDataList.empty()) return record->needDataList[0].itemCnt;
    Log::Error("_record.needDataList.Count <= 0 : " + std::to_string(index));
    return 0;
}
