/*
 * Implements the commands that open lobby screens and popups later, from the back stack or from
 * the popup manager's queue. Most wrap an opener that returns the dialog, or null if there is
 * none. The scene is looked up when a command runs, not when it is made, so a command may outlive
 * the lobby.
 */
#include "screens/lobby/LobbyCommands.h"

#include "core/GameText.h"
#include "core/commands/BasicCommands.h"
#include "screens/lobby/UILobbyScene.h"
#include "tables/TableMgr.h"
#include "tables/base/RewardData.h"
#include "tables/item/RewardGroupTable.h"
#include "tables/shop/ShopTabTable.h"
#include "ui/base/UIPopup.h"
#include "ui/dialogs/UINotifyTopDlg.h"

namespace {
/// Goes back from a screen that opened by itself over another one: that one stays if it is still open.
void StayOrGoBack() {
    // With some dialog still open nothing happens. Otherwise the lobby's next command runs, so
    // that the player does not end up on an empty lobby.
    UILobbyScene* lobby = UILobbyScene::Instance();
    if (!lobby->getDlgPool()->FindOpen<UIDialog>()) lobby->getCommand().Execute();
}

UIDialog* OpenStampBoard(UILobbyScene& lobby) {
    // After a battle the back stack belongs to the stage's screens below.
    if (lobby.getCommand().getTop()) lobby.getCommand().Add(std::make_shared<Command_Callback>(StayOrGoBack));
    return lobby.OpenItemShop(eSHOP_TAB::normal, eSHOP_TAB_SUB::stamp);
}
}  // namespace

UIDialog* Command_Reopen::Open(UIPopup&) {
    UILobbyScene* lobby = UILobbyScene::Instance();
    return lobby ? m_open(*lobby) : nullptr;
}

Command_OpenDlg_Lobby_pe::Command_OpenDlg_Lobby_pe(std::string path)
    : Command_Reopen([path](UILobbyScene& lobby) { return lobby.OpenDlg(path); }) {}

std::shared_ptr<Command> Reopen(const std::string& path) {
    return std::make_shared<Command_OpenDlg_Lobby_pe>(path);
}

void Command_UIHomeDlg::Execute() {
    if (UILobbyScene* lobby = UILobbyScene::Instance()) lobby->OpenTabDlg(UILobbyScene::kTabHome, true);
    // Set even without a lobby, so that the command cannot block its queue.
    m_isFinished = true;
}

void Command_OpenWebView::Execute() {
    if (UILobbyScene* lobby = UILobbyScene::Instance()) lobby->OpenWebView();
}

Command_OpenStampDlg::Command_OpenStampDlg() : Command_Reopen(OpenStampBoard) {}

UIDialog* Command_OpenNotifyTopDlg::Open(UIPopup& popup) {
    auto* banner = popup.GetDlg<UINotifyTopDlg>(UINotifyTopDlg::kPath);
    if (banner) banner->Open(m_text, m_seconds);
    return banner;
}

// Does nothing for a null reward or without a popup manager. A plain reward is queued and waits
// its turn, while a reward group is resolved through its table and shown at once. An unknown group
// shows nothing.
void Command_UIDetailDlg::OpenDlg(const RewardData* reward) {
    UIPopup* popup = UIPopup::Instance();
    if (!reward || !popup) return;
    if (reward->rewardKind != eASSET_KIND::reward)
        return popup->getCommand().Add(std::make_shared<Command_UIDetailDlg>(*reward));
    const RewardGroupRecord* group = TableMgr::Instance()->rewardGroupTable->GetRecord(reward->rewardValue);
    if (!group) return;
    std::vector<RewardData> lines;
    for (const RewardData* line : group->GetRewardList()) lines.push_back(*line);
    popup->OpenRewardListDlg(lines, GetText(kTextReceived));
}

// Keeps its own copy, because the caller's reward may be gone by the time the queue gets here.
Command_UIDetailDlg::Command_UIDetailDlg(const RewardData& reward)
    : m_reward(std::make_shared<RewardData>(reward)) {}

UIDialog* Command_UIDetailDlg::Open(UIPopup& popup) {
    return popup.OpenDetailDlg(*m_reward);
}
