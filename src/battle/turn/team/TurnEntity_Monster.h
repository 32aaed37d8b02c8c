#pragma once
#include "battle/turn/team/TurnEntity.h"

/// The monsters of the stage's waves.
class TurnEntity_Monster : public TurnEntity {
public:
    using TurnEntity::Create;
    using TurnEntity::TurnEntity;

    void Create(int32_t wave) override { CreateStageWave(wave); }
};
