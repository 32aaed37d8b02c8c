#pragma once
#include "battle/turn/team/TurnEntity.h"

struct PvpCharInfo;

/// Another player's team, with that player's tamer, families and camp.
class TurnEntity_Pvp : public TurnEntity {
public:
    using TurnEntity::Create;
    TurnEntity_Pvp(PlayTurnPosList places, std::shared_ptr<PvpCharInfo> opponent)
        : TurnEntity(std::move(places)), m_pvpCharInfo(std::move(opponent)) {}

    void Create() override;
    void CalcTeamBuff() override;

protected:
    void ApplyOwnerBuffs(EntityData& creature) override;

    std::shared_ptr<PvpCharInfo> m_pvpCharInfo;  ///< null while no player stands behind the team
};

/// The team of whoever holds the island map.
class TurnEntity_Cragmere : public TurnEntity_Pvp {
public:
    explicit TurnEntity_Cragmere(PlayTurnPosList places);
};

/// A floor of the tower: the stage's waves, then whoever holds the floor.
class TurnEntity_Tower : public TurnEntity_Pvp {
public:
    using TurnEntity_Pvp::Create;
    explicit TurnEntity_Tower(PlayTurnPosList places) : TurnEntity_Pvp(std::move(places), nullptr) {}

    void Create(int32_t wave) override;

private:
    size_t m_userDeckIdx = 0;  ///< the next opponent
};
