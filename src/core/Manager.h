#pragma once
#include <memory>
#include <string>
#include <vector>

#include "base/Singleton.h"

class AlarmGroup;
class CameraControl;
class EffectMgr;
class EntityMgr;
class PluginMgr;
class Routine;
class SceneLogic;
class Server;
class SettingData;
class SocketMgr;
class SoundMgr;
class TableMgr;
class UICutSceneDlg;
class UIDataMgr;
class UILoading;
class UIScene;
class WeaponMgr;
enum class eSTAGE_TYPE;
enum class eTUTO_BATTLE_STATE;
enum class eTUTO_OPEN_TYPE;
struct PvpCharInfo;
struct StageRecord;

/// The one object of the game that the engine calls. It owns the managers and hands each frame down to them,
/// and it changes the scenes.
class Manager : public Singleton<Manager> {
public:
    Manager();
    ~Manager() override;

    /// Calls a getter of the manager, as in Ask(&Manager::getUI). Returns null if there is no manager.
    template <class Get>
    static auto Ask(Get get) {
        Manager* manager = Instance();
        return manager ? (manager->*get)() : nullptr;
    }

    // These are created on first use. A scene change destroys the creature, effect and projectile managers.
    TableMgr* getTableMgr();
    Server* getServer();
    EntityMgr* getNpcMgr();
    EffectMgr* getEffectMgr();
    WeaponMgr* getWeaponMgr();
    SoundMgr* getSoundMgr();
    PluginMgr* getPluginMgr();
    SocketMgr* getSocketMgr();
    UIDataMgr* getUIDataMgr();

    // These return what the current scene registered, or null once it is destroyed.
    UIScene* getUI() const { return m_sceneDialog; }
    SceneLogic* getLogic() const { return m_sceneLogic; }
    CameraControl* getCamera() const { return m_camControl; }
    void SetUI(UIScene* ui);
    void SetLogic(SceneLogic* logic);
    void SetCamControl(CameraControl* camera);
    /// These return the same objects as a T, or null if they are of another type.
    template <class T>
    T* GetUI() const {
        return dynamic_cast<T*>(m_sceneDialog.Get());
    }
    template <class T>
    T* GetLogic() const {
        return dynamic_cast<T*>(m_sceneLogic.Get());
    }
    template <class T>
    T* GetCamControl() const {
        return dynamic_cast<T*>(m_camControl.Get());
    }
    /// Returns the registered logic if it is a battle.
    SceneLogic* GetSceneLogic() const;

    const StageRecord* getStageRecord() const { return m_stageRecord; }
    void SetStageRecord(int index);
    void SetStageRecord(const StageRecord* record) { m_stageRecord = record; }
    const std::shared_ptr<PvpCharInfo>& getPvpCharInfo() const { return m_pvpCharInfo; }
    void SetPvpTarget(std::shared_ptr<PvpCharInfo> target) { m_pvpCharInfo = std::move(target); }
    UICutSceneDlg* getCutSceneDlg() const { return m_tutoDlg; }

    // The tutorial (ManagerTutorial.cpp).

    /// Opens the next step's cut scene if it belongs to that screen. Returns whether it did.
    bool CheckTuto(eTUTO_OPEN_TYPE type);
    /// Opens the screen's help pages if the player has not seen them. Always returns false.
    bool CheckLocalTuto(eTUTO_OPEN_TYPE type);
    /// Returns whether the first battle is due. It opens nothing.
    bool OpenTutoBattle() const;
    void Event_Tuto(eTUTO_BATTLE_STATE state);
    bool IsPlayTutorial() const;
    bool getIsProgressTuto() const { return IsPlayTutorial(); }

    // Entering a stage (ManagerStageRules.cpp). A check that fails tells the player why.

    /// The stage's start modes: the account's level, and who may be in the team.
    bool CheckMod(const StageRecord* record);
    bool CheckMod(int32_t index);
    /// Returns whether today's plays of the stage's type are used up.
    bool IsUseCashDia(const StageRecord* record);
    /// Returns whether the inventory has room for the rewards. A stage without rewards is refused silently.
    bool CheckInven_Stage(const StageRecord* record);
    /// Returns whether the inventory has room and the stage before this one is cleared.
    bool CheckStageEnterCondition(const StageRecord* record);
    /// Returns the name of an adventure's difficulty, or an empty text for other types.
    static std::string GetStageType_Str(eSTAGE_TYPE type);
    /// Opens the inventory tab; leaves a battle by turns for it.
    void OpenInven();

    /// Ends a pause, sets the normal speed and clears creatures, effects and projectiles away.
    void OpenScene(const std::string& sceneName);
    void OpenStage();
    void OpenStage(int index);
    void OpenStage(const StageRecord* record);
    void OpenLobbyScene() { OpenScene("LobbyScene"); }
    /// Loads the intro scene without the clean-up that OpenScene does.
    void OpenIntroScene();

    // These routines change the scene over several frames; pass them to StartRoutine.
    Routine LoadingScene(std::string sceneName);
    Routine LoadingGauge(std::string sceneName);
    /// Shows the gauge until it is full, however fast the scene loads, and then uncovers the scene.
    Routine LoadingGaugeScene(std::string sceneName);

    bool isPause() const { return m_isPause; }
    bool isLoading() const { return m_isLoading; }
    /// Stops game time. With `isUseTimeScale`, creature animations stop as well.
    void SetPause(bool isPause, bool isUseTimeScale);
    /// Pauses only the creatures.
    void SetBattlePause(bool isPause);

    /// Loads all tables again after a patch. Records of the old tables stay valid.
    void ReLoadTable();
    std::string GetCountryCode();
    void Quit();

    std::unique_ptr<SettingData> settingData;
    std::unique_ptr<AlarmGroup> alarmGroup;

    void OnCreate() override;
    void OnStart() override;
    unsigned Phases() const override { return kPhaseUpdate | kPhaseLate; }
    void OnUpdate() override;
    void OnLateUpdate() override;

private:
    /// The last tables are the current ones. Earlier ones are kept so that their records stay valid.
    std::vector<std::unique_ptr<TableMgr>> m_tableMgr;
    Ref<Server> m_server;
    Ref<EntityMgr> m_npcMgr;
    Ref<EffectMgr> m_effectMgr;
    Ref<WeaponMgr> m_weaponMgr;
    Ref<SoundMgr> m_soundMgr;
    Ref<PluginMgr> m_pluginMgr;
    Ref<SocketMgr> m_socket;
    std::unique_ptr<UIDataMgr> m_uiDataMgr;
    Ref<UIScene> m_sceneDialog;
    Ref<SceneLogic> m_sceneLogic;
    Ref<UILoading> m_loading;
    const StageRecord* m_stageRecord = nullptr;
    Ref<CameraControl> m_camControl;
    bool m_isPause = false, m_isLoading = false;
    std::shared_ptr<PvpCharInfo> m_pvpCharInfo;
    Ref<UICutSceneDlg> m_tutoDlg;
};
