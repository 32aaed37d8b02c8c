/*
 * Answers a skill's search for targets. UpdateLogic refreshes the list of living creatures from
 * the pool, and GetFind hands that list to the finder registered for the kind asked for. Until the
 * first UpdateLogic the list is empty, and finders that search it return nobody.
 */
#include "battle/skill/FindTarget.h"

#include "base/PoolObjectGroup.h"
#include "battle/creature/Entity.h"
#include "tables/creature/SkillTable.h"

FindTarget::FindTarget() {
    using Kind = eSKILL_FIND_TARGET;
    m_findList[Kind::near] = std::make_unique<FindNpc_near>();
    m_findList[Kind::far] = std::make_unique<FindNpc_Far>();
    m_findList[Kind::target] = std::make_unique<FindNpc_target>();
    m_findList[Kind::forward] = std::make_unique<FindNpc_forward>();
    // Shares the class of `forward`: for both kinds the owner itself is the result.
    m_findList[Kind::around] = std::make_unique<FindNpc_forward>();
    m_findList[Kind::random] = std::make_unique<FindNpc_random>();
    m_findList[Kind::all] = std::make_unique<FindNpc_All>();
    m_findList[Kind::nearall] = std::make_unique<FindNpc_nearAll>();
    m_findList[Kind::hit_2d_near] = std::make_unique<FindNpc_Hit2DNear>();
}

void FindTarget::UpdateLogic(const PoolObjectGroup<Entity>& pool) {
    // The list is rebuilt on each update. A creature that dies in between stays listed, but
    // IsOfTeam tests for life again and passes it over.
    m_npcList.clear();
    for (const PoolObject<Entity>& entry : pool.getActiveList())
        if (Entity::IsLife(entry.model)) m_npcList.push_back(entry.model.Get());
}

EntityList FindTarget::GetFind(Entity* owner, eSKILL_TARGET target, eSKILL_FIND_TARGET kind, float distance,
                               float angle) const {
    auto finder = m_findList.find(kind);
    // A null owner stops here, because several finders use it without a test.
    if (!owner || finder == m_findList.end()) return {};
    return finder->second->GetFind(m_npcList, owner, target, distance, angle);
}

Entity* FindTarget::GetFindTarget(Entity* owner, eSKILL_TARGET target, eSKILL_FIND_TARGET kind,
                                  float distance, float angle) const {
    const EntityList found = GetFind(owner, target, kind, distance, angle);
    return found.empty() ? nullptr : found[0].Get();
}
