#pragma once
#include "battle/turn/team/TeamBuffs.h"

class Entity;

/// The modifiers that the lane team gives to each creature that the player summons. They are collected once,
/// and stay the same whoever falls.
class TeamBuffData {
public:
    void Init();
    /// A member that is listed already counts once.
    void AddData(std::shared_ptr<EntityData> member);
    /// Collects what the members and the families of the stage's team give. Call it once, after AddData.
    void SetBuffData();
    /// Replaces a living creature's permanent modifiers by its own, the team's and the stage's. A stage's
    /// buff for `self` does not count on the lane.
    void ApplyBuff(Entity* entity) const;

private:
    std::vector<std::shared_ptr<EntityData>> m_DataList;
    TeamBuffs m_teamBuffs;
};
