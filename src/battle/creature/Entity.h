#pragma once
#include <memory>

#include "core/Enums.h"
#include "core/MonoBase.h"

/// The values of a battle creature.
class EntityData {
public:
    eTEAM m_team = eTEAM::user;
};

/// A creature in a battle.
class Entity : public MonoBase {
public:
    std::shared_ptr<EntityData> m_data;
};
