/*
 * Runs the lobby: it owns the pool of its dialogs and the back stack, and switches between the
 * tabs. A tab change closes all screens, clears the stack and opens one page, with a command to go
 * home beneath it unless it is the home page. Every screen taken from the pool becomes m_topDlg,
 * which is compared with m_curDlg to tell whether the tab's page is still on top. After each
 * update the two bars are moved among the dialogs, so that some screens cover them and others do
 * not.
 */
#include "screens/lobby/UILobbyScene.h"

#include "core/SettingData.h"
#include "startup/platform/AnalyticsBase.h"
#include "state/creature/SaveData_Entity.h"
#include "state/item/SaveData_Inven.h"
#include "state/social/SaveData_Pvp.h"
#include "tables/base/Etc.h"
#include "tables/text/TutoTable.h"
#include "ui/OtherPlayers.h"
#include "ui/Screen.h"
#include "ui/displays/UIShowCustomWealth.h"

namespace {
constexpr int32_t kTextArenaLeader = 1276;
constexpr int32_t kTextLastChampion = 1280;
constexpr int32_t kTextGuildClosed = 1312;
constexpr int kHiddenDialogs = 10;
constexpr float kRankNoticeWait = 0.5f, kRankNoticeSeconds = 3;

const Registered<UILobbyScene> registered;

bool IsChatOn() {
    return EtcInt(kEtcChatOn) == 1;
}
}  // namespace

UILobbyScene* UILobbyScene::Instance() {
    return Manager::Ask(&Manager::GetUI<UILobbyScene>);
}

void UILobbyScene::Widgets(Binder& bind) {
    UIScene::Widgets(bind);
    bind("attachDlg", attachDlg)("naviBar", naviBar)("tabGroup", tabGroup)("topBar", topBar)("btnChat",
                                                                                             btnChat);
    bind.Maybe("wealth_Point", wealth_Point).Maybe("wealth_Heart", wealth_Heart);
    bind.Maybe("customWealth", customWealth)("isShowPoint", isShowPoint)("bgmPath", bgmPath);
}

void UILobbyScene::OnCreate() {
    UIScene::OnCreate();
    tabGroup->clickTab = [this](UITabBtn* tab) { OnClick_Tab(tab); };
    SetImgActive(btnChat, IsChatOn());
    SetBtn(btnChat, OpenPublicChat);
    m_dlgPool = std::make_unique<PoolObjectGroup_UI>(attachDlg);
    m_dlgPool->SetMaxCount(kHiddenDialogs);
    if (!bgmPath.empty()) SoundMgr::Instance()->PlayBgm(bgmPath);
}

void UILobbyScene::OnStart() {
    Manager* manager = Manager::Instance();
    // Has to come first, because opening a tab closes all dialogs and clears the back stack, which
    // would undo what the steps below open.
    OpenTabDlg(kTabHome, true);
    SetCustomWealth(false, 0);
    if (!manager->CheckTuto(eTUTO_OPEN_TYPE::LobbyScene)) {
        manager->settingData->OpenFirstAccess();
        // The exchange clears the flag as it reads it, so the notices are queued once. If the
        // tutorial check returns true, the flag is left for a later start.
        if (std::exchange(manager->settingData->isShowPvpRank, false)) QueueRankNotices();
    }
    manager->settingData->OpenStageDlg();
    AnalyticsBase::Instance()->MoveHomeScene();
}

// Queues a pause of half a second and a banner of three seconds for each name. With both names set
// that makes four commands, and an empty name adds none.
void UILobbyScene::QueueRankNotices() {
    auto announce = [this](int32_t text, const std::string& name) {
        if (name.empty()) return;
        popup->getCommand().Add(std::make_shared<Command_TimeCheck>(kRankNoticeWait));
        popup->getCommand().Add(std::make_shared<Command_OpenNotifyTopDlg>(
            Format(GetText(text), OtherPlayers::Name(name)), kRankNoticeSeconds));
    };
    announce(kTextArenaLeader, SaveData_Pvp::Instance()->userName_1);
    announce(kTextLastChampion, SaveData_Pvp::Instance()->userName_1_old);
}

void UILobbyScene::UpdateLogic() {
    UIScene::UpdateLogic();
    popup->EscapeUpdate();
    m_dlgPool->UpdateLogic();
    m_command.UpdateLogic();
    // The pool has updated it already, so the current page is updated twice in a frame.
    if (UIDialog::IsOpen(m_curDlg)) m_curDlg->UpdateLogic();
}

void UILobbyScene::LateUpdateLogic() {
    SortBar(*naviBar, UIDialog::eLOBBY_BARS::both);
    SortBar(*topBar, UIDialog::eLOBBY_BARS::top);
}

/// Puts the bar right above the last screen that leaves room for it, so that all later screens cover it.
void UILobbyScene::SortBar(SceneObject& bar, UIDialog::eLOBBY_BARS least) {
    int place = 0;
    for (const PoolObject<UIDialog>& entry : m_dlgPool->getActiveList()) {
        // Screens that are closed or ask for fewer bars than this one do not count, so the bar may
        // lie beneath them.
        if (!UIDialog::IsOpen(entry.model) || entry.model->lobbyBars < least) continue;
        int index = entry.model->Object()->SiblingIndex();
        // Taking the bar out moves everything behind it down by one. With the bar at 5, a screen
        // at 2 gives place 3, while a screen at 7 gives 7, because that screen slides to 6. The
        // largest place wins.
        place = std::max(place, index < bar.SiblingIndex() ? index + 1 : index);
    }
    // Both bars want the same place above a tab page; either order will do.
    SceneObject* other = &bar == topBar ? naviBar : topBar;
    // If both bars want place 3 and sit at 3 and 4, they stay. Without this test each would push
    // the other out of place again in every frame.
    bool isBehindOther = other->SiblingIndex() == place && bar.SiblingIndex() == place + 1;
    if (bar.SiblingIndex() != place && !isBehindOther) bar.SetSiblingIndex(place);
}

