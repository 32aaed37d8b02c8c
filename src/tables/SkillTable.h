#pragma once
#include "tables/TTableBase.h"

/// A skill of a creature or a tamer. Its other fields are still to come.
struct SkillRecord : RecordBase {
    void Fields(Archive& a) override;

    int32_t nameIdx = 0;
};

class SkillTable : public TTableBase<SkillRecord> {
public:
    using TTableBase::TTableBase;
};
