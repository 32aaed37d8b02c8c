/*
 * Fills a list with the macros of one type and hands the text of the clicked one to the chat's
 * input. Each cell keeps a pointer to its table record, which the click handler reads back to find
 * the text. The dialog has to be opened with a chat window before a click can deliver anything.
 */
#include "screens/social/chat/UIMacroPopupDlg.h"

#include "engine/anim/Skeleton.h"
#include "screens/social/chat/UIChatDlg.h"
#include "screens/social/chat/UIChatMain.h"
#include "tables/text/ChatMacroTable.h"
#include "ui/Screen.h"

namespace {
const Registered<UIMacroPopupDlg> registeredPopup;
const Registered<UIChatMacroSlot> registeredSlot;

const std::vector<const ChatMacroRecord*>& GetMacros(eCHAT_MACRO_TYPE type) {
    return TableMgr::Instance()->chatMacroTable->GetRecordList(type);
}
}  // namespace

// UIChatMacroSlot

void UIChatMacroSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    // Both widgets are optional, so one class serves templates with a phrase, an emoticon or both.
    bind.Maybe("textMacro", textMacro).Maybe("emoticon", emoticon);
}

// The record must not be null: it is read at once, and the cell keeps the pointer without owning
// it.
void UIChatMacroSlot::Open(const ChatMacroRecord* record) {
    UISlot::Open();
    m_record = record;
    SetText(textMacro, record->getDest());
    if (emoticon) emoticon->Play(record->path, false);
}

void UIChatMacroSlot::OpenSample() {
    // The template tells the type here: a cell with an emoticon widget takes its sample from the
    // icons.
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
    // An unset chat window marks the first call, so this test has to come before the assignment
    // below it.
    if (!m_chatDlg)
        m_slotList = {nullptr, attachSlot, slotPath, [this](UIChatMacroSlot* slot) { OnClickSlot(slot); }};
    m_chatDlg = chatDlg;
    m_slotList.Fill(GetMacros(type));
}

void UIMacroPopupDlg::OnClickSlot(UIChatMacroSlot* slot) {
    const ChatMacroRecord* macro = slot->getMacroRecord();
    // The text only goes into the input; nothing is sent from here. The popup closes whether or
    // not there was a macro to deliver.
    if (macro && m_chatDlg) m_chatDlg->getChatMain().SetInputText(macro->getDest());
    Close();
}
