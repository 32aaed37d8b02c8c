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

TargetSelectCon_EvolveEntity::TargetSelectCon_EvolveEntity(int32_t grade)
    : m_grade(std::clamp(grade, Define::minEvolutionGrade, EntitySaveData::GetMaxEvolution)) {}

bool TargetSelectCon_EvolveEntity::IsSelectable(Entity* entity) const {
    if (!Entity::IsLife(entity) || entity->getData()->isEvo) return false;
    const EntityRecord& record = *entity->getData()->getEntityRecord();
    return record.evolutionGrade < m_grade &&
           TableMgr::Instance()->entityTable->GetRecord_evolution(record.zibbetidx, m_grade);
}
