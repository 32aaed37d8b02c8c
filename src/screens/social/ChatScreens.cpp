/*
 * Logs the calls meant for the chat window and leaves their lines unused. The news that the guild
 * is gone does reach the player, as a message in the lobby's popup.
 */
#include "screens/social/ChatScreens.h"

#include "core/GameText.h"
#include "core/Manager.h"
#include "engine/core/Log.h"
#include "screens/lobby/UILobbyScene.h"
#include "ui/base/UIPopup.h"

namespace {
constexpr int32_t kTextGuildGone = 1021045;

// Runs when the message is answered, so it looks the lobby up again instead of keeping a pointer.
void OpenHome() {
    if (UILobbyScene* lobby = UILobbyScene::Instance()) lobby->OpenTabDlg(UILobbyScene::kTabHome, true);
}
}  // namespace

void ChatScreens::AddChat(const std::shared_ptr<ChatData>&) {
    Log::Missing("UIChatDlg::AddChat");
}

void ChatScreens::ShowGuildHistory(const SaveList<ChatData>&) {
    Log::Missing(
        "UIChatDlg::ResetData, UIChatMain::ClearGuildChat, UIChatDlg::AddChat, UIChatMain::ResetScroll");
}

void ChatScreens::NotifyGuildGone() {
    Log::Missing("UIChatDlg::Close");
    const auto* lobby = Manager::Instance()->GetUI<UILobbyScene>();
    // Without a lobby or its popup no message is shown.
    if (lobby && lobby->popup) lobby->popup->OpenMsg_Ok(GetText(kTextGuildGone), OpenHome);
}
