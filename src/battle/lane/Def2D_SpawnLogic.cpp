/*
 * Puts creatures and towers on the lane and takes the dead off it. SetSapwnData turns the stage's
 * wave into timed slots, and UpdateLogic lets them send monsters, advances the clock and then
 * checks both sides for deaths and stuns. Summons come in through CreateUser. Towers are kept
 * outside the creature lists, so the death check does not reach them; their end goes through
 * FellTower and OnCallBackTowerDestroy, which sets the result.
 */
#include "battle/lane/Def2D_SpawnLogic.h"

#include "battle/creature/EntityMgr.h"
#include "battle/lane/Def2D_EntityStates.h"
#include "battle/lane/Def2D_SceneLogic.h"
#include "battle/lane/Def2D_TowerStates.h"
#include "battle/lane/TeamBuffData.h"
#include "battle/turn/Turn2D_EntityStates.h"
#include "core/Manager.h"
#include "core/camera/CameraControl_Turn_2D.h"
#include "engine/core/Time.h"
#include "screens/battle/lane/UIDefWaveDlg.h"
#include "state/account/SaveData_User.h"
#include "state/creature/EntitySaveData.h"
#include "tables/TableMgr.h"
#include "tables/creature/EntityTable.h"
#include "tables/stage/DefWaveTable.h"
#include "tables/stage/StageTable.h"
#include "ui/base/UIPopup.h"

namespace {
constexpr int32_t kUserTowerIdx = 990002;
constexpr const char* kUserBar = "UI/Panel/UIPanelHp_player";
constexpr const char* kEnemyBar = "UI/Panel/UIPanelHp_enemy";
constexpr float kRowHeight = 0.5f;
/// A summon's depth is this share of its row's height. A monster's depth equals that height.
constexpr float kUserRowDepth = 0.1f;
constexpr float kBossLead = 5;  ///< from the enemy's end towards the player

/// Returns the height of one of the lane's three rows.
float RandomRow() {
    // The range gives 0, 1 or 2, so the rows lie at -0.5, 0 and 0.5.
    return kRowHeight * static_cast<float>(Random::Range(0, 3) - 1);
}

const EntityRecord* CreatureRecord(int32_t index) {
    return TableMgr::Instance()->entityTable->GetRecord(index);
}

/// Creates a monster or a tower at full health, idle and with a red bar.
Entity* CreatePlain(const EntityRecord* record, const EntityCreate& factory, eTEAM team, int32_t level) {
    // Callers can pass on a failed table lookup untested, since a null record ends here.
    if (!record) return nullptr;
    Entity* entity =
        EntityMgr::Instance()->Create(std::make_shared<EntityData>(team, record, level), {}, {}, factory);
    if (!entity) return nullptr;
    entity->getPanel()->ShowHpPanel({}, kEnemyBar);
    entity->getData()->ResetData();
    entity->getFsm()->SetState(eENTITY_STATE::idle);
    return entity;
}
}  // namespace

void DefSpawnData::UpdateLogic(float time, float delta) {
    if (time < static_cast<float>(m_StartTime)) return;
    // The first monster skips the wait, because m_first is still false. With a start of 10 and a
    // delay of 5, one is sent as soon as the time reaches 10; after that, frames add up until
    // m_checkTime reaches 5, and the next frame sends again. A delay of 0 sends in every frame.
    if (std::exchange(m_first, true) && m_checkTime < static_cast<float>(m_DelayTime)) {
        m_checkTime += delta;
        return;
    }
    // Time beyond the delay is dropped, not carried into the next wait.
    m_checkTime = 0;
    m_callBackSpawn(m_entityIdx);
}

// One side

void Def2D_Entity::Add(Entity* entity) {
    m_userList.push_back(entity);
}

Entity* Def2D_Entity::getTower() const {
    return m_tower;
}

void Def2D_Entity::SetTower(Entity* tower) {
    m_tower = tower;
}

void Def2D_Entity::UpdateLogic() {
    if (!Manager::Instance()->isPause()) CheckDeathEntity();
}

