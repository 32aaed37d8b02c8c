/*
 * Runs a lane battle from the scene's start to its result. Init checks the stage, sets up map,
 * camera, MP and team buffs, and leaves the lane paused. The first UpdateLogic that finds loading
 * finished asks for the ready state, which builds the towers and starts the opening. The opening's
 * steps show the towers, and End hands over to the play state. Running tamer buffs sit in one
 * list, which UpdateLogic times and getBuff searches.
 */
#include "battle/lane/Def2D_SceneLogic.h"

#include "battle/creature/EntityMgr.h"
#include "battle/lane/Def2D_EntityStates.h"
#include "battle/lane/Def2D_PlayState.h"
#include "battle/lane/Def2D_SpawnLogic.h"
#include "battle/lane/StageClear.h"
#include "battle/lane/TeamBuffData.h"
#include "battle/turn/PlayTurnPosGroup.h"
#include "core/Manager.h"
#include "core/camera/CameraControl_Turn_2D.h"
#include "core/rules/Define.h"
#include "core/sound/SoundMgr.h"
#include "engine/anim/Animation.h"
#include "engine/core/Time.h"
#include "engine/data/Format.h"
#include "engine/gfx/Camera.h"
#include "engine/gfx/Sprite.h"
#include "engine/res/Template.h"
#include "engine/ui/Image.h"
#include "screens/battle/lane/UIDefPlayScene.h"
#include "state/creature/EntitySaveData.h"
#include "state/device/SaveData_Deck.h"
#include "tables/TableMgr.h"
#include "tables/creature/EntityTable.h"
#include "tables/creature/SkillTable.h"
#include "tables/stage/StageTable.h"
#include "ui/base/UIPopup.h"

namespace {
const Registered<Def2D_SceneLogic> registered;

constexpr const char* kOpeningClip = "StartFx_Defence";
constexpr float kFlightSeconds = 0.7f;

/// The species of one grade that a deck reset can still draw, and the grade's share of the draws.
struct GradePool {
    int32_t odds;
    std::vector<const EntityGroupData*> groups;
};

/// Returns fewer than `count` if the game has no more species.
std::vector<const EntityGroupData*> DrawSpecies(size_t count) {
    const EntityTable& table = *TableMgr::Instance()->entityTable;
    std::vector<GradePool> pools = {{600, table.getGroupGradeList(eENTITY_GRADE::N)},
                                    {300, table.getGroupGradeList(eENTITY_GRADE::R)},
                                    {100, table.getGroupGradeList(eENTITY_GRADE::SR)}};
    std::vector<const EntityGroupData*> drawn;
    while (drawn.size() < count) {
        // A grade that has run out leaves the draw together with its odds: without N the total
        // falls from 1000 to 400, and R comes up in 300 of 400 draws. An empty pool must not be
        // picked, as it has no species to take.
        std::erase_if(pools, [](const GradePool& pool) { return pool.groups.empty(); });
        if (pools.empty()) break;
        int32_t total = 0;
        for (const GradePool& pool : pools) total += pool.odds;
        auto pool = pools.begin();
        // Walks through the pools until the roll falls inside one. With all three, a roll of 650
        // passes N, leaves 50 and stops at R, because 50 is below 300. The roll is below the
        // total, so the walk can't run past the last pool.
        for (int32_t roll = Random::Range(0, total); roll >= pool->odds; ++pool) roll -= pool->odds;
        const auto group = pool->groups.begin() + Random::Range(0, static_cast<int>(pool->groups.size()));
        drawn.push_back(*group);
        // Taking the species out of its pool keeps it from being drawn twice.
        pool->groups.erase(group);
    }
    return drawn;
}

/// Says in the log why a stage can't be played.
bool CanPlay(const StageRecord* stage) {
    // The null test comes first because GetWaveRecord needs a real stage.
    if (!stage)
        Log::Error("_stageRecord == null");
    else if (!Def2D_SpawnLogic::GetWaveRecord(*stage))
        Log::Error(Format("DefWaveRecord == null : stage {0}", stage->index));
    else
        return true;
    return false;
}
}  // namespace

// DefBuff

bool DefBuff::CheckType(eTAMER_SKILL_TYPE type) const {
    return m_data->getSkillRecord()->tamerSkillType == type;
}

// A skill without values gives 0, so its buff ends at its first update.
float DefBuff::getValue() const {
    const std::vector<int32_t>& values = m_data->getSkillRecord()->valueList;
    return values.empty() ? 0 : static_cast<float>(values.front());
}

void DefBuff::UpdateLogic(float delta) {
    checkTime += delta;
    // Only marks the buff as over; the lane's UpdateLogic erases it in the same frame. A value of
    // 10 ends it in the update that brings checkTime to 10 or more.
    m_isEnd = checkTime >= getValue();
}

// Setting up

