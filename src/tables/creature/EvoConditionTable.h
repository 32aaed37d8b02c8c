#pragma once
#include "base/EntityRef.h"
#include "tables/base/TTableBase.h"

/// A fusion in battle: certain creatures of a team merge into another one.
struct EvoConditionRecord : RecordBase {
    int32_t zibbetIdx = 0;                ///< the creature that appears
    int32_t needMp = 0;                   ///< the MP that it costs the team
    std::vector<int32_t> needZibbetList;  ///< the creatures that must be alive

    void Fields(Archive& a) override;
    bool IsEvoCondition(const std::vector<int32_t>& idList) const;
};

class EvoConditionTable : public TTableBase<EvoConditionRecord> {
public:
    using TTableBase::TTableBase;

    /// Returns the first fusion that the team's living creatures can perform, or null.
    const EvoConditionRecord* GetCanEvoCondition(const EntityList& entities) const;
    std::vector<const EvoConditionRecord*> GetCanEvoConditions(const EntityList& entities) const;
};
