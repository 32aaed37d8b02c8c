/*
 * Carries a creature's attack through the turn battle. Enter settles the MP and lays a backdrop
 * behind an active skill; each Update drives the timeline and asks for atk_end once IsCarriedOn
 * finds nothing still running. The Attack_ methods each start one kind of attack, and what they
 * leave in m_spineWeapon and m_curEvent is later watched by IsCarriedOn or stopped by End.
 */
#include "battle/turn/Turn2D_EntityState_Hit.h"

#include "battle/creature/EntityAni.h"
#include "battle/creature/EntityAttack.h"
#include "battle/creature/EntityData.h"
#include "battle/creature/EntityMgr.h"
#include "battle/skill/SkillData.h"
#include "battle/skill/UsePotency.h"
#include "battle/skill/WeaponMgr.h"
#include "battle/turn/PlayTurnPosGroup.h"
#include "battle/turn/Turn2D_SceneLogic.h"
#include "core/effects/EffectMgr.h"
#include "engine/anim/Skeleton.h"
#include "screens/battle/UITurnPlayScene.h"
#include "screens/battle/hud/UIQuickSlotGroup.h"
#include "tables/creature/ActionTable.h"
#include "tables/creature/SkillTable.h"

/// Lies between the formations and the creatures of the attack.
constexpr float kSkillBackdropZ = -4;

void Turn2D_EntityState_Hit::Enter(const Msg& msg) {
    EntityState_Hit::Enter(msg);
    // SettleMp uses the skill and the battle logic without checking them, so this test must stay
    // ahead of it. A missing skill is reported by Update, which goes back to idle.
    if (!m_skill || !Turn2D_SceneLogic::instance()) return;
    SettleMp();
    if (m_skill->getSkillRecord()->skillType != eSKILL_TYPE::active) return;
    if (UITurnPlayScene* hud = UITurnPlayScene::Instance()) hud->quickSlotGroup->SetSelect(m_entity, false);
    m_fx = EffectMgr::Instance()->Play("Fx/Etc/skillbackeff", {0, 0, kSkillBackdropZ}, {}, 1, true);
}

// Skills of other types than normal, auto_ and active neither earn nor cost MP. A needMp of 30
// reaches the group as -30.
void Turn2D_EntityState_Hit::SettleMp() {
    const Turn2D_SceneLogic& logic = *Turn2D_SceneLogic::instance();
    const SkillRecord& skill = *m_skill->getSkillRecord();
    PlayTurnPosGroup* side = logic.GetGroup(m_entity);
    if (skill.skillType == eSKILL_TYPE::normal || skill.skillType == eSKILL_TYPE::auto_)
        side->AddDefMp(m_entity);
    else if (skill.skillType == eSKILL_TYPE::active && !logic.HasStageRule(eSTAT::no_useMp))
        side->AddMp(-skill.needMp);
}

void Turn2D_EntityState_Hit::Update() {
    if (!m_action || !m_skill) {
        Log::Error(!m_action ? "null == ActionRecord" : "null == skill");
        return SetState(eENTITY_STATE::idle);
    }
    UpdateTimeline();
    if (!IsCarriedOn()) SetState(eENTITY_STATE::atk_end);
}

bool Turn2D_EntityState_Hit::IsCarriedOn() const {
    // For a self_spine attack the creature's own animation alone decides, whatever m_spineWeapon
    // holds.
    if (m_actionAtk && m_actionAtk->atkType == ActionAtk::eATTACK_TYPE::self_spine)
        return m_entity->getAni()->IsPlay();
    return m_spineWeapon && m_spineWeapon->isOpen();
}

void Turn2D_EntityState_Hit::End() {
    EntityState_Hit::End();
    // Emptying m_fx before the call keeps a backdrop from being closed twice. It is null if no
    // active skill laid one.
    if (Effect* backdrop = std::exchange(m_fx, nullptr)) backdrop->Close();
    EntityMgr::Instance()->use.UseBuffSkill(m_entity->getAttack()->getTargetList(), m_entity, m_skill);
    if (UITurnPlayScene* hud = UITurnPlayScene::Instance(); hud && !hud->isUIShow()) hud->ShowUI(true);
    // The callback holds `this`, so listening must not outlast the attack.
    m_curEvent.Stop();
}

void Turn2D_EntityState_Hit::Attack_normal(const ActionAtk& attack) {
    EntityMgr::Instance()->use.UseSkill(m_entity->getAttack()->getTarget(), m_entity, m_skill, &attack);
}

void Turn2D_EntityState_Hit::Attack_Spine(const ActionAtk& attack) {
    m_spineWeapon = WeaponMgr::Instance()->Create_Spine(m_entity, m_skill, &attack);
}

void Turn2D_EntityState_Hit::Attack_SelfSpine(const ActionAtk&) {
    // The owner is checked at each event because the creature may be gone by then. m_skill and
    // m_actionAtk are also read at that moment, not when listening begins.
    m_curEvent.Listen(m_entity->getSpine(), [this, owner = EntityRef(m_entity)](const SkeletonEvent& event) {
        if (!owner) return Log::Error("null == owner");
        if (m_actionAtk) owner->getAttack()->SkillAttack_Event(owner->Object(), event, m_skill, m_actionAtk);
    });
}