Def2D_SceneLogic::Def2D_SceneLogic() : m_userBuff(std::make_unique<TeamBuffData>()) {}
// Stands here because unique_ptr needs the complete TeamBuffData to delete it, and the header only
// declares that class.
Def2D_SceneLogic::~Def2D_SceneLogic() = default;

Def2D_SceneLogic* Def2D_SceneLogic::instance() {
    return Manager::Ask(&Manager::GetLogic<Def2D_SceneLogic>);
}

void Def2D_SceneLogic::Widgets(Binder& bind) {
    bind("CameraRig", m_camController)("opening", startAnimator)("userEnd", m_trUser)("enemyEnd", m_trEnemy);
    bind("player", playerGroup)("map", map)("dark", m_dark);
    bind("stageIdx", stageIdx)("figureScale", m_figureScale);
    bind.Handler("MoveCamera_Left", [this] { MoveCamera_Left(); });
    bind.Handler("MoveCamera_Right", [this] { MoveCamera_Right(); });
    bind.Handler("AppearMyTower_Init", [this] { AppearMyTower_Init(); });
    bind.Handler("ApperaMyTower_Idle", [this] { ApperaMyTower_Idle(); });
    bind.Handler("AppearEnemyTower_Init", [this] { AppearEnemyTower_Init(); });
    bind.Handler("AppearEnemyTower_Idle", [this] { AppearEnemyTower_Idle(); });
    bind.Handler("OpenReadyDlg", [this] { OpenReadyDlg(); });
    bind.Handler("End", [this] { End(); });
}

void Def2D_SceneLogic::OnCreate() {
    SceneLogic::OnCreate();
    m_fsm->AddFsm(std::make_shared<Def2D_PlayState_Play>(*this));
    m_fsm->AddFsm(std::make_shared<Def2D_PlayState_Ready>(*this));
    m_fsm->AddFsm(std::make_shared<Def2D_PlayState_Result>(*this));
    AddStageClear(std::make_shared<StageClear_LifeTime>(*this));
}

void Def2D_SceneLogic::Init() {
    Manager& manager = *Manager::Instance();
    m_isInit = false;
    m_isPause = true;  // nothing may be summoned before the ready state has reset the lane
    // The clip has to wait for PlayOpening, which runs once the towers exist.
    startAnimator->Stop();
    if (!manager.getStageRecord()) manager.SetStageRecord(stageIdx);
    const StageRecord* stage = manager.getStageRecord();
    // Leaving here keeps m_creatures null, so UpdateLogic does nothing while the lobby is on its
    // way.
    if (!CanPlay(stage)) return manager.OpenLobbyScene();

    m_creatures = EntityMgr::Instance();
    m_creatures->Object()->SetLocalScale(m_figureScale);
    InitMap(*stage);
    if (!stage->bgm.empty()) SoundMgr::Instance()->PlayBgm(stage->bgm);
    if (UIDefPlayScene* hud = UIDefPlayScene::Instance()) hud->Init();
    playerGroup->SetDefMp(static_cast<float>(Define::getDefInitMp()));
    InitTeamBuffs(*stage);
}

void Def2D_SceneLogic::InitMap(const StageRecord& stage) {
    map->SetSprite(Resources::Load<Sprite>(stage.path));
    // Half the map's width in the scene: a map 40 wide at a scale of 1.5 gives 40 / 2 * 1.5 = 30.
    // The limit has to be set before the camera is sent to its left end.
    m_camController->SetLimitX(map->Size().x / 2 * map->Object()->LocalScale().x);
    MoveCamera_Left();
}

void Def2D_SceneLogic::InitTeamBuffs(const StageRecord& stage) {
    m_userBuff->Init();
    if (std::shared_ptr<DeckSaveDataGroup> deck = SaveData_Deck::Instance()->GetSelectDeckGroup(stage))
        for (const std::shared_ptr<EntitySaveData>& creature : deck->GetEntitySaveData())
            m_userBuff->AddData(
                std::make_shared<EntityData>(eTEAM::user, creature->getRecord(), creature->GetLevel()));
    // Runs after the whole deck has been added, and also without a deck. CreateUser later applies
    // the result to each summon.
    m_userBuff->SetBuffData();
}

Def2D_SpawnLogic* Def2D_SceneLogic::getSpawn() {
    // The spawner is made on first use. IsPause reads m_spawnLogic itself, so that a mere question
    // creates none.
    if (!m_spawnLogic) m_spawnLogic = Object()->Add<Def2D_SpawnLogic>();
    return m_spawnLogic;
}

// The fight

