/*
 * Runs a lane tower from standing to its fall. While idle, the tower calls the wave's boss at a
 * set share of its health and, once its health is gone, asks the spawn logic to fell it. The death
 * state then clears the lane, works through a queue of camera moves, shakes and a wait, and tells
 * the spawn logic when that queue is empty.
 */
#include "battle/lane/Def2D_TowerStates.h"

#include "base/ResUtil.h"
#include "battle/lane/Def2D_SceneLogic.h"
#include "battle/lane/Def2D_SpawnLogic.h"
#include "battle/turn/Turn2D_EntityStates.h"
#include "core/commands/CameraCommands.h"
#include "core/sound/SoundMgr.h"
#include "engine/anim/Animation.h"
#include "engine/gfx/Camera.h"
#include "screens/battle/lane/UIDefPlayScene.h"
#include "tables/creature/PotencyTable.h"
#include "tables/stage/DefWaveTable.h"

namespace {
constexpr float kInvincibleSeconds = 1;

// The fall, in real seconds.
constexpr float kCameraSeconds = 1, kSecondsBeforeFall = 0.3f, kSecondsAfterFall = 1.3f;
constexpr int kShakes = 10;
constexpr float kShakeSeconds = 0.1f, kShakePower = 0.5f;
constexpr Vec3 kFallEffectPos{0, 1.5f, 0};
}  // namespace

std::unique_ptr<EntityFsm> Def2D_TowerCreate_Battle::CreateFsm(Entity* entity) const {
    return EntityFsm::With<Def2D_TowerState_Idle, Turn2D_EntityState_BeHit, Def2D_EntityState_TowerDeath>(
        entity);
}

// Standing

void Def2D_TowerState_Idle::Enter(const Msg&) {
    m_entity->PlayAni("idle", true);
    // Only a monster tower on a lane reads the wave. For the others m_bossIdx stays 0, so
    // IsSummonBoss is true and they can fall at once.
    if (const DefWaveRecord* wave =
            m_lane && isMonster() ? m_lane->getSpawn()->getDefWaveRecord() : nullptr) {
        m_bossIdx = wave->m_bossIdx;
        m_value = wave->m_value;
    }
    IsSummonBoss = m_bossIdx <= 0;
}

void Def2D_TowerState_Idle::Update() {
    if (IsPause()) return;
    const EntityData& data = *m_entity->getData();
    // With m_value 0.5, a tower of 1000 health calls the boss at 500. A single blow that takes all
    // the health passes this test too; CallBoss then sets the health to 1, so the next line
    // doesn't fell the tower in the same update.
    if (!IsSummonBoss && data.getHp() / data.GetMaxHp() <= m_value) CallBoss();
    if (data.getHp() <= 0 && IsSummonBoss) m_lane->getSpawn()->FellTower(getTeam());
}

void Def2D_TowerState_Idle::CallBoss() {
    EntityData& data = *m_entity->getData();
    // Potency_Damage_pe drops its damage while this buff is on, so such blows can't finish the
    // tower as the boss arrives.
    data.getBattleBuff()->AddBuff({ePOTENCY_TYPE::buff, eSTAT::invincible, 1, kInvincibleSeconds});
    if (data.getHp() <= 0) data.SetHp(1);
    m_lane->getSpawn()->SpawnMonster(m_bossIdx);
    IsSummonBoss = true;
}

// Falling

bool Def2D_EntityState_TowerDeath::IsTower() const {
    return m_lane && m_lane->getSpawn()->GetSide(getTeam()).getTower() == m_entity;
}

void Def2D_EntityState_TowerDeath::Enter(const Msg&) {
    m_isCheck = false;
    m_entity->getPanel()->Close();
    if (!IsTower()) return;
    ClearLane();
    QueueFall();
}

void Def2D_EntityState_TowerDeath::ClearLane() {
    if (UIDefPlayScene* hud = UIDefPlayScene::Instance()) hud->ShowUI(false);
    m_lane->SetPause(true);
    m_lane->ShowMap(false);
    m_lane->getSpawn()->CloseEntity();
    // The player may have given up during the opening.
    m_lane->startAnimator->Stop();
    m_entity->getAni()->SetActive(true);
}

void Def2D_EntityState_TowerDeath::QueueFall() {
    const Vec3 pos = m_entity->getPos();
    if (const Camera* camera = Camera::Main())
        m_command.Add(std::make_shared<Command_CamTargetMove_Def>(
            Vec3(pos.x, 0, pos.z), camera->OrthographicSize(), kCameraSeconds, kSecondsBeforeFall, 0,
            [this] { PlayAni(); }));
    // Ten shakes of 0.1 seconds make one second; even ones push x by 0.5, odd ones by -0.5.
    for (int i = 0; i < kShakes; ++i)
        m_command.Add(std::make_shared<Command_CamShake>(kShakeSeconds,
                                                         Vec3(i % 2 ? -kShakePower : kShakePower, 0, 0)));
    m_command.Add(std::make_shared<Command_TimeCheck>(kSecondsAfterFall));
}

void Def2D_EntityState_TowerDeath::PlayAni() {
    m_entity->getMove()->Stop();
    m_entity->getAni()->SetSpeed(1);
    m_entity->PlayAni("die", false);
    m_entity->getAttack()->CloseSkillUseEffect();
    m_entity->getModel()->Clear();
    SoundMgr::Instance()->StopBgm();
    if (SceneObject* effect =
            ResUtil::Create(isMonster() ? "Fx/Etc/eff_def_win" : "Fx/Etc/eff_def_lose", m_entity->Object()))
        effect->SetLocalPosition(kFallEffectPos);
}

void Def2D_EntityState_TowerDeath::Update() {
    if (!IsTower()) return;
    // IsPause is not asked here: ClearLane has paused the lane itself, and the queue must still
    // run.
    m_command.Update();
    // m_isCheck is raised only when the queue is empty, so the callback goes out once per Enter,
    // however long Update goes on.
    if (m_command.IsEmpty() && !std::exchange(m_isCheck, true))
        m_lane->getSpawn()->OnCallBackTowerDestroy(getTeam());
}
