#pragma once
#include "battle/creature/Entity.h"
#include "tables/creature/EntityTable.h"

/// A creature without a figure, which belongs to no manager.
inline Entity* BareCreature(eTEAM team, const EntityRecord* record, Vec3 pos = {},
                            const EntityCreate& factory = Turn2D_EntityCreate_UI()) {
    Log::Capture missingFigure;
    auto* entity = SceneObject::Create("creature")->Add<Entity>();
    entity->Init(std::make_shared<EntityData>(team, record, 1), pos, {}, factory);
    return entity;
}
