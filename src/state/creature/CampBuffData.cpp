/*
 * Joins an account's training values with the buff's table record to get each stat that the buff
 * gives.
 */
#include "state/creature/CampBuffData.h"

#include "base/Stat.h"
#include "engine/core/Log.h"
#include "protocol/common_generated.h"
#include "tables/TableMgr.h"
#include "tables/creature/CampBuffTable.h"

void CampBuffData::SetData(const nsProtocol_HTTP::CampBuffCommon& buff) {
    idx = buff.Idx();
    level = buff.Level();
    value_1 = buff.Value1();
    value_2 = buff.Value2();
}

const CampBuffRecord* CampBuffData::getRecrod() const {
    // The table's keys start one higher than idx: idx 0 reads record 1.
    return TableMgr::Instance()->campBuffTable->GetRecord(idx + 1);
}

const CampBuffStatRecord* CampBuffData::GetLine(int32_t line) const {
    const CampBuffRecord* record = getRecrod();
    if (!record) return nullptr;
    if (line >= 0 && line < static_cast<int32_t>(record->recordList.size())) return &record->recordList[line];
    Log::Error("_record.recordList.Count <= _slot");
    return nullptr;
}

float CampBuffData::GetStatValue(int32_t line) const {
    const CampBuffStatRecord* stat = GetLine(line);
    if (!stat) return 0;
    float value = stat->statValue + static_cast<float>(GetUpValue(line));
    if (stat->statType == eSTAT::dodgeRate) value *= 0.1f;
    return stat->calType == CampBuffStatRecord::eCAL_TYPE::DEL ? -value : value;
}

eSTAT CampBuffData::GetStatType(int32_t line) const {
    const CampBuffStatRecord* stat = GetLine(line);
    return stat ? stat->statType : eSTAT::none;
}
