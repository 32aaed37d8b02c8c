/*
 * Fills a list with the open events and passes the chosen one on to the dialog of its stages. A
 * row is chosen by a second press or by the button, and both end in `OnClick_Enter`. The selection
 * in the list is the only state that links them.
 */
#include "screens/stage/lists/UIEventStageSelectDlg.h"

#include "screens/stage/lists/EventStages.h"
#include "screens/stage/lists/UIEventStageDlg.h"
#include "tables/event/EventTable.h"
#include "ui/Screen.h"

namespace {
const Registered<UIEventStageSlot> registeredRow;
const Registered<UIEventStageSelectDlg> registeredSelect;
}  // namespace

void UIEventStageSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("textName", textName)("textDest", textDest);
}

void UIEventStageSlot::Open(const EventRecord* record) {
    Open();
    // With null the row keeps its former record and texts.
    if (!record) return;
    m_eventRecord = record;
    SetText(textName, record->getName());
    SetText(textDest, record->getDest());
    SetIcon(icon, record->icon);
}

void UIEventStageSlot::OpenSample() {
    Open(EventStages::SampleEvent());
}

void UIEventStageSelectDlg::Widgets(Binder& bind) {
    UILobbyDlg::Widgets(bind);
    bind("list", list)("btnStart", btnEnter);
}

void UIEventStageSelectDlg::OnCreate() {
    UILobbyDlg::OnCreate();
    m_slotList = {list, "UI/Slot/UIEventStageSlot", [this](UIEventStageSlot* row) { OnClick_Slot(row); }};
    SetBtn(btnEnter, [this] { OnClick_Enter(); });
}

void UIEventStageSelectDlg::Open() {
    UILobbyDlg::Open();
    ResetData();
}

void UIEventStageSelectDlg::ResetData() {
    const std::vector<const EventRecord*> events = EventStages::OpenEvents();
    m_slotList.Fill(events);
    // Selects the first row directly. Through `OnClick_Slot`, a row that was still selected would
    // count as pressed twice and be entered at once.
    m_slotList.SetSelect(events.empty() ? nullptr : m_slotList.GetSlot(0));
}

void UIEventStageSelectDlg::OnClick_Slot(UIEventStageSlot* row) {
    if (row == m_slotList.getSelect())
        OnClick_Enter();
    else
        m_slotList.SetSelect(row);
}

void UIEventStageSelectDlg::OnClick_Enter() {
    // With no open events nothing is selected, and the button does nothing.
    if (const UIEventStageSlot* row = m_slotList.getSelect()) LeaveFor<UIEventStageDlg>(row->getRecord());
}
