/*
 * Launches the projectiles of creatures from a pool keyed by the path of the weapon. Each launcher
 * first checks the owner, the skill and the action with CanLaunch, then takes a shot from the pool
 * and hands it to Weapon::Init with the flight that suits it: straight, along an arc, or none. If
 * the pool gives nothing, no shot is launched.
 */
#include "battle/skill/WeaponMgr.h"

#include "battle/creature/Entity.h"
#include "battle/skill/WeaponSpine.h"
#include "core/Manager.h"
#include "tables/creature/ActionTable.h"
#include "tables/creature/SkillTable.h"

namespace {
// Added to the distance, so that the arc comes down a little beyond it.
constexpr float kArcOvershoot = 0.2f;

// Covers what Weapon::Init uses without a check, so a launcher must ask this first.
bool CanLaunch(const Entity* owner, const SkillRef& skill, const ActionAtk* atk) {
    return atk && Entity::IsLife(owner) && skill && skill->getSkillRecord();
}

Vec3 MiddleOf(const Entity& entity) {
    return entity.getPos() + Vec3(0, entity.getModel()->GetHeight() * 0.5f);
}

/// Returns the way that the creature looks, which is to its left.
Vec3 AheadOf(const Entity& entity) {
    return -entity.Object()->Right();
}
}  // namespace

WeaponMgr* WeaponMgr::Instance() {
    return Manager::Ask(&Manager::getWeaponMgr);
}

void WeaponMgr::OnCreate() {
    m_pool = std::make_unique<PoolObjectGroup<Weapon>>(Object());
}

bool WeaponMgr::IsAnyFlying() const {
    return std::ranges::any_of(m_pool->getActiveList(), [](const PoolObject<Weapon>& entry) {
        // A shot that was launched without a WeaponImp, or that has already hit, does not count.
        return entry.model && entry.model->IsFlying();
    });
}

// `direction` may have any length, because WeaponImp_straight normalizes it. Returns false if the
// pool has no shot for the path.
bool WeaponMgr::LaunchStraight(Vec3 start, Vec3 direction, Entity* owner, const SkillRef& skill,
                               const ActionAtk* atk) {
    Weapon* weapon = m_pool->Get(atk->weapon.path);
    if (weapon)
        weapon->Init(start, owner, std::make_unique<WeaponImp_straight>(direction, atk->speed), skill, atk);
    return weapon;
}

void WeaponMgr::Create_straight(Entity* owner, const SkillRef& skill, const ActionAtk* atk) {
    if (!CanLaunch(owner, skill, atk)) return;
    const SkillRecord& record = *skill->getSkillRecord();
    if (record.skillFindTarget == eSKILL_FIND_TARGET::around) {
        // The skill level adds shots: `nt` 5 and `nt_lv` 1 at level 3 give 5 + 3 - 1 = 7.
        const int count = record.nt + record.nt_lv * skill->level - 1;
        for (int i = 0; i < count; ++i) {
            // Spreads the shots evenly about the vertical axis: four of them go at 0, 90, 180 and
            // 270 degrees. With a count of 0 or less the loop does not run, so nothing is divided
            // by zero.
            const Vec3 direction = Quat::AboutUp(360.0f / count * i) * Vec3(0, 0, 1);
            if (!LaunchStraight(MiddleOf(*owner), direction, owner, skill, atk)) return;
        }
        return;
    }
    const Vec3 start = owner->getModel()->GetDummyPos(atk->dummy);
    const Entity* target = owner->getAttack()->getTarget();
    // Without a living target, or for a `forward` skill, the shot goes the way the owner looks.
    const bool isAimed = record.skillFindTarget != eSKILL_FIND_TARGET::forward && Entity::IsLife(target);
    LaunchStraight(start, isAimed ? MiddleOf(*target) - start : AheadOf(*owner), owner, skill, atk);
}

void WeaponMgr::Create_spline(Entity* owner, Entity* target, const SkillRef& skill, const ActionAtk* atk) {
    // The pool is asked last, so that a refused launch does not take a shot out of it.
    Weapon* weapon = target && CanLaunch(owner, skill, atk) ? m_pool->Get(atk->weapon.path) : nullptr;
    if (!weapon) return;
    const Vec3 start = owner->getModel()->GetDummyPos(atk->dummy);
    const float distance = (target->getPos() - owner->getPos()).Length() + kArcOvershoot;
    // The arc ends straight ahead of the owner at the target's distance, not at the target itself,
    // and does not follow it afterwards.
    const Vec3 end = owner->getPos() + AheadOf(*owner) * distance;
    weapon->Init(start, owner, std::make_unique<WeaponImp_spline>(start, end, atk->speed), skill, atk);
}

Weapon* WeaponMgr::Create_Spine(Entity* owner, const SkillRef& skill, const ActionAtk* atk) {
    if (!CanLaunch(owner, skill, atk)) return nullptr;
    Weapon* weapon =
        m_pool->Get(atk->weapon.path, [](SceneObject* object) { return object->Add<WeaponSpine>(); });
    if (!weapon) {
        Log::Error("skill table : " + std::to_string(skill->tableIdx));
        return nullptr;
    }
    // Starts at the owner's own position instead of a dummy point, and gets no WeaponImp to move
    // it.
    weapon->Init(owner->getPos(), owner, nullptr, skill, atk);
    return weapon;
}
