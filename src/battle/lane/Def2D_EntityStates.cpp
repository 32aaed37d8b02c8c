/*
 * Drives a creature on the lane from its drop to its death. After landing it idles, walks towards
 * the other side's end, and gets ready to attack once an enemy is in reach; a knock-back or stun
 * leads back to idle. The states share one mover and one animation speed, so each sets what it
 * needs and puts back what would disturb the next. Knock-back and stun take their values from the
 * creature's buff list on entry and remove that buff in End.
 */
#include "battle/lane/Def2D_EntityStates.h"

#include "battle/creature/EntityMgr.h"
#include "battle/lane/Def2D_EntityState_Hit.h"
#include "battle/lane/Def2D_SceneLogic.h"
#include "battle/lane/Def2D_SpawnLogic.h"
#include "battle/turn/PlayTurnPosGroup.h"
#include "core/camera/CameraControl_Turn_2D.h"
#include "core/effects/EffectMgr.h"
#include "core/rules/Define.h"
#include "engine/core/Time.h"
#include "tables/creature/EntityTable.h"
#include "tables/creature/PotencyTable.h"
#include "tables/creature/SkillTable.h"
#include "tables/stage/DefZibbetTable.h"

namespace {
constexpr float kIdleReach = 1, kDefaultReach = 1.5f;

constexpr float kDropSpeed = 25, kMonsterDropDelay = 0.5f;
constexpr float kBossRuneY = -3.7f;
constexpr float kCloseUpSize = 3.8f, kCloseUpSeconds = 0.15f;
constexpr Vec3 kCloseUpOffset{0, 1, 0}, kLandingShake{0, 4, 0};
constexpr float kLandingKnockBack = 3;

constexpr float kKnockBackSpeed = 25;  // the mover multiplies it by the game speed once more
constexpr float kKnockBackSeconds = 2;
constexpr float kBehindEnd = 0.5f;  ///< where a creature stops that is thrown past its own end
constexpr float kPermanentStunSeconds = 1;

const char* SummonEffect(eATTRI attribute) {
    if (attribute == eATTRI::ter) return "Fx/Etc/summon_blue";
    return attribute == eATTRI::sol ? "Fx/Etc/summon_green" : "Fx/Etc/summon_violet";
}
}  // namespace

bool IsEliteOrBoss(const Entity& entity) {
    const eENTITY_KIND kind = entity.getData()->getEntityRecord()->entityKind;
    return kind == eENTITY_KIND::elite || kind == eENTITY_KIND::boss;
}

void ShowFigure(Entity& entity, bool show) {
    entity.getAni()->SetActive(show);
    entity.getPanel()->m_isShowHp = show;
}

void KnockBack(Entity* entity, float distance) {
    if (!Entity::IsLife(entity)) return;
    // The buff has to exist before the state is entered, as it carries the distance. Without it,
    // FindLanding would send the creature all the way to its own end.
    entity->getData()->getBattleBuff()->AddBuff(
        {ePOTENCY_TYPE::debuff, eSTAT::nockback, distance, kKnockBackSeconds});
    entity->getFsm()->SetState(eENTITY_STATE::nuckback);
}

std::unique_ptr<EntityFsm> Def2D_EntityCreate_Battle::CreateFsm(Entity* entity) const {
    return EntityFsm::With<Def2D_EntityState_Empty, Def2D_EntityState_Intro, Def2D_EntityState_Idle,
                           Def2D_EntityState_Move, Def2D_EntityState_Hit, Def2D_EntityState_HitReady,
                           Def2D_EntityState_HitEnd, Def2D_EntityState_Death, Def2D_EntityState_NockBack,
                           Def2D_EntityState_Stun>(entity);
}

// What the states share

Def2D_EntityState::Def2D_EntityState(Entity* entity, eENTITY_STATE state)
    : EntityState(entity, state), m_lane(Def2D_SceneLogic::instance()) {}

bool Def2D_EntityState::IsPause() const {
    // A missing lane counts as a pause, so states that ask here can use m_lane afterwards.
    return !m_lane || m_lane->IsPause();
}

float Def2D_EntityState::getRange() const {
    const DefZibbetRecord* record = m_entity->getData()->getDefRecord();
    return record ? record->m_Range : kDefaultReach;
}

Entity* Def2D_EntityState::FindNearest(eSKILL_TARGET side, float reach) const {
    return EntityMgr::Instance()->findTarget.GetFindTarget(m_entity, side, eSKILL_FIND_TARGET::hit_2d_near,
                                                           reach, 0);
}

