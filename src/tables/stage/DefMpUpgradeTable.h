#pragma once
#include "tables/base/TTableBase.h"

/// A level of the team's MP in a lane battle.
struct DefMpUpgradeRecord : RecordBase {
    int32_t m_incMp = 0;   ///< gained each second
    int32_t m_maxMp = 0;   ///< held at most
    int32_t m_needMp = 0;  ///< for the next level

    void Fields(Archive& a) override;

    /// Returns the seconds that one MP takes to charge.
    float getTick() const { return 1.0f / m_incMp; }
};

class DefMpUpgradeTable : public TTableBase<DefMpUpgradeRecord> {
public:
    using TTableBase::TTableBase;
};
