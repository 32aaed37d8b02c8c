#pragma once
#include "tables/base/StatData.h"
#include "tables/base/TTableBase.h"

/// A creature in a lane battle. The index is that of its creature record.
struct DefZibbetRecord : RecordBase {
    float m_Range = 0;
    int32_t m_Cost = 0;      ///< MP for summoning it
    int32_t m_CoolTime = 0;  ///< seconds until it can be summoned again
    float m_mSpd = 0;
    int32_t m_evolMp = 0;  ///< MP for its evolution
    int32_t m_addMp = 0;   ///< MP that the player gains when this monster dies
    int32_t m_targetCnt = 0;
    float m_ballanceValue = 0;  ///< factor of its normal skill's damage, above 0
    std::vector<StatData> m_StatList;

    void Fields(Archive& a) override;
    void LoadExcel(SheetRow& row) override;
};

class DefZibbetTable : public TTableBase<DefZibbetRecord> {
public:
    using TTableBase::TTableBase;
};
