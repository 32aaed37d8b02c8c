#pragma once
#include "tables/base/TTableBase.h"

struct EntityRecord;

/// Monsters of which one is picked by chance.
struct MonsterGroupRecord : RecordBase {
    std::vector<int32_t> idxList;

    void Fields(Archive& a) override;

    /// Picks a monster by weight. Returns null for an empty group.
    const EntityRecord* GetRandom() const;
};

class MonsterGroupTable : public TTableBase<MonsterGroupRecord> {
public:
    using TTableBase::TTableBase;
};
