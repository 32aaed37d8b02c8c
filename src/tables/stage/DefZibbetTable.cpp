/*
 * Loads a lane-battle creature and derives from its speed, cost, range and target count a stat
 * list, which goes through the archive beside the plain fields.
 */
#include "tables/stage/DefZibbetTable.h"

#include "base/Stat.h"
#include "tables/base/TableBody.h"

template class TTableBase<DefZibbetRecord>;

void DefZibbetRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("m_Range", m_Range, "range")("m_Cost", m_Cost, "cost")("m_CoolTime", m_CoolTime, "cooltime");
    a("m_mSpd", m_mSpd, "BaseMSpd")("m_evolMp", m_evolMp, "evomp")("m_addMp", m_addMp, "addMp");
    a("m_targetCnt", m_targetCnt, "targetcount")("m_ballanceValue", m_ballanceValue, "ballanceValue");
    a("m_StatList", m_StatList);
}

void DefZibbetRecord::LoadExcel(SheetRow& row) {
    RecordBase::LoadExcel(row);
    // The base call has to come first, as these stats are built from members that it fills.
    m_StatList = {StatData(eSTAT::ms, m_mSpd), StatData(eSTAT::summon_cost, static_cast<float>(m_Cost)),
                  StatData(eSTAT::range, m_Range),
                  StatData(eSTAT::target_count, static_cast<float>(m_targetCnt))};
}
