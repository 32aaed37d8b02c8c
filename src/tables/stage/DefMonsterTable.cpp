/*
 * Reads records that each name a creature, its level, a summon count and times, and looks the
 * creature up in the entity table on request.
 */
#include "tables/stage/DefMonsterTable.h"

#include "tables/TableMgr.h"
#include "tables/base/TableBody.h"
#include "tables/creature/EntityTable.h"

template class TTableBase<DefMonsterRecord>;

void DefMonsterRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("m_EntityIdx", m_EntityIdx, "EntityIdx")("m_EntityLv", m_EntityLv, "EntityLv");
    a("m_SummonCnt", m_SummonCnt, "SummonCnt")("m_StartTime", m_StartTime, "StartTime");
    a("m_DelayTime", m_DelayTime, "DelayTime");
}

// An index of zero or less gives null without touching the entity table.
const EntityRecord* DefMonsterRecord::getEntityRecord() const {
    return m_EntityIdx > 0 ? TableMgr::Instance()->entityTable->GetRecord(m_EntityIdx) : nullptr;
}
