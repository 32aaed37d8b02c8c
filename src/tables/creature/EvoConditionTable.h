#pragma once
#include "base/EntityRef.h"
#include "tables/base/TTableBase.h"

/// An evolution within a battle: a team of the right creatures brings forth another one.
struct EvoConditionRecord : RecordBase {
    int32_t zibbetIdx = 0;                ///< the creature that appears
    int32_t needMp = 0;                   ///< of the team
    std::vector<int32_t> needZibbetList;  ///< who must be alive

    void Fields(Archive& a) override;
    bool IsEvoCondition(const std::vector<int32_t>& idList) const;
};

class EvoConditionTable : public TTableBase<EvoConditionRecord> {
public:
    using TTableBase::TTableBase;

    /// The first evolution that those of a team who live can do, or null.
    const EvoConditionRecord* GetCanEvoCondition(const EntityList& entities) const;
    std::vector<const EvoConditionRecord*> GetCanEvoConditions(const EntityList& entities) const;
};
