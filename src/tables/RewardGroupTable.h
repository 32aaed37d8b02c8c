#pragma once
#include "tables/TTableBase.h"

/// Its fields are still to come.
struct RewardGroupRecord : RecordBase {};

class RewardGroupTable : public TTableBase<RewardGroupRecord> {
public:
    using TTableBase::TTableBase;
};
