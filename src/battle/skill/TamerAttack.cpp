/*
 * Holds what one use of a tamer skill needs; each setter of the creature to change into clears the
 * other's value, so at most one of the two is set.
 */
#include "battle/skill/TamerAttack.h"

#include "battle/creature/Entity.h"

void TamerAttack::Init() {
    ClearTarget();
    m_skill = nullptr;
}

void TamerAttack::AddTarget(Entity* target) {
    m_targetList.push_back(target);
}

Entity* TamerAttack::getTarget() const {
    return m_targetList.empty() ? nullptr : m_targetList[0].Get();
}

void TamerAttack::SetChangeEntity(std::shared_ptr<EntitySaveData> saveData) {
    m_changeEntityData = std::move(saveData);
    m_changeEntityRecord = nullptr;
}

void TamerAttack::SetChangeEntity(const EntityRecord* record) {
    m_changeEntityData = nullptr;
    m_changeEntityRecord = record;
}
