#pragma once
#include "battle/turn/PlayTurnPos.h"
#include "battle/turn/team/TeamBuffs.h"

class CampBuffData;
class EntitySaveData;
class PvpZibbetInfo;
enum class eSKILL_FIND_TARGET;
struct EntityRecord;

/// One side's team in the turn battle. Each subclass builds it from another source, and adds the modifiers
/// that come with that source.
class TurnEntity {
public:
    explicit TurnEntity(PlayTurnPosList places) : m_playTurnPos(std::move(places)) {}
    virtual ~TurnEntity() = default;

    // A build calls one of the first two, then the others in this order.
    virtual void Create() {}
    virtual void Create(int32_t /*wave*/) {}
    virtual void CalcTeamBuff();
    void ResetEntityBuff();
    void ResetEntityData();

    /// Rebuilds the lasting modifiers of a living creature.
    void ResetEntityBuff(Entity* entity);

    // New members. They return null if the creature can't be made.
    Entity* CreatePlayer(PlayTurnPos& place, const std::shared_ptr<EntitySaveData>& saveData);
    Entity* CreatePlayer(PlayTurnPos& place, const EntityRecord* record,
                         const std::shared_ptr<EntitySaveData>& saveData);
    Entity* CreatePlayer(PlayTurnPos& place, const PvpZibbetInfo& info);
    /// This member stands on its place at once; the others wait beside the screen.
    Entity* CreateEvo(PlayTurnPos& place, std::shared_ptr<EntityData> data);

    /// The dead stay in the list until `CheckDeath`.
    EntityList& getEntityList() { return m_entityList; }
    void RemoveEntity(Entity* entity);
    void ClearEntity();
    void CheckDeath();

    bool IsAllDeath() const;
    /// Returns whom an attacker in that row strikes. It leaves the team's list in the order of preference.
    Entity* GetAtkTargetEntity(int32_t row);
    /// Returns the other members that a skill reaches from this one.
    EntityList GetFindEntity(Entity* entity, eSKILL_FIND_TARGET find) const;
    /// Returns all the living for `all` and `team`, and nobody for the other kinds.
    EntityList GetFindEntity(eSKILL_FIND_TARGET find) const;
    /// Returns the member with the lowest share of health; the last of equal ones.
    Entity* GetTargetFriend() const;
    void SetShowHpBar(bool show);
    void SetEntityPosZ();

protected:
    /// Adds what comes from whoever leads the team: tamer, families and camp.
    virtual void ApplyOwnerBuffs(EntityData&) {}

    void CreateStageWave(int32_t wave);
    static void ApplyCampBuff(EntityData& creature, const CampBuffData& buff);
    /// Returns null for a number outside the formation.
    PlayTurnPos* Place(int32_t posIdx) const;

    TeamBuffs m_teamBuffs;
    PlayTurnPosList m_playTurnPos;

private:
    Entity* Add(PlayTurnPos& place, std::shared_ptr<EntityData> data, bool isSpawnPos);
    EntityList Living() const;

    EntityList m_entityList;
};