// Returns the first match or null. The caller shares ownership, so the buff outlives its removal
// from the list.
std::shared_ptr<BuffStat> Def2D_EntityState::FindBuff(eSTAT stat) const {
    const auto& buffs = m_entity->getData()->getBattleBuff()->getBuffStatList();
    const auto found = std::ranges::find(buffs, stat, &BuffStat::getStat);
    return found == buffs.end() ? nullptr : *found;
}

// Corrects only the height and keeps the x and z reached so far, so a flight cut short still ends
// on the ground. The mover is stopped first, or it would go on towards its old target.
void Def2D_EntityState::Land(float groundY) {
    const Vec3 pos = m_entity->getPos();
    m_entity->getMove()->Stop();
    m_entity->SetPos({pos.x, groundY, pos.z});
    m_entity->PlayAni("idle", false);
}

// Appearing

void Def2D_EntityState_Intro::Enter(const Msg&) {
    checkDelay = kMonsterDropDelay;
    m_isDropping = false;
    // The spawn point is the landing place and must be read before the creature is lifted by
    // m_height.
    m_targetPos = m_entity->getPos();
    m_entity->PlayAni("jump-ing", true);
    ShowFigure(*m_entity, false);
    if (isMonster())
        AnnounceMonster();
    else
        EffectMgr::Instance()->Play(SummonEffect(m_entity->getData()->getEntityRecord()->attri), m_targetPos,
                                    {}, 1, false);
    m_entity->SetPos(m_targetPos + Vec3(0, m_height));
    m_entity->getMove()->SetMoveSpeed(kDropSpeed);
}

void Def2D_EntityState_Intro::AnnounceMonster() {
    EffectMgr::Instance()->Play("Fx/Etc/boss_init_blue", {m_targetPos.x, kBossRuneY, m_targetPos.z}, {}, 1,
                                false);
    if (!m_lane) return;
    m_lane->m_camController->SetTargetMove(kCloseUpSize, m_targetPos + Vec3(0, m_height), kCloseUpSeconds);
    // Hidden until End, which shows the map again once the monster has landed.
    m_lane->ShowMap(false);
}

void Def2D_EntityState_Intro::Update() {
    // Only monsters wait. At 0.2 seconds a frame the delay goes 0.3, 0.1, -0.1, so the drop starts
    // on the third update; other creatures drop on the first.
    if (isMonster() && (checkDelay -= Time::Delta()) > 0) return;
    if (isMonster() && m_lane)
        m_lane->m_camController->Object()->SetPosition(m_entity->getPos() + kCloseUpOffset);
    // The first pass gives the order to move and later ones wait for its end. Asking isStop before
    // the order could take an idle mover for a finished drop.
    if (!std::exchange(m_isDropping, true)) {
        ShowFigure(*m_entity, true);
        m_entity->getMove()->Move(m_targetPos);
    } else if (m_entity->getMove()->isStop()) {
        SetState(eENTITY_STATE::idle);
    }
}

void Def2D_EntityState_Intro::End() {
    Land(m_targetPos.y);
    // Repeated here for an intro that ends before the drop has begun, which would leave the figure
    // hidden.
    ShowFigure(*m_entity, true);
    EffectMgr::Instance()->Play(isMonster() ? "Fx/Etc/summon_dust2" : "Fx/Etc/summon_dust",
                                m_entity->Object(), 1, false);
    if (!m_lane) return;
    m_lane->m_camController->Shake(kLandingShake);
    if (isMonster()) return m_lane->ShowMap(true);
    // Hits every plain monster in the spawn list, however far away; elites and bosses hold their
    // ground.
    for (Entity* monster : m_lane->getSpawn()->getEnemy())
        if (monster && !IsEliteOrBoss(*monster)) KnockBack(monster, kLandingKnockBack);
}

// Idle and move

void Def2D_EntityState_Idle::Update() {
    if (IsPause()) return;
    // Looks only within 1, whatever the creature's own range. An enemy further off is left to the
    // move state, which searches with the record's range.
    Entity* enemy = FindNearest(eSKILL_TARGET::enemy, kIdleReach);
    if (enemy) m_entity->getAttack()->SetTarget(enemy);
    SetState(enemy ? eENTITY_STATE::atk_ready : eENTITY_STATE::move);
}

void Def2D_EntityState_Move::Enter(const Msg&) {
    if (!m_lane || !m_entity->getData()->getDefRecord()) return m_entity->PlayAni("idle", true);
    SetPace(true);
    m_entity->PlayAni("move", true);
    // A monster heads for the user's end and the others for the monsters' end. Only x changes, so
    // the creature keeps its height and depth.
    const Vec3 pos = m_entity->getPos(), end = m_lane->GetEndPos(isMonster() ? eTEAM::user : eTEAM::monster);
    m_entity->getMove()->Move({end.x, pos.y, pos.z});
}