// Screens

UIDialog* UILobbyScene::TakeDlg(const std::string& path) {
    UIDialog* dialog = path.empty() ? nullptr : m_dlgPool->Get(path);
    if (dialog) m_topDlg = dialog;
    return dialog;
}

UIDialog* UILobbyScene::OpenDlg(const std::string& path) {
    UIDialog* dialog = TakeDlg(path);
    if (dialog) dialog->Open();
    return dialog;
}

void UILobbyScene::CloseAllDlg() {
    auto dialogs = m_dlgPool->getActiveList();  // closing one may open others, which stay
    for (const PoolObject<UIDialog>& entry : dialogs)
        if (UIDialog::IsOpen(entry.model) && !entry.model->IsClosing()) entry.model->Close();
}

// The back stack

bool UILobbyScene::OnBackKey() {
    std::shared_ptr<Command> top = m_command.getTop();
    if (!top) {
        // A screen that lies over the open home page has left no command behind.
        UIDialog* last = nullptr;
        for (const PoolObject<UIDialog>& entry : m_dlgPool->getActiveList())
            if (UIDialog::IsOpen(entry.model) && !entry.IsFrom(DlgPath::kHome)) last = entry.model;
        // A screen that is already closing is not closed a second time, but the key still counts
        // as handled.
        if (last && !last->IsClosing()) last->OnClick_Close();
        return last;
    }
    // The command is taken off while the screens close and then put back, so that anything they
    // push lands beneath it and GoBack runs the command that was on top when the key was pressed.
    m_command.RemovePop();
    CloseAllDlg();  // closing may push commands
    m_command.Add(top);
    GoBack();
    return true;
}

void UILobbyScene::SetHomeClosed(bool isClosed) {
    // Removed first in either case, so that repeated calls never leave the home command on the
    // stack twice.
    m_command.Remove(m_homeCommand);
    if (isClosed) m_command.AddBottom(m_homeCommand);
}

// The bars

bool UILobbyScene::IsTabOnTop(int index) const {
    const UIDialog *page = m_curDlg, *top = m_topDlg;
    // Compares the classes and not the pointers, so another instance of the page's class counts as
    // the page itself.
    return index == m_index && UIDialog::IsOpen(page) && !page->IsClosing() && top &&
           typeid(*page) == typeid(*top);
}

// Does nothing more than refresh the point display if the tab's page is already on top. Otherwise
// all screens go and the back stack starts afresh.
void UILobbyScene::OpenTabDlg(int index, bool selectTab) {
    ShowWealth_point(isShowPoint);
    if (IsTabOnTop(index)) return;
    m_index = index;
    if (selectTab) tabGroup->SetSelect(index, false);
    CloseAllDlg();
    // Cleared after the closing, since dialogs may push commands while they close.
    m_command.Clear();
    if (index == kTabHome) return OpenPage(DlgPath::kHome);

    // Lies beneath whatever the tab opens, so going back from there leads home.
    m_command.Add(std::make_shared<Command_UIHomeDlg>());
    switch (index) {
        case kTabContact:
            return OpenWebView();
        case kTabPost:
            return OpenPage(DlgPath::kPost);
        case kTabQuest:
            return OpenPage(DlgPath::kQuest);
        case kTabInven:
            return OpenPage(DlgPath::kInven);
        case kTabGuild:
            if (EtcInt(kEtcGuildOn) != 0) return OnClickGuild();
            popup->OpenMsg_Ok(GetText(kTextGuildClosed));
            // The index already stands for the guild tab here, so the home tab does not count as
            // open and is built up again, with its button selected.
            return OpenTabDlg(kTabHome, true);
        default:
            Log::Error("[UICommonMenu] GetPath() => none index");
    }
}

/// A page that was closed a moment ago has not gone back to the pool yet, which would make a second one.
void UILobbyScene::OpenPage(const std::string& path) {
    UIDialog* page = GetOpenedDlg(path);
    m_curDlg = m_topDlg = page ? page : TakeDlg(path);
    if (m_curDlg) m_curDlg->Open();
}

void UILobbyScene::OnClick_Tab(UITabBtn* tab) {
    OpenTabDlg(tab->index, false);
    SetNotify(tab->index);
    SoundMgr::Instance()->Play("Sound/fx/pop_up_slide");
}

// On the post tab only the inventory is notified and on the quest tab only the creature data.
// Every other tab notifies both.
void UILobbyScene::SetNotify(int index) {
    if (index != kTabPost) SaveData_Entity::Instance()->SetNotify(true);
    if (index != kTabQuest) SaveData_Inven::Instance()->SetNotify(true);
}

void UILobbyScene::SetActiveNaviBar(bool active) {
    SetImgActive(naviBar, active);
}

void UILobbyScene::SetActiveTopMenu(bool active) {
    SetImgActive(topBar, active);
    // The chat button follows the top bar, but stays hidden while chat is switched off in the
    // settings table.
    SetImgActive(btnChat, active && IsChatOn());
}

void UILobbyScene::ShowWealth_point(bool show) {
    SetImgActive(wealth_Point, show);
}

void UILobbyScene::SetCustomWealth(bool active, int32_t itemIdx) {
    if (!customWealth) return;
    // Needs a positive item index: a call with true and 0 closes the custom display and shows the
    // hearts. The two are never shown together. Without the custom widget the method returns early
    // and leaves the hearts as they are.
    bool show = active && itemIdx > 0;
    show ? customWealth->Open(itemIdx) : customWealth->Close();
    SetImgActive(wealth_Heart, !show);
}
