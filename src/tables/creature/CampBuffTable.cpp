/*
 * Reads the camp buffs from their sheet and finds their texts. Each record takes two stats from
 * numbered columns, and the table itself adds nothing to the common loading and lookup.
 */
#include "tables/creature/CampBuffTable.h"

#include "base/Stat.h"
#include "core/GameText.h"
#include "tables/base/TableBody.h"

namespace {
constexpr int32_t kTextCampBuffBase = 1034;
}  // namespace

template class TTableBase<CampBuffRecord>;

void CampBuffStatRecord::Fields(Archive& a) {
    a("statType", statType)("calType", calType)("statValue", statValue)("gMinStatValue", gMinStatValue);
    a("gMaxStatValue", gMaxStatValue)("cMinStatValue", cMinStatValue)("cMaxStatValue", cMaxStatValue);
}

void CampBuffRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("recordList", recordList)("nameIdx", nameIdx);
}

void CampBuffRecord::LoadExcel(SheetRow& row) {
    RecordBase::LoadExcel(row);
    for (std::string n : {"1", "2"}) {
        CampBuffStatRecord stat;
        stat.statType = row.Get<eSTAT>("e_Type" + n);
        stat.calType = row.Get<CampBuffStatRecord::eCAL_TYPE>("Kind" + n);
        stat.statValue = row.Get<float>("Value" + n);
        stat.gMinStatValue = row.Get<float>("GReinforceMin" + n);
        stat.gMaxStatValue = row.Get<float>("GReinforceMax" + n);
        stat.cMinStatValue = row.Get<float>("CReinforceMin" + n);
        stat.cMaxStatValue = row.Get<float>("CReinforceMax" + n);
        // Both stats are added even if their columns are empty, so position 0 always means columns
        // "1" and position 1 columns "2".
        recordList.push_back(stat);
    }
}

std::string CampBuffRecord::getName() const {
    return GetText(nameIdx);
}

std::string CampBuffRecord::getDest() const {
    // Descriptions follow the buffs' indexes without a column of their own: buff 1 reads text
    // 1035. A new index therefore needs its text at the matching number.
    return GetText(kTextCampBuffBase + index);
}