void Def2D_EntityState_Move::Update() {
    // Renewed on each update, so a pause freezes the clip and the walk resumes afterwards with the
    // same order.
    SetPace(!IsPause());
    if (IsPause() || !FindNearest(eSKILL_TARGET::enemy, getRange())) return;
    m_entity->getMove()->Stop();
    SetState(eENTITY_STATE::atk_ready);
}

void Def2D_EntityState_Move::End() {
    // The clip was tied to the walking speed, and the next state's clip would otherwise keep that
    // rate.
    m_entity->getAni()->SetSpeed(1);
}

void Def2D_EntityState_Move::SetPace(bool isWalking) {
    const DefZibbetRecord* record = m_entity->getData()->getDefRecord();
    if (!record) return;
    // One number serves as both clip rate and mover speed, so the steps match the ground covered.
    // On a pause the mover gets its floor of 0.001 instead of 0.
    const float speed = isWalking ? record->m_mSpd : 0;
    m_entity->getAni()->SetSpeed(speed);
    m_entity->getMove()->SetMoveSpeed(speed);
}

// Knock-back

void Def2D_EntityState_NockBack::Enter(const Msg&) {
    // Must come before FindLanding, which reads the distance from it.
    stat = FindBuff(eSTAT::nockback);
    m_entity->PlayAni("jump-ing", true);
    targetPos = FindLanding();
    // At a time scale of 2 the mover gets 50 and, scaling again, covers 100 times the frame's
    // delta.
    m_entity->getMove()->SetMoveSpeed(kKnockBackSpeed * Define::m_timeScale);
    m_entity->getMove()->Jump(targetPos, 1);
}

// Monsters are thrown towards greater x, others towards smaller x, by the buff's absolute value. A
// monster at 4 with its end at 6 and a value of 3 would reach 7, beyond the end, and so lands at
// 6.5; from 1 it lands at 4. With no buff the landing is the end itself, and with no lane the
// creature stays put.
Vec3 Def2D_EntityState_NockBack::FindLanding() const {
    Vec3 pos = m_entity->getPos();
    if (!m_lane) return pos;
    const Vec3 end = m_lane->GetEndPos(getTeam());
    if (!stat) return end;
    const float backwards = isMonster() ? 1 : -1;
    pos.x += backwards * std::abs(stat->getValue());
    if (backwards * (pos.x - end.x) > 0) pos.x = end.x + backwards * kBehindEnd;
    return pos;
}

void Def2D_EntityState_NockBack::Update() {
    if (m_entity->getMove()->isStop()) SetState(eENTITY_STATE::idle);
}

void Def2D_EntityState_NockBack::End() {
    Land(targetPos.y);
    // Otherwise the next knock-back could find this buff and reuse its distance.
    if (stat) m_entity->getData()->getBattleBuff()->RemoveBuff(stat.get());
}

// Stun

void Def2D_EntityState_Stun::Enter(const Msg&) {
    m_data = FindBuff(eSTAT::stun);
    // A stun without a buff gets a stand-alone one of 1 second that is not put in the list, so
    // Update and End can rely on m_data.
    if (!m_data)
        m_data = std::make_shared<BuffStat>(ePOTENCY_TYPE::debuff, eSTAT::stun, 1, kPermanentStunSeconds);
    m_entity->getMove()->Stop();
    m_entity->PlayAni("idle", true);  // or it would walk on the spot
    if (SceneObject* head = m_entity->getModel()->GetDummy(eDUMMY::hud))
        m_fx = EffectMgr::Instance()->Play("fx/stun", head, 1, true);
}

void Def2D_EntityState_Stun::Update() {
    if (IsPause()) return;
    // Counts down only while the lane runs. One second at 0.25 a frame ends on the fourth update.
    m_data->AddDuration(-Time::Delta());
    if (m_data->getDuration() <= 0) SetState(eENTITY_STATE::idle);
}

void Def2D_EntityState_Stun::End() {
    m_entity->getData()->getBattleBuff()->RemoveBuff(m_data.get());
    // m_fx is empty if the model had no `hud` point to carry the effect.
    if (Effect* effect = std::exchange(m_fx, nullptr)) effect->Close();
}

// Death

void Def2D_EntityState_Death::Enter(const Msg& msg) {
    m_entity->getAttack()->CloseSkillUseEffect();
    const EntityData& data = *m_entity->getData();
    const Def2D_SceneLogic* lane = Def2D_SceneLogic::instance();
    // Mp is granted only for a monster that has a lane record, and before the base entry reports
    // the death to the scene.
    if (lane && data.getTeam() == eTEAM::monster && data.getDefRecord())
        lane->playerGroup->AddDefMp(static_cast<float>(data.getDefRecord()->m_addMp));
    NpcState_Death::Enter(msg);
}
