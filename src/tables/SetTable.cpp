/*
 * Names the stored fields of sets and finds their buffs by id in the buff table.
 */
#include "tables/SetTable.h"

#include "tables/BuffTable.h"
#include "tables/TableBody.h"
#include "tables/TableMgr.h"

template class TTableBase<SetRecord>;

void SetRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("setType", setType)("condition", condition)("buffIdxList", buffIdxList);
}

const BuffRecord* SetRecord::GetBuffRecord(int32_t i) const {
    // A position outside the list gives null, so callers may probe past the end.
    if (i < 0 || i >= static_cast<int32_t>(buffIdxList.size())) return nullptr;
    return TableMgr::Instance()->buffTable->GetRecord(buffIdxList[i]);
}

std::vector<const BuffRecord*> SetRecord::GetBuffList() const {
    return TableMgr::Instance()->buffTable->GetRecords(buffIdxList);
}
