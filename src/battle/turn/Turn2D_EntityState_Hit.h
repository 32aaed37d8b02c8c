#pragma once
#include "base/PooledRef.h"
#include "battle/creature/EntityState_Hit.h"
#include "engine/anim/SkeletonListener.h"

class Effect;
class Weapon;

/// A creature's attack in the turn battle, which earns or costs its team's MP. It ends after its first update
/// unless the creature's own skeleton or a skeletal projectile carries it on.
class Turn2D_EntityState_Hit : public EntityState_Hit {
public:
    using EntityState_Hit::EntityState_Hit;

    void Enter(const Msg& msg) override;
    void Update() override;
    void End() override;

protected:
    void Attack_normal(const ActionAtk& attack) override;
    void Attack_Spine(const ActionAtk& attack) override;
    void Attack_SelfSpine(const ActionAtk& attack) override;

private:
    void SettleMp();
    bool IsCarriedOn() const;

    PooledRef<Effect> m_fx;  ///< darkens the field behind an active skill
    PooledRef<Weapon> m_spineWeapon;
    SkeletonListener m_curEvent;
};
