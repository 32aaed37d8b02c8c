#pragma once
#include "base/CreatureEnums.h"
#include "base/EntityRef.h"
#include "battle/skill/SkillData.h"
#include "battle/skill/WeaponImp.h"
#include "core/effects/Effect.h"

struct ActionAtk;

/// Tells its action what touches the collider beside it.
class WeaponTrigger : public Component {
public:
    std::function<void(Collider&)> action;
    bool enabled = true;

protected:
    void Tell(Collider& other) const {
        if (enabled && action) action(other);
    }
};

class WeaponTriggerEnter : public WeaponTrigger {
public:
    void OnTriggerEnter(Collider& other) override { Tell(other); }
};

class WeaponTriggerStay : public WeaponTrigger {
public:
    void OnTriggerStay(Collider& other) override { Tell(other); }
};

/// A projectile. It applies its skill to the creatures that it touches, with the attack and the attribute
/// that its owner had at the launch. Keep one as a PooledRef.
class Weapon : public Effect {
public:
    void OnCreate() override;
    /// Launches it. A projectile without `weaponImp` does not move by itself.
    virtual void Init(Vec3 pos, Entity* owner, std::unique_ptr<WeaponImp> weaponImp, SkillRef skill,
                      const ActionAtk* atk);
    void UpdateLogic() override;
    bool IsFlying() const { return isOpen() && m_weaponImp && !m_weaponImp->m_isHit; }

    void SetTriggerEnter(bool enabled);
    /// With this on, what stays in touch counts as entering in every frame.
    void SetTriggerStay(bool enabled);

protected:
    virtual void PlayEffect();
    float OwnerSize() const;

    EntityRef m_owner;
    const ActionAtk* m_actionAttack = nullptr;
    SkillRef m_skillData;
    Vec3 m_pos;  ///< where it started

private:
    template <class Trigger>
    void SwitchTriggers(std::vector<Ref<Trigger>>& triggers, bool enabled);
    void TriggerEnter(Collider& other);
    void Attack(Entity* target);

    std::unique_ptr<WeaponImp> m_weaponImp;
    eATTRI m_ownerKind = eATTRI::none;
    float m_ownerAtk = 0;
    eTEAM m_applyTeam = eTEAM::monster;
    EntityList m_hitedNpcList;  ///< not hit again until the list is emptied
    float m_resetHitNpcTime = 0;
    std::vector<Ref<Collider>> colliders;
    std::vector<Ref<WeaponTriggerEnter>> m_triggerEnterList;
    std::vector<Ref<WeaponTriggerStay>> m_triggerStayList;
};
