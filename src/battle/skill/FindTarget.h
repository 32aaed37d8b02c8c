#pragma once
#include <map>
#include <memory>

#include "battle/skill/FindNpc.h"

enum class eSKILL_FIND_TARGET;
template <class T>
class PoolObjectGroup;

/// Searches the creatures that were alive at the end of the last update.
class FindTarget {
public:
    FindTarget();
    void UpdateLogic(const PoolObjectGroup<Entity>& pool);

    /// Returns empty if nobody is found, and for the kinds that the turn battle's formations resolve.
    EntityList GetFind(Entity* owner, eSKILL_TARGET target, eSKILL_FIND_TARGET kind, float distance,
                       float angle) const;
    /// Returns the first creature that GetFind returns, or null.
    Entity* GetFindTarget(Entity* owner, eSKILL_TARGET target, eSKILL_FIND_TARGET kind, float distance,
                          float angle) const;

private:
    std::map<eSKILL_FIND_TARGET, std::unique_ptr<FindNpc>> m_findList;
    EntityList m_npcList;
};
