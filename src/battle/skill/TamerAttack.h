#pragma once
#include "base/EntityRef.h"
#include "battle/skill/SkillData.h"

class EntitySaveData;
struct EntityRecord;

/// One use of a tamer skill in the turn battle: the skill, its targets, and what a target is changed into.
class TamerAttack {
public:
    /// Forgets the skill and the targets, but not the creature to change into.
    void Init();

    void AddTarget(Entity* target);
    /// The list must not be empty.
    void RemoveFirstTarget() { m_targetList.erase(m_targetList.begin()); }
    void ClearTarget() { m_targetList.clear(); }
    /// The first target, or null.
    Entity* getTarget() const;
    const EntityList& getTargetList() const { return m_targetList; }

    // A target is changed into one of the player's creatures or into a record's, never both.
    void SetChangeEntity(std::shared_ptr<EntitySaveData> saveData);
    void SetChangeEntity(const EntityRecord* record);
    const std::shared_ptr<EntitySaveData>& getChangeEntitySaveData() const { return m_changeEntityData; }
    const EntityRecord* getChangeEntityRecord() const { return m_changeEntityRecord; }

    SkillRef m_skill;

private:
    EntityList m_targetList;
    std::shared_ptr<EntitySaveData> m_changeEntityData;
    const EntityRecord* m_changeEntityRecord = nullptr;
};
