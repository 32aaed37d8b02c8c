/*
 * Runs the game from one object that outlives the scenes: it creates managers on demand, passes
 * each frame to those that exist, and switches scenes. The current scene registers its dialog,
 * logic and camera here, and these references read as null once their objects are destroyed.
 * OpenScene destroys the creature, effect and projectile managers, and the next call of their
 * getters makes new ones. The loading routines spread a scene change over several frames and drive
 * the gauge meanwhile.
 */
#include "core/Manager.h"

#include "base/ResUtil.h"
#include "battle/creature/EntityMgr.h"
#include "battle/lane/Def2D_SceneLogic.h"
#include "battle/skill/WeaponMgr.h"
#include "battle/turn/Turn2D_SceneLogic.h"
#include "core/GameText.h"
#include "core/SettingData.h"
#include "core/camera/CameraControl.h"
#include "core/effects/EffectMgr.h"
#include "core/rules/Define.h"
#include "core/sound/SoundMgr.h"
#include "engine/app/App.h"
#include "engine/core/Routine.h"
#include "engine/ui/Text.h"
#include "net/channel/HttpServer.h"
#include "net/chat/SocketMgr.h"
#include "screens/lobby/alarms/AlarmGroup.h"
#include "startup/platform/PlatformManager.h"
#include "startup/platform/PluginMgr.h"
#include "state/device/SaveData_Option.h"
#include "tables/TableMgr.h"
#include "tables/stage/StageTable.h"
#include "ui/base/UIDataMgr.h"
#include "ui/base/UIFade.h"
#include "ui/base/UIScene.h"
#include "ui/dialogs/UILoading.h"

Manager::Manager()
    : settingData(std::make_unique<SettingData>()), alarmGroup(std::make_unique<AlarmGroup>()) {}
Manager::~Manager() = default;

void Manager::OnCreate() {
    App::KeepScreenOn();
    Text::SetTextSource(GetText);
    // The object must survive scene loads, since the managers it creates as components hang on it.
    Object()->KeepOnLoad();
    Define::m_timeScale = 1;
}

void Manager::OnStart() {
    getTableMgr()->Load();
}

// The frame

void Manager::OnUpdate() {
    // The members are tested directly instead of through the getters, which would create every
    // manager in the first frame.
    if (m_npcMgr) m_npcMgr->UpdateLogic();
    if (m_effectMgr) m_effectMgr->UpdateLogic();
    if (m_weaponMgr) m_weaponMgr->UpdateLogic();
    if (m_sceneDialog) m_sceneDialog->UpdateLogic();
    if (m_soundMgr) m_soundMgr->UpdateLogic();
    if (m_sceneLogic) m_sceneLogic->UpdateLogic();
    if (m_pluginMgr) m_pluginMgr->UpdateLogic();
    if (m_server) m_server->UpdateLogic();
    if (m_camControl) m_camControl->UpdateLogic();
    if (m_socket) m_socket->UpdateLogic();
}

void Manager::OnLateUpdate() {
    if (m_sceneDialog) m_sceneDialog->LateUpdateLogic();
    if (m_camControl) m_camControl->LateUpdateLogic();
    if (m_loading) m_loading->Object()->MoveToLast();  // it stays in front of the new scene
}

// The managers. Each is stored before its Init runs, because Init may ask for it.

TableMgr* Manager::getTableMgr() {
    // Creating the tables does not load them. OnStart does that, so a caller that comes earlier
    // gets tables without their data.
    if (m_tableMgr.empty()) m_tableMgr.push_back(std::make_unique<TableMgr>());
    return m_tableMgr.back().get();
}

void Manager::ReLoadTable() {
    // The new tables become the current ones before Load runs, so code that asks for the tables
    // during loading gets these. m_stageRecord still points into the older set, which is why that
    // set is kept.
    m_tableMgr.push_back(std::make_unique<TableMgr>());
    m_tableMgr.back()->Load();
}

Server* Manager::getServer() {
    if (!m_server) {
        m_server = ResUtil::CreateComponent<HttpServer>(Object());
        m_server->Init();
    }
    return m_server;
}

EntityMgr* Manager::getNpcMgr() {
    if (!m_npcMgr) m_npcMgr = ResUtil::CreateComponent<EntityMgr>(Object());
    return m_npcMgr;
}

EffectMgr* Manager::getEffectMgr() {
    if (!m_effectMgr) m_effectMgr = ResUtil::CreateComponent<EffectMgr>(Object());
    return m_effectMgr;
}

WeaponMgr* Manager::getWeaponMgr() {
    if (!m_weaponMgr) m_weaponMgr = ResUtil::CreateComponent<WeaponMgr>(Object());
    return m_weaponMgr;
}

SoundMgr* Manager::getSoundMgr() {
    if (!m_soundMgr) {
        m_soundMgr = ResUtil::CreateComponent<SoundMgr>(Object());
        m_soundMgr->Init();
    }
    return m_soundMgr;
}

PluginMgr* Manager::getPluginMgr() {
    if (!m_pluginMgr) {
        m_pluginMgr = ResUtil::CreateComponent<PluginMgr>(Object());
        m_pluginMgr->Init();
    }
    return m_pluginMgr;
}

SocketMgr* Manager::getSocketMgr() {
    if (!m_socket) m_socket = ResUtil::CreateComponent<SocketMgr>(Object());
    return m_socket;
}