void Def2D_SceneLogic::UpdateLogic() {
    const Manager& manager = *Manager::Instance();
    if (manager.isPause() || !m_creatures) return;
    SceneLogic::UpdateLogic();
    UpdateStageClear();
    m_camController->UpdateLogic();
    // The stage's clear conditions and the camera are updated during loading too; the ready state
    // and the buff timers wait until it is over.
    if (manager.isLoading()) return;
    // The exchange sets the flag while reading it, so the ready state is asked for once after
    // Init.
    if (!std::exchange(m_isInit, true)) m_fsm->SetState(ePLAY_STATE::ready);
    // The manager's pause holds these timers back, but the lane's own pause does not.
    for (DefBuff& buff : m_buffList) buff.UpdateLogic(Time::Delta());
    std::erase_if(m_buffList, [](const DefBuff& buff) { return buff.isEnd(); });
}

bool Def2D_SceneLogic::IsPause() const {
    return m_isPause || Manager::Instance()->isPause() || (m_spawnLogic && m_spawnLogic->isDecided());
}

Vec3 Def2D_SceneLogic::GetEndPos(eTEAM team) const {
    return (team == eTEAM::user ? m_trUser : m_trEnemy)->Position();
}

void Def2D_SceneLogic::ShowMap(bool show) {
    map->Object()->SetActive(show);
    m_dark->SetActive(!show);
}

void Def2D_SceneLogic::CreatePlayer(const std::shared_ptr<EntitySaveData>& saveData,
                                    const EntityRecord* record, bool isEvol) {
    getSpawn()->CreateUser(saveData, Def2D_EntityCreate_Battle(), GetEndPos(eTEAM::user), record, isEvol);
}

void Def2D_SceneLogic::AddBattleDmg(Entity* attacker, float damage) {
    // Damage is booked under the attacker's slot. A monster's damage, or damage without an
    // attacker, is not recorded.
    if (playerGroup && attacker && attacker->getData()->getTeam() == eTEAM::user)
        playerGroup->battleDmg.AddDmg(attacker->getData()->GetSlotIdx(), damage);
}

// Tamer skills

void Def2D_SceneLogic::AddBuff(const SkillRef& skill) {
    const SkillRecord* record = skill ? skill->getSkillRecord() : nullptr;
    if (record && !getBuff(record->tamerSkillType)) m_buffList.emplace_back(skill);
}

const DefBuff* Def2D_SceneLogic::getBuff(eTAMER_SKILL_TYPE type) const {
    // AddBuff admits one buff of a kind, so the first match is the only one. The returned pointer
    // leads into m_buffList and is valid only until a buff is added or erased, so it must not be
    // kept.
    auto found =
        std::ranges::find_if(m_buffList, [type](const DefBuff& buff) { return buff.CheckType(type); });
    return found == m_buffList.end() ? nullptr : &*found;
}

void Def2D_SceneLogic::ResetDeck() {
    if (UIDefPlayScene* hud = UIDefPlayScene::Instance())
        hud->ResetEntity(DrawSpecies(UIDefPlayScene::kMaxSlots));
}

// The opening

void Def2D_SceneLogic::PlayOpening() {
    // Without the clip nothing would call the steps, and the lane would stay paused in the ready
    // state. The fallback shows both towers standing and goes straight to play, without the camera
    // flight and the ready dialog.
    if (startAnimator->Play(kOpeningClip)) return;
    Log::Error("StartFx_Defence Animation Clip == null");
    ApperaMyTower_Idle();
    AppearEnemyTower_Idle();
    End();
}

void Def2D_SceneLogic::MoveCamera_Left() {
    MoveCamera(m_camController->getLimitLeft(), 0);
}

void Def2D_SceneLogic::MoveCamera_Right() {
    MoveCamera(m_camController->getLimitRight(), kFlightSeconds);
}

void Def2D_SceneLogic::MoveCamera(Vec3 pos, float seconds) {
    if (const Camera* camera = Camera::Main())
        m_camController->SetTargetMove(camera->OrthographicSize(), pos, seconds);
}

void Def2D_SceneLogic::ShowTower(eTEAM team, bool isStanding) {
    Entity* tower = getSpawn()->GetSide(team).getTower();
    if (!tower) return;
    // The ready state has hidden the tower, so either step brings the figure back. The health bar
    // waits for the standing step.
    tower->getAni()->SetActive(true);
    tower->getPanel()->m_isShowHp = isStanding;
    tower->PlayAni(isStanding ? "idle" : "init", isStanding);
}

void Def2D_SceneLogic::OpenReadyDlg() {
    if (UIPopup* popup = UIPopup::Instance()) popup->OpenDlg("UI/Dlg/UIReadyDlg");
}

void Def2D_SceneLogic::End() {
    // A battle that has its result must not return to play. nextState is tested as well, because a
    // result that was asked for may not be current yet. Going to play ends the ready state, whose
    // End lifts the pause.
    if (m_fsm->curState != ePLAY_STATE::result && m_fsm->nextState != ePLAY_STATE::result)
        m_fsm->SetState(ePLAY_STATE::play);
}
