/*
 * Keeps the order of a turn in three lists: all the living by speed, those still to act, and those
 * who have acted. ResetReady rebuilds the first two from both groups and leaves the third alone,
 * so it can be called in the middle of a turn.
 */
#include "battle/turn/flow/AttackSpeedLogic.h"

#include <algorithm>

#include "battle/creature/EntityData.h"
#include "battle/turn/PlayTurnPosGroup.h"
#include "battle/turn/Turn2D_SceneLogic.h"
#include "screens/battle/UITurnPlayScene.h"
#include "screens/battle/hud/UIQuickSlotGroup.h"

void AttackSpeedLogic::ResetReady() {
    std::vector<std::tuple<float, int32_t, Entity*>> order;  // a stat is too slow to ask for while sorting
    for (PlayTurnPosGroup* group : {m_logic.playerGroup.Get(), m_logic.enemyGroup.Get()})
        for (Entity* entity : group->getEntityList())
            if (Entity::IsLife(entity))
                order.emplace_back(-entity->getData()->GetStat(eSTAT::atkSpd), entity->getData()->posAtkSped,
                                   entity);
    std::ranges::sort(order);

    m_totalList.clear();
    m_readyList.clear();
    for (const auto& [slowness, place, entity] : order) {
        m_totalList.push_back(entity);
        if (!HasActed(entity)) m_readyList.push_back(entity);
    }
}

// Only looks and removes nothing: the same creature is returned until AddAttackedEntity and
// ResetReady have taken it off the ready list.
Entity* AttackSpeedLogic::GetReadyEntity() const {
    if (UITurnPlayScene* hud = UITurnPlayScene::Instance())
        if (Entity* entity = hud->quickSlotGroup->GetEnableActiveSkillEntity()) return entity;
    if (Entity* entity = m_logic.enemyGroup->GetEnableActiveSkillEntity()) return entity;
    if (!m_readyList.empty()) return m_readyList.front();
    Log::Info("m_readyList.Count <= 0");
    return nullptr;
}

void AttackSpeedLogic::AddAttackedEntity(Entity* entity) {
    if (entity && !HasActed(entity)) m_attackedList.push_back(entity);
}

bool AttackSpeedLogic::CheckTurnEnd() {
    CheckLife(m_attackedList);
    CheckLife(m_totalList);
    // The dead are dropped from both lists first, so they neither hold up the turn nor count as
    // having acted. With three of five done, 3 >= 5 is false and the turn goes on.
    return m_isTurnEnd = m_attackedList.size() >= m_totalList.size();
}

void AttackSpeedLogic::CheckLife(EntityList& entities) {
    std::erase_if(entities, [](Entity* entity) { return !Entity::IsLife(entity); });
}

bool AttackSpeedLogic::HasActed(const Entity* entity) const {
    return std::ranges::any_of(m_attackedList, [&](Entity* acted) { return acted == entity; });
}
