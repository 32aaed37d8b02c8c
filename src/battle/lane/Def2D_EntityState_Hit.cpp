/*
 * Runs a lane attack through three states: one picks skill and target, the next fires the action's
 * entries in time with the animation, and the last counts the attack and returns to idle. Skill
 * and target pass from the first state to the second through the creature's attack object. All
 * three stand still while the lane is paused. The hit state may leave a weapon and a skeleton
 * listener behind, which its End has to release.
 */
#include "battle/lane/Def2D_EntityState_Hit.h"

#include "battle/creature/EntityMgr.h"
#include "battle/lane/Def2D_SceneLogic.h"
#include "battle/skill/WeaponMgr.h"
#include "engine/anim/Skeleton.h"
#include "tables/creature/ActionTable.h"
#include "tables/creature/SkillTable.h"
#include "tables/stage/DefZibbetTable.h"

constexpr float kAllAround = 360;

// Getting ready

void Def2D_EntityState_HitReady::Enter(const Msg&) {
    if (Entity::IsLife(m_entity)) SetSkill(m_entity);
}

void Def2D_EntityState_HitReady::SetSkill(Entity* entity) {
    const EntityData& data = *entity->getData();
    SkillRef skill = data.isDefAutoSkill() ? data.GetSkill(eSKILL_TYPE::auto_, 0) : nullptr;
    // Also the fallback when the auto skill is due but the creature has none.
    if (!skill) skill = data.GetSkill(eSKILL_TYPE::normal, 0);
    Entity* target =
        FindNearest(skill ? skill->getSkillRecord()->skillTarget : eSKILL_TARGET::enemy, getRange());
    // A failed search stores null, which clears the old target; the skill is then left as it was.
    entity->getAttack()->SetTarget(target);
    if (target) return entity->getAttack()->SetSkill(std::move(skill));
    Log::Warning("_target == null");
    SetState(eENTITY_STATE::idle);
}

void Def2D_EntityState_HitReady::Update() {
    if (IsPause()) return;
    // Checked again because the target may have died since Enter, for instance during a pause.
    SetState(Entity::IsLife(m_entity->getAttack()->getTarget()) ? eENTITY_STATE::atk : eENTITY_STATE::idle);
}

// The attack

Def2D_EntityState_Hit::Def2D_EntityState_Hit(Entity* entity)
    : EntityState_Hit(entity), m_lane(Def2D_SceneLogic::instance()) {}

bool Def2D_EntityState_Hit::IsUsed(const ActionAtk& atk) const {
    // The base refuses `defence` entries and this refuses `turn` ones, so an entry with any other
    // mode is used in both.
    return atk.battleMode != ActionAtk::eBATTLEMODE_TYPE::turn;
}

void Def2D_EntityState_Hit::Update() {
    if (!m_lane || m_lane->IsPause()) return;
    if (!m_action) {
        Log::Error(m_skill ? "null == ActionRecord" : "null == skill");
        return SetState(eENTITY_STATE::move);
    }
    // The steps are called one by one instead of through UpdateTimeline because moves are left
    // out: an action's move entries do not shift a creature on the lane.
    const float aniTime = m_entity->getAni()->GetAniTime();
    UpdateAttack(aniTime);
    UpdateEffect(aniTime);
    UpdateSound(aniTime);
    // Asked last, so entries due at the very end of the clip still fire.
    if (!m_entity->getAni()->IsPlay()) SetState(eENTITY_STATE::atk_end);
}

void Def2D_EntityState_Hit::End() {
    // The listener captures `this` and reads its fields, so it must not outlast the state.
    m_curEvent.Stop();
    if (Weapon* weapon = std::exchange(m_spineWeapon, nullptr)) weapon->Close();
}

void Def2D_EntityState_Hit::Deliver(const ActionAtk& atk) {
    RefreshTargets();
    EntityState_Hit::Deliver(atk);
}

void Def2D_EntityState_Hit::RefreshTargets() {
    const DefZibbetRecord* record = m_entity->getData()->getDefRecord();
    if (!record || record->m_targetCnt <= 1) return;
    EntityList found =
        EntityMgr::Instance()->findTarget.GetFind(m_entity, m_skill->getSkillRecord()->skillTarget,
                                                  eSKILL_FIND_TARGET::nearall, record->m_Range, kAllAround);
    // Nobody in reach keeps the targets chosen before.
    if (found.empty()) return;
    // Cuts five found to three for a count of 3. Without the size check, two found would be padded
    // with a null target.
    if (std::ssize(found) > record->m_targetCnt) found.resize(record->m_targetCnt);
    m_entity->getAttack()->ClearTarget();
    for (Entity* target : found) m_entity->getAttack()->AddTarget(target);
}

void Def2D_EntityState_Hit::Attack_normal(const ActionAtk& atk) {
    const SkillRecord& skill = *m_skill->getSkillRecord();
    const eSKILL_FIND_TARGET finder =
        skill.pierce == ePIERCE::pierce ? eSKILL_FIND_TARGET::target : eSKILL_FIND_TARGET::hit_2d_near;
    EntityMgr& creatures = *EntityMgr::Instance();
    EntityList targets = creatures.findTarget.GetFind(
        m_entity, skill.skillTarget, finder, m_entity->getData()->GetDistance(skill.atkDis), skill.atkAngle);
    creatures.use.UseSkill(std::move(targets), m_entity, m_skill, &atk);
}

void Def2D_EntityState_Hit::Attack_spline(const ActionAtk& atk) {
    if (!m_entity->getAttack()->getTarget()) return;
    for (Entity* target : m_entity->getAttack()->getTargetList())
        WeaponMgr::Instance()->Create_spline(m_entity, target, m_skill, &atk);
}

void Def2D_EntityState_Hit::Attack_Spine(const ActionAtk& atk) {
    m_spineWeapon = WeaponMgr::Instance()->Create_Spine(m_entity, m_skill, &atk);
}

void Def2D_EntityState_Hit::Attack_SelfSpine(const ActionAtk&) {
    // Skeleton events arrive after this call, so each uses the m_actionAtk of that moment, which
    // may be a later entry. The owner is held by a reference that can turn empty, and events
    // during a knock-back are ignored.
    m_curEvent.Listen(m_entity->getSpine(), [this, owner = EntityRef(m_entity)](const SkeletonEvent& event) {
        if (!owner) return Log::Error("null == owner");
        if (m_actionAtk && !owner->getFsm()->IsState(eENTITY_STATE::nuckback))
            owner->getAttack()->SkillAttack_Event(owner->Object(), event, m_skill, m_actionAtk);
    });
}

// After it

void Def2D_EntityState_HitEnd::Enter(const Msg&) {
    if (Entity::IsLife(m_entity)) m_entity->getData()->SetDefTurn();
}

void Def2D_EntityState_HitEnd::Update() {
    // A dead creature stays in this state, as nothing here moves it on.
    if (!IsPause() && Entity::IsLife(m_entity)) SetState(eENTITY_STATE::idle);
}
