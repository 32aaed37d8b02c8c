#pragma once
#include "battle/creature/Entity.h"
#include "battle/creature/EntityStates.h"

class Def2D_SceneLogic;
class Effect;
enum class eSKILL_TARGET;

// The states of a creature on the lane. It goes round idle, move, atk_ready, atk and atk_end by itself; a
// stun or a knock-back interrupts any of them. Appearing, knock-back and death go on while the lane is
// paused.

bool IsEliteOrBoss(const Entity& entity);
/// Shows or hides a creature together with its bar.
void ShowFigure(Entity& entity, bool show);
/// Throws a living creature back towards its own end.
void KnockBack(Entity* entity, float distance);

/// Gives a creature the states of the lane battle.
class Def2D_EntityCreate_Battle : public EntityCreate {
public:
    std::unique_ptr<EntityFsm> CreateFsm(Entity* entity) const override;
};

/// Base of the states that need their lane. A creature can outlast the lane, which then counts as paused.
class Def2D_EntityState : public EntityState {
protected:
    Def2D_EntityState(Entity* entity, eENTITY_STATE state);

    bool IsPause() const;
    eTEAM getTeam() const { return m_entity->getData()->getTeam(); }
    bool isMonster() const { return getTeam() == eTEAM::monster; }
    /// How far the creature's attacks reach.
    float getRange() const;
    Entity* FindNearest(eSKILL_TARGET side, float reach) const;
    /// Returns the oldest timed buff of that stat, or null.
    std::shared_ptr<BuffStat> FindBuff(eSTAT stat) const;
    /// Ends a flight, so that a creature that is interrupted in the air does not stay there.
    void Land(float groundY);

    const Ref<Def2D_SceneLogic> m_lane;
};

class Def2D_EntityState_Empty : public EntityState {
public:
    explicit Def2D_EntityState_Empty(Entity* entity) : EntityState(entity, eENTITY_STATE::none) {}
};

/// Drops onto the lane. The camera follows a monster; a creature of the player throws the monsters back.
class Def2D_EntityState_Intro : public Def2D_EntityState {
public:
    explicit Def2D_EntityState_Intro(Entity* entity) : Def2D_EntityState(entity, eENTITY_STATE::appear) {}
    void Enter(const Msg& msg) override;
    void Update() override;
    void End() override;

private:
    void AnnounceMonster();

    float m_height = 6;
    Vec3 m_targetPos;
    float checkDelay = 0;  ///< seconds until a monster drops
    bool m_isDropping = false;
};

class Def2D_EntityState_Idle : public Def2D_EntityState {
public:
    explicit Def2D_EntityState_Idle(Entity* entity) : Def2D_EntityState(entity, eENTITY_STATE::idle) {}
    void Update() override;
};

/// Walks towards the other end until an enemy is in reach. A creature without a lane record waits for one.
class Def2D_EntityState_Move : public Def2D_EntityState {
public:
    explicit Def2D_EntityState_Move(Entity* entity) : Def2D_EntityState(entity, eENTITY_STATE::move) {}
    void Enter(const Msg& msg) override;
    void Update() override;
    void End() override;

private:
    void SetPace(bool isWalking);
};

/// Flies back by the distance of its knock-back buff, or all the way to its own end without one.
class Def2D_EntityState_NockBack : public Def2D_EntityState {
public:
    explicit Def2D_EntityState_NockBack(Entity* entity)
        : Def2D_EntityState(entity, eENTITY_STATE::nuckback) {}
    void Enter(const Msg& msg) override;
    void Update() override;
    void End() override;

private:
    Vec3 FindLanding() const;

    Vec3 targetPos;
    std::shared_ptr<BuffStat> stat;
};

/// Counts its stun buff down. The creature's buff list does so too, so a listed stun lasts half its time.
class Def2D_EntityState_Stun : public Def2D_EntityState {
public:
    explicit Def2D_EntityState_Stun(Entity* entity) : Def2D_EntityState(entity, eENTITY_STATE::stun) {}
    void Enter(const Msg& msg) override;
    void Update() override;
    void End() override;

private:
    PooledRef<Effect> m_fx;
    std::shared_ptr<BuffStat> m_data;
};

/// A monster's death earns the player MP.
class Def2D_EntityState_Death : public NpcState_Death {
public:
    using NpcState_Death::NpcState_Death;
    void Enter(const Msg& msg) override;
};
