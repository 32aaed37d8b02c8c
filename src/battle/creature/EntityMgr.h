#pragma once
#include "base/PoolObjectGroup.h"
#include "battle/creature/Entity.h"
#include "battle/skill/FindTarget.h"
#include "battle/skill/UsePotency.h"

/// Keeps a single closed creature for reuse.
class NpcPoolObjectGroup : public PoolObjectGroup<Entity> {
public:
    explicit NpcPoolObjectGroup(SceneObject* attach) : PoolObjectGroup(attach) { SetMaxCount(1); }
};

/// Owns and updates the creatures of a battle. It lasts until the scene changes.
class EntityMgr : public Component {
public:
    static EntityMgr* Instance();

    /// Places a creature, whose first state the caller then sets. Returns null if its record or its template
    /// is missing.
    Entity* Create(std::shared_ptr<EntityData> data, Vec3 pos, Quat rot, const EntityCreate& factory);

    void OnCreate() override;
    void UpdateLogic();
    void SetPause(bool isPause, bool isUseTimeScale);
    NpcPoolObjectGroup* getPool() const { return m_entitylist.get(); }

    UsePotency use;
    FindTarget findTarget;

private:
    std::unique_ptr<NpcPoolObjectGroup> m_entitylist;
};
