/*
 * Passes chat events on to the chat window, which is looked up anew for each call and may be
 * absent.
 */
#include "screens/social/chat/ChatScreens.h"

#include "screens/lobby/UILobbyScene.h"
#include "screens/social/chat/UIChatDlg.h"
#include "screens/social/chat/UIChatMain.h"
#include "screens/social/guild/GuildMessages.h"

namespace {
constexpr int32_t kTextGuildGone = 1021045;
}  // namespace

void ChatScreens::AddChat(const std::shared_ptr<ChatData>& line) {
    if (UIChatDlg* window = UIChatDlg::GetOpen()) window->AddChat(line);
}

void ChatScreens::ShowGuildHistory(const SaveList<ChatData>& lines) {
    UIChatDlg* window = UIChatDlg::GetOpen();
    if (!window) return;
    window->ResetData();
    UIChatMain& chat = window->getChatMain();
    // Old guild rows go first, or lines already shown would appear twice. AddChat then takes only
    // lines whose type matches the selected channel.
    chat.ClearGuildChat();
    for (const std::shared_ptr<ChatData>& line : lines) window->AddChat(line);
    chat.ResetScroll(chat.getGuildScroll());
}

void ChatScreens::NotifyGuildGone() {
    if (UIChatDlg* window = UIChatDlg::GetOpen()) window->Close();
    const UILobbyScene* lobby = UILobbyScene::Instance();
    // The message needs the lobby's popup; without it the player is not told.
    if (lobby && lobby->popup) GuildMessages::TellAndGoHome(kTextGuildGone);
}
