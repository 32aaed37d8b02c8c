/*
 * Wraps the chat's body in a window and adds two popups, one for phrases and one for emoticons.
 * Lines, updates and clearing are passed on to the body. The popups share ToggleMacros, which
 * keeps at most one of them open.
 */
#include "screens/social/chat/UIChatDlg.h"

#include "engine/anim/Skeleton.h"
#include "screens/lobby/UILobbyScene.h"
#include "screens/social/chat/UIChatMain.h"
#include "screens/social/chat/UIMacroPopupDlg.h"
#include "state/social/SaveData_Chat.h"
#include "tables/base/Etc.h"
#include "tables/text/ChatMacroTable.h"
#include "ui/Screen.h"

namespace {
const Registered<UIChatDlg> registered;
}  // namespace

UIChatDlg* UIChatDlg::GetOpen() {
    const UILobbyScene* lobby = UILobbyScene::Instance();
    // The window is searched for in the lobby popup's pool, so it counts as closed while either is
    // missing.
    return lobby && lobby->popup ? lobby->popup->getDlgPool()->FindOpen<UIChatDlg>() : nullptr;
}

void UIChatDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("chatMain", chatMain)("btnMacroText", btnMacroText)("btnMacroIcon", btnMacroIcon);
    bind("macroText", macroText)("macroIcon", macroIcon)("imgMacroIconSelect", imgMacroIconSelect);
}

void UIChatDlg::OnCreate() {
    UIDialog::OnCreate();
    SetBtn(btnMacroText,
           [this] { ToggleMacros(*macroText, "UI/Slot/UIChatMacroSlot_Text", eCHAT_MACRO_TYPE::text); });
    SetBtn(btnMacroIcon,
           [this] { ToggleMacros(*macroIcon, "UI/Slot/UIChatMacroSlot_Icon", eCHAT_MACRO_TYPE::icon); });
}

void UIChatDlg::Open() {
    UIDialog::Open();
    CloseMacros();
    SetImgActive(btnMacroIcon, EtcInt(kEtcChatEmoticonsOn) == 1);
    chatMain->Open();
}

void UIChatDlg::Close() {
    // The rows of both channels are dropped here; opening the body selects a channel and fills it
    // again.
    chatMain->ClearGuildChat();
    chatMain->ClearPublicChat();
    UIDialog::Close();
}

void UIChatDlg::UpdateLogic() {
    chatMain->UpdateLogic();
    // Read on each update, so the mark follows the popup however it was closed.
    SetImgActive(imgMacroIconSelect, macroIcon->isOpen());
}

void UIChatDlg::AddChat(const std::shared_ptr<ChatData>& line) {
    chatMain->AddChat(line);
}

UIChatMain& UIChatDlg::getChatMain() const {
    return *chatMain;
}

bool UIChatDlg::IsBanned() {
    return SaveData_Chat::Instance()->IsBanned();
}

void UIChatDlg::ToggleMacros(UIMacroPopupDlg& popup, const char* slotPath, eCHAT_MACRO_TYPE type) {
    // A banned player can neither open nor close a popup with its button.
    if (IsBanned()) return;
    // Has to be read before CloseMacros, which would make it false each time, and a second press
    // would then open the popup again instead of closing it.
    const bool wasOpen = popup.isOpen();
    CloseMacros();
    if (!wasOpen) popup.Open(slotPath, type, this);
}

void UIChatDlg::CloseMacros() {
    macroText->Close();
    macroIcon->Close();
}
