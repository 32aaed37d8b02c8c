#pragma once
#include "tables/TTableBase.h"

/// Its fields are still to come.
struct ItemRecord : RecordBase {};

class ItemTable : public TTableBase<ItemRecord> {
public:
    using TTableBase::TTableBase;
};
