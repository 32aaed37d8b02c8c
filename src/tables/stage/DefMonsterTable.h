/*
 * Declares rows that pair an entity index with a level, a count and timings; EntityRecord is only
 * forward-declared because nothing but a pointer to it appears.
 */
#pragma once
#include "tables/base/TTableBase.h"

struct EntityRecord;

/// A monster that comes several times.
struct DefMonsterRecord : RecordBase {
    int32_t m_EntityIdx = 0;
    int32_t m_EntityLv = 0;
    int32_t m_SummonCnt = 0;
    int32_t m_StartTime = 0, m_DelayTime = 0;  ///< seconds

    void Fields(Archive& a) override;

    const EntityRecord* getEntityRecord() const;
};

class DefMonsterTable : public TTableBase<DefMonsterRecord> {
public:
    using TTableBase::TTableBase;
};
