#pragma once
#include "tables/TTableBase.h"

enum class eENTITY_KIND { none, normal, elite, boss, ka, lor, ti, pe, ru, sil, fo, gu };

/// A form of a creature, or a monster. Its other fields are still to come.
struct EntityRecord : RecordBase {
    std::string path;
    eENTITY_KIND entityKind{};
};

class EntityTable : public TTableBase<EntityRecord> {
public:
    using TTableBase::TTableBase;
};
