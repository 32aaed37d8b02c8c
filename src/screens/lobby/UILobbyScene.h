#pragma once
#include "base/AssetKind.h"
#include "base/Result.h"
#include "screens/lobby/DlgPath.h"
#include "screens/lobby/LobbyCommands.h"
#include "ui/base/PoolObjectGroup_UI.h"
#include "ui/base/UIScene.h"

class UIRetryTabGroup;
class UIShowCustomWealth;
class UITabBtn;
enum class eITEM_TYPE;
enum class eQUICK_MENU;
enum class eSHOP_TAB;
enum class eSHOP_TAB_SUB;
struct EventPvpRecord;
struct StageRecord;

/// The root of the lobby. It owns the tab bar, the top bar, the pool of lobby screens and the back stack.
/// The gates and shortcuts to the game's features are in UILobbySceneRoutes.cpp.
class UILobbyScene : public UIScene {
public:
    using Action = std::function<void()>;
    enum { kTabHome, kTabContact, kTabPost, kTabQuest, kTabInven, kTabGuild };

    /// Returns null outside the lobby.
    static UILobbyScene* Instance();

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void OnStart() override;
    void UpdateLogic() override;
    void LateUpdateLogic() override;

    // Screens. Each of these returns null if the template is missing.

    UIDialog* OpenDlg(const std::string& path);
    /// Opens the T of `T::kPath` with its `Open(args...)`.
    template <class T, class... Args>
    T* OpenDlg(const Args&... args) {
        T* dialog = GetDlg<T>(T::kPath);
        if (dialog) dialog->Open(args...);
        return dialog;
    }
    /// Takes the screen from the pool without opening it. It becomes the top dialog all the same.
    template <class T>
    T* GetDlg(const std::string& path) {
        return PoolObjectGroup_UI::As<T>(TakeDlg(path));
    }
    UIDialog* TakeDlg(const std::string& path);
    template <class T>
    T* GetOpenDlg() const {
        return m_dlgPool->FindActive<T>();
    }
    UIDialog* GetOpenedDlg(const std::string& path) const { return m_dlgPool->FindActive(path); }
    bool isOpen(const std::string& path) const { return GetOpenedDlg(path); }
    using UIScene::isOpen;
    /// Closes the screens, without what cancelling them would do.
    void CloseAllDlg();
    PoolObjectGroup_UI* getDlgPool() const { return m_dlgPool.get(); }

    // The back stack.

    StackCommand& getCommand() { return m_command; }
    void PushReopen(const std::string& path) { m_command.Add(Reopen(path)); }
    template <class T, class... Args>
    void PushReopen(const Args&... args) {
        m_command.Add(Reopen<T>(args...));
    }
    /// Runs the top command in the next frame.
    void GoBack() { m_command.Pop(true); }
    /// Closes all screens and goes back. Returns false if there is nowhere to go.
    bool OnBackKey();
    /// The home page lies below all other screens, so its command is the stack's last one while it is closed.
    void SetHomeClosed(bool isClosed);

    // The bars.

    void OpenTabDlg(int index, bool selectTab);
    void OnClick_Tab(UITabBtn* tab);
    /// Makes the red dots of creatures and items look at the state again.
    void SetNotify(int index);
    void SetActiveNaviBar(bool active);
    void SetActiveTopMenu(bool active);
    void ShowWealth_point(bool show);
    /// Shows how many of that item the player has, in the place of the hearts.
    void SetCustomWealth(bool active, int32_t itemIdx);

    // Gates. One that refuses says why in a message box and opens nothing.

    /// `exp` is an account's total experience.
    bool IsCheckLevel(int32_t exp);
    /// `leave` runs before the arena opens, and closes what the player comes from.
    UIDialog* OpenPvpDlg(const Action& leave = {});
    bool OpenTowerPvpDlg();
    bool OpenEventPvpDlg();
    /// `fadeInAction` runs once the screen is covered and the island's entry is open.
    void OpenCragmere(Action fadeInAction = {});
    /// `action` runs once the nest is open.
    void OpenNestStageDlg(Action action = {});
    /// The level at which the nest opens; -1 if the game has no nest stage.
    static int32_t GetNestLevel();
    static bool IsEnable_Shop();
    UIDialog* OpenZeroShop();
    void OnClickGuild();
    void OnResult(eRESULT result);

    // Shortcuts.

    /// Opens a screen of draws. After a login the server first tells how far the guaranteed rewards are.
    /// `leave` runs before the screen opens, and closes what the player comes from.
    void OpenGacha(const std::string& path = DlgPath::kGacha, const Action& leave = {});
    /// Always shows the first kind of draw.
    void OpenGachaDlgTab(int gachaType, int tabIdx, int leftIdx, const Action& leave = {});
    void OnResult_Gacha(eRESULT result);
    void OpenChatDlg();
    static void OpenPublicChat();
    /// Opens the platform's contact page, and the home tab after it.
    void OpenWebView();
    /// Follows a banner or a notice. `leave` closes what shows it, and runs only if a screen opens.
    void ClickBanner(eQUICK_MENU quick, const std::string& url, int32_t value, const Action& leave);
    /// Pushes the screens that lead to the stage onto the back stack.
    void AddStageDlgCommand(const StageRecord* stage);

    // Screens that take arguments and are opened from many places.

    UIDialog* OpenItemShop(eSHOP_TAB tab, eSHOP_TAB_SUB subTab = {});
    /// The older shop, which has the payback offers and the time boxes.
    UIDialog* OpenOldItemShop(eSHOP_TAB tab, eSHOP_TAB_SUB subTab = {});
    UIDialog* OpenEventArena(const EventPvpRecord* record);
    /// An island stage has a ready dialog of its own.
    UIDialog* OpenStageReadyDlg(const StageRecord* stage);

    // Only gold and hearts can be topped up. For other currencies there is no action and nothing opens.

    Action GetChargeEvent(eASSET_KIND kind);
    Action GetChargeEvent(eITEM_TYPE type);
    void OpenChargeDlg(eASSET_KIND kind);
    void OpenChargeDlg(eITEM_TYPE type);
    void OpenChargeGold();
    void OpenChargeHeart();

    bool isShowPoint = true;  ///< a tab page opens with the points shown
    std::string bgmPath = "sound/bgm/lobby";
    Ref<SceneObject> attachDlg, naviBar, topBar, wealth_Point, wealth_Heart;
    Ref<UIRetryTabGroup> tabGroup;
    Ref<Button> btnChat;
    Ref<UIShowCustomWealth> customWealth;

private:
    bool IsTabOnTop(int index) const;
    void OpenPage(const std::string& path);
    void QueueRankNotices();
    void SortBar(SceneObject& bar, UIDialog::eLOBBY_BARS least);
    bool CheckAccountLevel(int32_t level);
    bool CheckOpen(bool isOn);

    Ref<UIDialog> m_curDlg;  ///< the page of the current tab
    Ref<UIDialog> m_topDlg;  ///< the screen that was last taken from the pool
    StackCommand m_command;
    std::shared_ptr<Command> m_homeCommand = Reopen(DlgPath::kHome);
    std::unique_ptr<PoolObjectGroup_UI> m_dlgPool;
    int m_index = kTabHome;
};
