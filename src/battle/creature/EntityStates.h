#pragma once
#include "battle/creature/EntityFsm.h"

// The states that several uses of a creature share. The attack itself is EntityState_Hit.

/// Stops the creature for the one frame before its attack.
class EntityState_HitReady : public EntityState {
public:
    explicit EntityState_HitReady(Entity* entity) : EntityState(entity, eENTITY_STATE::atk_ready) {}
    void Enter(const Msg& msg) override;
    void Update() override { SetState(eENTITY_STATE::atk); }
};

/// The one frame after an attack.
class EntityState_HitEnd : public EntityState {
public:
    explicit EntityState_HitEnd(Entity* entity) : EntityState(entity, eENTITY_STATE::atk_end) {}
    void Update() override { SetState(eENTITY_STATE::idle); }
};

/// Takes off, flies until the mover stops, and lands. A subclass starts the mover.
class EntityState_Jump : public EntityState {
public:
    enum class eSTATE { start, jump, end };

    explicit EntityState_Jump(Entity* entity) : EntityState(entity, eENTITY_STATE::jump) {}
    void Enter(const Msg& msg) override;
    void Update() override;

protected:
    void SetPhase(eSTATE phase);

    eSTATE m_state = eSTATE::start;
};

/// Reports the death to the battle at once, and closes the creature when it has fallen.
class NpcState_Death : public EntityState {
public:
    explicit NpcState_Death(Entity* entity) : EntityState(entity, eENTITY_STATE::death) {}
    void Enter(const Msg& msg) override;
    void Update() override;
};

class EntityState_Idle_UI : public EntityState {
public:
    explicit EntityState_Idle_UI(Entity* entity) : EntityState(entity, eENTITY_STATE::idle) {}
    void Enter(const Msg& msg) override;
};

/// Idles in slow motion, whatever the game's speed.
class EntityState_Idle_GachaUI : public EntityState_Idle_UI {
public:
    using EntityState_Idle_UI::EntityState_Idle_UI;
    void Enter(const Msg& msg) override;
    void Update() override;
};
