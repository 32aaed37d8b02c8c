#pragma once
#include "battle/creature/EntityState_Hit.h"
#include "battle/lane/Def2D_EntityStates.h"

class Weapon;

/// Picks the skill and the target of the next attack. Every so many attacks are the auto skill.
class Def2D_EntityState_HitReady : public Def2D_EntityState {
public:
    explicit Def2D_EntityState_HitReady(Entity* entity)
        : Def2D_EntityState(entity, eENTITY_STATE::atk_ready) {}
    void Enter(const Msg& msg) override;
    void Update() override;

protected:
    virtual void SetSkill(Entity* entity);
};

/// A creature's attack on the lane, which lasts as long as its animation.
class Def2D_EntityState_Hit : public EntityState_Hit {
public:
    explicit Def2D_EntityState_Hit(Entity* entity);
    void Update() override;
    void End() override;

protected:
    bool IsUsed(const ActionAtk& atk) const override;
    void Deliver(const ActionAtk& atk) override;
    void Attack_normal(const ActionAtk& atk) override;
    void Attack_spline(const ActionAtk& atk) override;
    void Attack_Spine(const ActionAtk& atk) override;
    void Attack_SelfSpine(const ActionAtk& atk) override;

private:
    /// A creature that hits several at once takes the nearest ones in its reach.
    void RefreshTargets();

    const Ref<Def2D_SceneLogic> m_lane;
    PooledRef<Weapon> m_spineWeapon;
    SkeletonListener m_curEvent;
};

/// Counts the attack towards the auto skill.
class Def2D_EntityState_HitEnd : public Def2D_EntityState {
public:
    explicit Def2D_EntityState_HitEnd(Entity* entity) : Def2D_EntityState(entity, eENTITY_STATE::atk_end) {}
    void Enter(const Msg& msg) override;
    void Update() override;
};
