#pragma once
#include "battle/turn/team/TurnEntity.h"

/// The player's deck for the stage.
class TurnEntity_User : public TurnEntity {
public:
    using TurnEntity::Create;
    using TurnEntity::TurnEntity;

    void Create() override;
    void CalcTeamBuff() override;

protected:
    void ApplyOwnerBuffs(EntityData& creature) override;
};

/// The four grown creatures that the player borrows for the first battle.
class TurnEntity_Tuto : public TurnEntity {
public:
    using TurnEntity::Create;
    using TurnEntity::TurnEntity;

    void Create() override;
};
