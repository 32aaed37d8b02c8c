/*
 * Loads a lane battle's wave row: plain fields go through the archive, while LoadExcel gathers the
 * ten numbered slot columns into three parallel lists.
 */
#include "tables/stage/DefWaveTable.h"

#include "tables/base/TableBody.h"

template class TTableBase<DefWaveRecord>;

void DefWaveRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("m_towerIdx", m_towerIdx, "tower")("m_timeup", m_timeup, "timeup")("m_value", m_value, "value");
    a("m_bossIdx", m_bossIdx, "boss")("slotList", slotList)("startTime", startTime)("DelayTime", DelayTime);
}

void DefWaveRecord::LoadExcel(SheetRow& row) {
    RecordBase::LoadExcel(row);
    for (int i = 1; i <= 10; ++i) {  // empty slots too: the three lists go together
        std::string n = std::to_string(i);
        slotList.push_back(row.Get<int32_t>("slot" + n));
        startTime.push_back(row.Get<int32_t>("StartTime" + n));
        DelayTime.push_back(row.Get<int32_t>("DelayTime" + n));
        // Only a slot with a creature needs a delay of 1 or more; slot3 = 0 with DelayTime3 = 0
        // passes.
        if (slotList.back() != 0 && DelayTime.back() <= 0)
            row.Mistake("[DelayTime" + n + "] would send a creature in every frame");
    }
}
