/*
 * Hands the archive a level's MP gain, cap and upgrade cost, after the base record's own fields.
 */
#include "tables/stage/DefMpUpgradeTable.h"

#include "tables/base/TableBody.h"

template class TTableBase<DefMpUpgradeRecord>;

void DefMpUpgradeRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("m_incMp", m_incMp, "IncMp")("m_maxMp", m_maxMp, "MaxMp")("m_needMp", m_needMp, "NeedMp");
}
