#pragma once
#include "base/PoolObjectGroup.h"
#include "battle/skill/Weapon.h"

/// Launches and owns the projectiles of a battle. A dead creature launches nothing.
class WeaponMgr : public Component {
public:
    static WeaponMgr* Instance();

    void OnCreate() override;
    void UpdateLogic() { m_pool->UpdateLogic(); }
    void Clear() { m_pool->Clear(); }
    const PoolObjectGroup<Weapon>& getPool() const { return *m_pool; }
    /// Returns whether a projectile is on its way and has hit nobody yet.
    bool IsAnyFlying() const;

    /// One shot forward, a ring of shots, or one at the owner's target, as the skill finds its targets.
    void Create_straight(Entity* owner, const SkillRef& skill, const ActionAtk* atk);
    /// An arc along the owner's forward axis, which lands just beyond the target's distance.
    void Create_spline(Entity* owner, Entity* target, const SkillRef& skill, const ActionAtk* atk);
    /// Returns null if nothing was launched.
    Weapon* Create_Spine(Entity* owner, const SkillRef& skill, const ActionAtk* atk);
    // No action uses these kinds of projectile.
    void Create_Bomb(Entity*, const SkillRef&, const ActionAtk*) {}
    void Create_alive(Entity*, const SkillRef&, const ActionAtk*) {}

private:
    bool LaunchStraight(Vec3 start, Vec3 direction, Entity* owner, const SkillRef& skill,
                        const ActionAtk* atk);

    std::unique_ptr<PoolObjectGroup<Weapon>> m_pool;
};
