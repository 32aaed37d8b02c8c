#pragma once
#include "battle/creature/Entity.h"
#include "battle/creature/EntityCreate.h"
#include "battle/creature/EntityStates.h"

/// Creatures are drawn facing left, so those of the player are turned around.
Quat FacingOf(eTEAM team);

/// Gives a creature the states of the turn battle.
class Turn2D_EntityCreate_Battle : public EntityCreate {
public:
    std::unique_ptr<EntityFsm> CreateFsm(Entity* entity) const override;
};

class Turn2D_EntityState_Idle : public EntityState {
public:
    explicit Turn2D_EntityState_Idle(Entity* entity) : EntityState(entity, eENTITY_STATE::idle) {}
    void Enter(const Msg& msg) override;
    void Update() override;
    void SetMsg(const Msg& msg) override;
};

/// Runs to the point of its message.
class Turn2D_EntityState_Move : public EntityState {
public:
    explicit Turn2D_EntityState_Move(Entity* entity) : EntityState(entity, eENTITY_STATE::move) {}
    void Enter(const Msg& msg) override;
    void Update() override;
    void End() override;
};

/// Jumps to the point of its message.
class Turn2D_EntityState_Jump : public EntityState_Jump {
public:
    using EntityState_Jump::EntityState_Jump;
    void Enter(const Msg& msg) override;
};

/// Flinches, and starts over with each further hit.
class Turn2D_EntityState_BeHit : public EntityState {
public:
    explicit Turn2D_EntityState_BeHit(Entity* entity) : EntityState(entity, eENTITY_STATE::behit) {}
    void Enter(const Msg& msg) override;
    void Update() override;
    void End() override;
    void SetMsg(const Msg& msg) override;

private:
    void Flinch();

    bool m_isEndAction = false;  ///< an update has found the animation stopped
};
