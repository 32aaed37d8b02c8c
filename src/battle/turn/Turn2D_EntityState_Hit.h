#pragma once
#include "battle/creature/EntityState_Hit.h"

class Effect;
class Skeleton;
class Weapon;

/// A creature's attack in the turn battle, which earns or costs its team's MP. It ends after its first update
/// unless the creature's own skeleton or a skeletal projectile carries it on.
class Turn2D_EntityState_Hit : public EntityState_Hit {
public:
    using EntityState_Hit::EntityState_Hit;
    ~Turn2D_EntityState_Hit() override { StopListening(); }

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
    void StopListening();

    Ref<Effect> m_fx;  ///< darkens the field behind an active skill
    WeaponRef m_spineWeapon;
    Ref<Skeleton> m_listenedTo;
    int m_curEvent = 0;
};
