/*
 * Each rule here narrows the one before: the creature must be alive, then also carry the player's
 * own kind of data, then also be able to evolve to a set grade.
 */
#include "battle/turn/tamer/TargetSelectCon.h"

#include <algorithm>

#include "battle/creature/Entity.h"
#include "battle/creature/EntityData.h"
#include "core/rules/Define.h"
#include "state/creature/EntitySaveData.h"
#include "tables/TableMgr.h"
#include "tables/creature/EntityTable.h"

bool TargetSelectCon_EntityLive::IsSelectable(Entity* entity) const {
    return Entity::IsLife(entity);
}

bool TargetSelectCon_OwnedEntity::IsSelectable(Entity* entity) const {
    return Entity::IsLife(entity) && dynamic_cast<EntityData_User*>(entity->getData());
}

TargetSelectCon_EvolveEntity::TargetSelectCon_EvolveEntity(int32_t grade)
    : m_grade(std::clamp(grade, Define::minEvolutionGrade, EntitySaveData::GetMaxEvolution)) {}

bool TargetSelectCon_EvolveEntity::IsSelectable(Entity* entity) const {
    if (!TargetSelectCon_OwnedEntity::IsSelectable(entity) || entity->getData()->isEvo) return false;
    const EntityRecord& record = *entity->getData()->getEntityRecord();
    // The table falls back to the species' first form if it lacks the wanted one.
    const EntityRecord* form =
        TableMgr::Instance()->entityTable->GetRecord_evolution(record.zibbetidx, m_grade);
    // The equality turns that fallback down: for grade 4 and a species that ends at 3, the table
    // hands back the first form, whose grade isn't 4.
    return record.evolutionGrade < m_grade && form && form->evolutionGrade == m_grade;
}