UIDataMgr* Manager::getUIDataMgr() {
    if (!m_uiDataMgr) m_uiDataMgr = std::make_unique<UIDataMgr>();
    return m_uiDataMgr.get();
}

// What belongs to the scene

void Manager::SetUI(UIScene* ui) {
    m_sceneDialog = ui;
}

void Manager::SetLogic(SceneLogic* logic) {
    m_sceneLogic = logic;
}

void Manager::SetCamControl(CameraControl* camera) {
    m_camControl = camera;
}

SceneLogic* Manager::GetSceneLogic() const {
    // Only the two battle logics count; with any other logic registered, the result is null.
    if (SceneLogic* turns = GetLogic<Turn2D_SceneLogic>()) return turns;
    return GetLogic<Def2D_SceneLogic>();
}

// Scenes

void Manager::OpenScene(const std::string& sceneName) {
    m_isPause = false;
    // The speed goes back to 1 even if the player chose 2; SetPause(false, ...) brings the chosen
    // speed back.
    Define::m_timeScale = 1;
    if (m_effectMgr) m_effectMgr->Object()->Destroy();
    if (m_npcMgr) m_npcMgr->Object()->Destroy();
    if (m_weaponMgr) m_weaponMgr->Object()->Destroy();
    Scene::Load(sceneName);
}

void Manager::OpenIntroScene() {
    settingData->isAutoBattle = false;  // another player may log in
    Scene::Load("IntroScene");
}

void Manager::SetStageRecord(int index) {
    m_stageRecord = getTableMgr()->stageTable->GetRecord(index);
}

void Manager::OpenStage() {
    // This overload opens the path written in the record, while the one that takes a record
    // chooses between two fixed scenes by stage type.
    if (m_stageRecord) OpenScene(m_stageRecord->path);
}

void Manager::OpenStage(int index) {
    OpenStage(getTableMgr()->stageTable->GetRecord(index));
}

void Manager::OpenStage(const StageRecord* record) {
    // A null record changes nothing: the scene and the remembered stage both stay.
    if (!record) return;
    m_stageRecord = record;
    OpenScene(record->stageType == eSTAGE_TYPE::defence ? "Def2DPlayScene" : "TurnPlayScene");
}

// The name is taken by value because the routine outlives the call; a reference could dangle after
// the first wait.
Routine Manager::LoadingScene(std::string sceneName) {
    auto load = Scene::Load(sceneName);
    co_await Routine::Until([load] { return load->complete; });
}

Routine Manager::LoadingGauge(std::string sceneName) {
    m_loading = ResUtil::Create<UILoading>("UI/UILoading");
    if (m_loading) m_loading->Open();
    auto load = Scene::Load(sceneName);
    while (!load->complete) {
        co_await Routine::FrameEnd();
        // The gauge is tested again after each wait, because it may have been destroyed in
        // between.
        if (m_loading) m_loading->UpdateLogic();
    }
    if (m_loading) m_loading->Object()->Destroy();
}

Routine Manager::LoadingGaugeScene(std::string sceneName) {
    m_isLoading = true;
    m_loading = ResUtil::CreateUI<UILoading>("UI/UILoading");
    if (m_loading) m_loading->Open();
    auto load = Scene::Load(sceneName);
    if (m_loading) m_loading->UpdateLogic();
    co_await Routine::FrameEnd();

    // Both must be finished, the scene and the gauge. If the gauge could not be created or is
    // gone, the scene alone decides.
    while (!load->complete || (m_loading && !m_loading->IsEndLoading())) {
        if (m_loading) {
            // Once the gauge's time has reached 2 and the scene is ready, the rest of the gauge
            // runs at speed 2 to shorten the wait.
            if (m_loading->getTime() >= 2 && load->complete) m_loading->speed = 2;
            m_loading->UpdateLogic();
        }
        co_await Routine::FrameEnd();
    }
    if (m_loading) m_loading->SetProgress(1);
    // One more frame lets the full gauge be seen before it is destroyed.
    co_await Routine::FrameEnd();

    if (m_loading) m_loading->Object()->Destroy();
    // The dialog is read after the load, so that a dialog registered by the new scene is the one
    // that fades. The callback keeps its own copy of the reference, because this routine ends
    // before the 0.8 seconds are over.
    if (Ref<UIFade> fade = m_sceneDialog ? m_sceneDialog->fade : nullptr)
        fade->FadeOut([fade] { fade->Close(); }, 0.8f);
    m_isLoading = false;
}

// Pause

void Manager::SetPause(bool isPause, bool isUseTimeScale) {
    const SaveData_Option* option = SaveData_Option::Instance();
    // Resuming restores the player's speed: with gameSpd 2 the scale goes from 0 to 2. Without
    // saved options it becomes 1.
    Define::m_timeScale = isPause ? 0 : option ? static_cast<float>(option->gameSpd) : 1;
    m_isPause = isPause;
    getNpcMgr()->SetPause(isPause, isUseTimeScale);
}

void Manager::SetBattlePause(bool isPause) {
    // The time scale and m_isPause stay as they are, so isPause() does not report this kind of
    // pause.
    getNpcMgr()->SetPause(isPause, false);
}

// The application

std::string Manager::GetCountryCode() {
    PlatformManager* platform = getPluginMgr()->getPlatform();
    return platform ? platform->GetCountryCode() : std::string();
}

void Manager::Quit() {
    App::Quit();
}
