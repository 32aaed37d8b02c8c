/*
 * Flies a pooled projectile and turns its touches into hits. Init stores the owner's attack and
 * attribute, plays the effect and switches the enter triggers on; from then on UpdateLogic moves
 * the shot through its WeaponImp, while the triggers report touches to TriggerEnter. That method
 * sorts out terrain, walls and the wrong side, and passes the rest to Attack, which applies the
 * skill and the splash. The list of creatures already hit links the two paths: Attack fills it and
 * UpdateLogic empties it from time to time.
 */
#include "battle/skill/Weapon.h"

#include "battle/creature/EntityMgr.h"
#include "core/Manager.h"
#include "core/effects/EffectMgr.h"
#include "core/rules/LayerDefine.h"
#include "engine/core/Time.h"
#include "engine/phys/Triggers.h"
#include "engine/res/Template.h"
#include "tables/creature/ActionTable.h"
#include "tables/creature/EntityTable.h"
#include "tables/creature/SkillTable.h"

namespace {
const Registered<Weapon> registered;
}  // namespace

void Weapon::OnCreate() {
    Effect::OnCreate();
    // The colliders are gathered once and kept, since SwitchTriggers later puts its triggers
    // beside them.
    for (Collider* collider : Object()->GetAllInTree<Collider>()) {
        collider->Object()->SetLayer(LayerDefine::getWeapon());
        colliders.push_back(collider);
    }
}

void Weapon::Init(Vec3 pos, Entity* owner, std::unique_ptr<WeaponImp> weaponImp, SkillRef skill,
                  const ActionAtk* atk) {
    // The owner, the skill with its record, and `atk` must all exist, because they are used here
    // and in PlayEffect without a check.
    const EntityData& data = *owner->getData();
    m_pos = pos;
    m_owner = owner;
    m_skillData = std::move(skill);
    m_actionAttack = atk;
    m_weaponImp = std::move(weaponImp);
    m_ownerKind = data.getEntityRecord()->attri;
    // Attack and attribute are copied now, so the shot keeps its strength if the owner changes or
    // dies in flight.
    m_ownerAtk = data.GetStat(eSTAT::atk);
    // A pooled shot is launched many times; hits and time left from the last flight would
    // otherwise spare creatures in this one.
    m_hitedNpcList.clear();
    m_resetHitNpcTime = 0;
    m_applyTeam = FindNpc::GetApplyTeam(data.getTeam(), m_skillData->getSkillRecord()->skillTarget);
    // Must come after the fields are set: it reads the position, the owner's size and the action.
    PlayEffect();
    SetTriggerEnter(true);
    SetTriggerStay(false);
}

float Weapon::OwnerSize() const {
    return m_owner->getData()->getEntityRecord()->size;
}

void Weapon::PlayEffect() {
    Play(m_pos, {}, OwnerSize(), m_actionAttack->isLoop);
}

template <class Trigger>
void Weapon::SwitchTriggers(std::vector<Ref<Trigger>>& triggers, bool enabled) {
    // Triggers are added the first time they are switched on and are then only toggled, so a
    // reused shot does not collect duplicates that would report each touch twice.
    if (enabled && triggers.empty()) {
        for (Collider* collider : colliders) {
            triggers.push_back(collider->Object()->template Add<Trigger>());
            triggers.back()->action = [this](Collider& other) { TriggerEnter(other); };
        }
    }
    for (Trigger* trigger : triggers) trigger->enabled = enabled;
}

void Weapon::SetTriggerEnter(bool enabled) {
    SwitchTriggers(m_triggerEnterList, enabled);
}

void Weapon::SetTriggerStay(bool enabled) {
    SwitchTriggers(m_triggerStayList, enabled);
}

void Weapon::UpdateLogic() {
    // Without a WeaponImp the timer below stands still too, so the hit list is not emptied here.
    if (!m_weaponImp || Manager::Instance()->isPause()) return;
    m_weaponImp->UpdateLogic(*Object());
    if (m_weaponImp->IsStop()) Close();
    if (m_resetHitNpcTime < m_actionAttack->speed) {
        m_resetHitNpcTime += Time::Delta();
    } else {
        m_resetHitNpcTime = 0;
        // From here on, creatures that were already hit can be hit again by the same shot.
        m_hitedNpcList.clear();
    }
}

void Weapon::TriggerEnter(Collider& other) {
    if (!m_actionAttack) return;
    const int layer = other.Object()->Layer();
    // Ground and walls end the flight whether or not the skill pierces, and no skill is applied.
    if (layer == LayerDefine::getTerrain() || layer == LayerDefine::getWall()) {
        m_actionAttack->weapon.fx.Play(Object()->Position(), 1);
        return Close();
    }
    Entity* target = other.Get<Entity>();
    if (!Entity::IsLife(target) ||
        layer != (m_applyTeam == eTEAM::monster ? LayerDefine::getMonster() : LayerDefine::getUser()))
        return;

    // Stops a WeaponImp_straight where it is and makes IsFlying false, even if the shot pierces
    // and stays open.
    if (m_weaponImp) m_weaponImp->m_isHit = true;
    if (!m_actionAttack->hitEffectPath.empty())
        EffectMgr::Instance()->Play(m_actionAttack->hitEffectPath, Object()->Position(), {}, 1, false);
    Attack(target);
    if (m_skillData->getSkillRecord()->pierce == ePIERCE::nonpierce) Close();
}

void Weapon::Attack(Entity* target) {
    constexpr float kAllAround = 360;
    // One creature can be reported again and again, by several colliders or by the stay triggers,
    // but takes the hit once until the list is emptied.
    if (std::ranges::count(m_hitedNpcList, target, &EntityRef::Get) > 0) return;
    EntityMgr& creatures = *EntityMgr::Instance();
    creatures.use.UseSkill(target, m_owner, m_skillData, m_ownerAtk, m_ownerKind, m_actionAttack,
                           Object()->Position());
    m_actionAttack->weapon.fx.Play(Object()->Position(), 1);
    m_hitedNpcList.push_back(target);

    const ActionAtk_HitType& hit = m_actionAttack->hitData;
    if (hit.hitType != ActionAtk_HitType::eHIT_TYPE::splash) return;
    // The search is made for the struck creature and not for the owner. Those it finds do not
    // enter the hit list, so a direct touch can still hit them.
    EntityList splashed = creatures.findTarget.GetFind(target, eSKILL_TARGET::friend_,
                                                       eSKILL_FIND_TARGET::near, hit.splashRange, kAllAround);
    creatures.use.UsePotency_Damage(std::move(splashed), m_owner, m_skillData, m_ownerAtk, eATTRI::none);
}
