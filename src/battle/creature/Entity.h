#pragma once
#include <memory>

#include "base/MonoBase.h"
#include "battle/creature/EntityModel.h"

struct EntityRecord;

/// The values of a battle creature.
class EntityData {
public:
    eTEAM m_team = eTEAM::user;
    const EntityRecord* m_record = nullptr;
};

/// A creature in a battle.
class Entity : public MonoBase {
public:
    /// Whether it is there and hasn't died.
    static bool IsLife(const Entity* entity) { return entity && entity->isOpen(); }

    std::shared_ptr<EntityData> m_data;
    std::shared_ptr<EntityModel> m_model;
};
