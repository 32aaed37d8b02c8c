#pragma once
#include "base/CreatureEnums.h"
#include "base/EntityRef.h"

enum class eSKILL_TARGET;

/// One way of choosing targets among the living. Of two that are as good, the earlier candidate wins.
class FindNpc {
public:
    virtual ~FindNpc() = default;
    /// `angle` is in degrees from the owner's forward axis; 0 or less is no limit.
    virtual EntityList GetFind(const EntityList& candidates, Entity* owner, eSKILL_TARGET target,
                               float distance, float angle) const = 0;

    /// The other team for `enemy`, the owner's own for everything else.
    static eTEAM GetApplyTeam(eTEAM ownerTeam, eSKILL_TARGET target);
};

/// The nearest one in reach.
class FindNpc_near : public FindNpc {
public:
    EntityList GetFind(const EntityList&, Entity*, eSKILL_TARGET, float, float) const override;
};

/// The farthest one in reach, whatever its height.
class FindNpc_Far : public FindNpc {
public:
    EntityList GetFind(const EntityList&, Entity*, eSKILL_TARGET, float, float) const override;
};

/// All in reach.
class FindNpc_target : public FindNpc {
public:
    EntityList GetFind(const EntityList&, Entity*, eSKILL_TARGET, float, float) const override;
};

/// One of those in reach, by chance.
class FindNpc_random : public FindNpc_target {
public:
    EntityList GetFind(const EntityList&, Entity*, eSKILL_TARGET, float, float) const override;
};

/// The whole team, wherever it stands.
class FindNpc_All : public FindNpc {
public:
    EntityList GetFind(const EntityList&, Entity*, eSKILL_TARGET, float, float) const override;
};

/// The owner itself, for shots that need no target.
class FindNpc_forward : public FindNpc {
public:
    EntityList GetFind(const EntityList&, Entity*, eSKILL_TARGET, float, float) const override;
};

/// The nearest one along the lane: only x counts.
class FindNpc_Hit2DNear : public FindNpc {
public:
    EntityList GetFind(const EntityList&, Entity*, eSKILL_TARGET, float, float) const override;
};

/// All in reach along the lane, each once and the nearest first.
class FindNpc_nearAll : public FindNpc {
public:
    EntityList GetFind(const EntityList&, Entity*, eSKILL_TARGET, float, float) const override;
};
