/*
 * Groups the upgrade steps by type once they are loaded, so that a step can be found by its type
 * and its position within that type.
 */
#include "tables/social/CragmereSoulUpgradeTable.h"

#include <algorithm>

#include "tables/base/TableBody.h"

template class TTableBase<CragmereSoulUpgradeRecord>;

void CragmereSoulUpgradeRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("eType", eType, "e_type")("m_costIdx", m_costIdx, "costIdx")("upgradeValue", upgradeValue);
    a("zibsoulValue", zibsoulValue)("icon", icon)("m_nameIdx", m_nameIdx, "nameIdx")("m_descIdx", m_descIdx,
                                                                                     "descIdx");
}

void CragmereSoulUpgradeTable::OnLoad() {
    _groupDataList = GroupRecords(*this, &CragmereSoulUpgradeRecord::eType);
}

const std::vector<const CragmereSoulUpgradeRecord*>& CragmereSoulUpgradeTable::GetRecordList(
    F_UpgradeType type) const {
    return GroupOf(_groupDataList, type);
}

// Clamps the position: with three steps, 5 gives the last one and -1 the first. The empty check
// must come first, since an empty list has no valid upper bound to clamp to.
const CragmereSoulUpgradeRecord* CragmereSoulUpgradeTable::GetRecord(F_UpgradeType type, int32_t idx) const {
    const std::vector<const CragmereSoulUpgradeRecord*>& steps = GetRecordList(type);
    return steps.empty() ? nullptr : steps[std::clamp<int32_t>(idx, 0, steps.size() - 1)];
}