void Def2D_Entity::CheckDeathEntity() {
    for (Entity* entity : m_userList) {
        if (!Entity::IsLife(entity)) continue;
        EntityFsm& fsm = *entity->getFsm();
        // Health is tested before the stun, so that a stunned creature can still die. The IsState
        // test below keeps a running stun from being started anew in each frame.
        if (entity->getData()->getHp() <= 0)
            fsm.SetState(eENTITY_STATE::death);
        else if (entity->getData()->IsHaveBuffStat(eSTAT::stun) && !fsm.IsState(eENTITY_STATE::stun))
            fsm.SetState(eENTITY_STATE::stun);
    }
    // Erasing waits until the loop is over, because it would upset the iteration.
    std::erase_if(m_userList, [](const Entity* entity) { return !Entity::IsLife(entity); });
}

// The timetable

const DefWaveRecord* Def2D_SpawnLogic::GetWaveRecord(const StageRecord& stage) {
    if (stage.waveIdxList.empty()) return nullptr;
    return TableMgr::Instance()->defWaveTable->GetRecord(stage.waveIdxList.front());
}

void Def2D_SpawnLogic::OnCreate() {
    m_lane = Get<Def2D_SceneLogic>();
}

void Def2D_SpawnLogic::Init() {
    m_Time = 0;
    m_userEntity.Init();
    m_userEnemy.Init();
}

void Def2D_SpawnLogic::SetSapwnData() {
    // Needs a current stage. The lane's Init has made sure of one before the ready state can run.
    const StageRecord& stage = *Manager::Instance()->getStageRecord();
    // Comes before the return below, so that no slots of an earlier load stay behind.
    m_dataList.clear();
    m_curWaveLv = stage.GetWaveLevel(0);
    _defWaveRecord = GetWaveRecord(stage);
    if (!_defWaveRecord) return;
    const DefWaveRecord& wave = *_defWaveRecord;
    m_towerIdx = wave.m_towerIdx;
    // The three lists describe a slot by its position, and the shortest decides: 6 monsters with 6
    // start times but 5 delays make 5 slots. A monster index of 0 leaves its slot out.
    const size_t slots = std::min({wave.slotList.size(), wave.startTime.size(), wave.DelayTime.size()});
    for (size_t i = 0; i < slots; ++i)
        if (wave.slotList[i] != 0)
            m_dataList.push_back({wave.slotList[i], wave.startTime[i], wave.DelayTime[i],
                                  [this](int32_t entityIdx) { SpawnMonster(entityIdx); }});
}

void Def2D_SpawnLogic::UpdateLogic() {
    // The timetable's clock stops as well, so a pause delays the coming monsters instead of
    // letting them pile up. Deaths are not collected meanwhile.
    if (m_lane->IsPause()) return;
    // A banner that opens on the way pauses the lane from the next frame on.
    for (DefSpawnData& slot : m_dataList) slot.UpdateLogic(m_Time, Time::Delta());
    m_Time += Time::Delta();
    m_userEntity.UpdateLogic();
    m_userEnemy.UpdateLogic();
}

// Creatures

void Def2D_SpawnLogic::SpawnMonster(int32_t entityIdx) {
    if (entityIdx == 0) return;
    CreateEnemy(CreatureRecord(entityIdx), Def2D_EntityCreate_Battle(), m_lane->GetEndPos(eTEAM::monster),
                m_curWaveLv);
}

Entity* Def2D_SpawnLogic::CreateEnemy(const EntityRecord* record, const EntityCreate& factory, Vec3 pos,
                                      int32_t level) {
    Entity* monster = CreatePlain(record, factory, eTEAM::monster, level);
    if (!monster) return nullptr;
    const float row = RandomRow();
    monster->SetPos(pos + Vec3(0, row, row));
    m_userEnemy.Add(monster);
    // Follows SetPos, because Announce keeps the row chosen there and replaces only x.
    if (IsEliteOrBoss(*monster)) Announce(*monster, pos);
    return monster;
}

