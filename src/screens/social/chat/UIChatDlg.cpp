#include "screens/social/chat/UIChatDlg.h"

#include "engine/anim/Skeleton.h"
#include "screens/lobby/UILobbyScene.h"
#include "screens/social/FindOpenDlg.h"
#include "screens/social/chat/UIChatMain.h"
#include "state/social/SaveData_Chat.h"
#include "tables/text/ChatMacroTable.h"
#include "ui/Screen.h"

namespace {
const Registered<UIChatDlg> registered;
const Registered<UIMacroPopupDlg> registeredPopup;
const Registered<UIChatMacroSlot> registeredSlot;

const std::vector<const ChatMacroRecord*>& GetMacros(eCHAT_MACRO_TYPE type) {
    return TableMgr::Instance()->chatMacroTable->GetRecordList(type);
}
}  // namespace

// UIChatMacroSlot

void UIChatMacroSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind.Maybe("textMacro", textMacro).Maybe("emoticon", emoticon);
}

void UIChatMacroSlot::Open(const ChatMacroRecord* record) {
    UISlot::Open();
    m_record = record;
    SetText(textMacro, record->getDest());
    if (emoticon) emoticon->Play(record->path, false);
}

void UIChatMacroSlot::OpenSample() {
    const auto& macros = GetMacros(emoticon ? eCHAT_MACRO_TYPE::icon : eCHAT_MACRO_TYPE::text);
    if (!macros.empty()) Open(macros.front());
}

// UIMacroPopupDlg

void UIMacroPopupDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("attachSlot", attachSlot);
}

void UIMacroPopupDlg::Open(const std::string& slotPath, eCHAT_MACRO_TYPE type, UIChatDlg* chatDlg) {
    UIDialog::Open();
    if (!m_chatDlg)
        m_slotList = {nullptr, attachSlot, slotPath, [this](UIChatMacroSlot* slot) { OnClickSlot(slot); }};
    m_chatDlg = chatDlg;
    m_slotList.Fill(GetMacros(type));
}

void UIMacroPopupDlg::OnClickSlot(UIChatMacroSlot* slot) {
    const ChatMacroRecord* macro = slot->getMacroRecord();
    if (macro && m_chatDlg) m_chatDlg->getChatMain().SetInputText(macro->getDest());
    Close();
}

// UIChatDlg

UIChatDlg* UIChatDlg::GetOpen() {
    const UILobbyScene* lobby = UILobbyScene::Instance();
    return lobby && lobby->popup ? FindOpenDlg<UIChatDlg>(*lobby->popup->getDlgPool()) : nullptr;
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
    chatMain->ClearGuildChat();
    chatMain->ClearPublicChat();
    UIDialog::Close();
}

void UIChatDlg::UpdateLogic() {
    chatMain->UpdateLogic();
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
    if (IsBanned()) return;
    const bool wasOpen = popup.isOpen();
    CloseMacros();
    if (!wasOpen) popup.Open(slotPath, type, this);
}

void UIChatDlg::CloseMacros() {
    macroText->Close();
    macroIcon->Close();
}
