/*
 * Loads the enemies of turn-battle waves and resolves each to its entity record by index.
 */
#include "tables/stage/WaveTable.h"

#include "tables/TableMgr.h"
#include "tables/base/TableBody.h"
#include "tables/creature/EntityTable.h"

template class TTableBase<WaveRecord>;

void WaveData::Fields(Archive& a) {
    a("areaIdx", areaIdx)("monsterIdx", monsterIdx);
}

const EntityRecord* WaveData::getEntityRecord() const {
    return TableMgr::Instance()->entityTable->GetRecord(monsterIdx);
}

void WaveRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("buffIdx", buffIdx, "Buff")("waveDataList", waveDataList);
}

void WaveRecord::LoadExcel(SheetRow& row) {
    RecordBase::LoadExcel(row);
    for (std::string n : {"1", "2", "3", "4", "5"}) {
        WaveData enemy(row.Get<int32_t>("Monster" + n), row.Get<int32_t>("Area" + n));
        // Columns without a monster are dropped, so an enemy's place in this list may differ from
        // its column number; areaIdx tells where it stands.
        if (enemy.monsterIdx > 0) waveDataList.push_back(enemy);
    }
}