void Def2D_SpawnLogic::Announce(Entity& monster, Vec3 endPos) {
    // With the enemy's end at x = 20, the monster is placed at 15.
    monster.SetPos({endPos.x - kBossLead, monster.getPos().y, monster.getPos().z});
    monster.getModel()->PlayFx(EntityModel::eFX_TYPE::boss);
    UIPopup* popup = UIPopup::Instance();
    UIDefWaveDlg* banner = popup ? popup->GetDlg<UIDefWaveDlg>(UIDefWaveDlg::kPath) : nullptr;
    // The monster is hidden only if there is a banner to open. Otherwise it stays in view and acts
    // from its idle state.
    if (!banner) return;
    ShowFigure(monster, false);
    banner->Open(&monster);
}

Entity* Def2D_SpawnLogic::CreateUser(const std::shared_ptr<EntitySaveData>& saveData,
                                     const EntityCreate& factory, Vec3 pos, const EntityRecord* record,
                                     bool isEvol) {
    if (!saveData) return nullptr;
    auto data = std::make_shared<EntityData_User>(saveData, record ? record : saveData->getRecord());
    Entity* creature = EntityMgr::Instance()->Create(data, {}, FacingOf(eTEAM::user), factory);
    if (!creature) return nullptr;
    // The team's buffs go on before ResetData below, so that the data is reset with them in place.
    m_lane->getUserBuff().ApplyBuff(creature);
    creature->getPanel()->ShowHpPanel({}, kUserBar);
    if (isEvol) pos.x = m_lane->m_camController->Object()->Position().x;
    const float row = RandomRow();
    // In the row at 0.5 the depth is 0.5 * 0.1 = 0.05, where a monster in that row has 0.5.
    creature->SetPos(pos + Vec3(0, row, row * kUserRowDepth));
    data->ResetData();
    creature->getAni()->SetActive(!isEvol);
    // An evolved summon starts hidden and drops in through its appear state; any other stands
    // ready at once.
    creature->getFsm()->SetState(isEvol ? eENTITY_STATE::appear : eENTITY_STATE::idle);
    m_userEntity.Add(creature);
    return creature;
}

void Def2D_SpawnLogic::CloseEntity() {
    for (const EntityList* side : {&getEnemy(), &getUser()})
        for (Entity* entity : *side)
            if (entity) entity->Close();
}

// Towers

void Def2D_SpawnLogic::SpawnTower() {
    const Def2D_TowerCreate_Battle factory;
    // A wave level below 1 is raised to 1 for the tower, while the monsters get it unchanged.
    CreateTower(CreatureRecord(m_towerIdx), factory, m_lane->GetEndPos(eTEAM::monster), eTEAM::monster,
                std::max(1, m_curWaveLv));
    CreateTower(CreatureRecord(kUserTowerIdx), factory, m_lane->GetEndPos(eTEAM::user), eTEAM::user,
                SaveData_User::Instance()->GetLevel());
}

Entity* Def2D_SpawnLogic::CreateTower(const EntityRecord* record, const EntityCreate& factory, Vec3 pos,
                                      eTEAM team, int32_t level) {
    Entity* tower = CreatePlain(record, factory, team, level);
    // The side gets no tower then, a case that ShowTower and FellTower allow for.
    if (!tower) return nullptr;
    tower->SetPos(pos);
    (team == eTEAM::user ? m_userEntity : m_userEnemy).SetTower(tower);
    return tower;
}

void Def2D_SpawnLogic::FellTower(eTEAM team) {
    // The first call decides the battle, so a second tower that loses its health during the fall
    // changes nothing. The flag also pauses the lane through IsPause.
    if (std::exchange(m_isDecided, true)) return;
    if (Entity* tower = GetSide(team).getTower())
        tower->getFsm()->SetState(eENTITY_STATE::death);
    else
        OnCallBackTowerDestroy(team);  // there is no fall to show
}

void Def2D_SpawnLogic::OnCallBackTowerDestroy(eTEAM team) {
    PlayFsm& fsm = *m_lane->getFsm();
    // A result that is only asked for counts too, so a repeated call can't change isClear.
    if (fsm.curState == ePLAY_STATE::result || fsm.nextState == ePLAY_STATE::result) return;
    m_lane->SetPause(true);
    // `team` is the side that lost its tower: the stage is cleared when that is not the player's.
    m_lane->isClear = team != eTEAM::user;
    fsm.SetState(ePLAY_STATE::result);
}
