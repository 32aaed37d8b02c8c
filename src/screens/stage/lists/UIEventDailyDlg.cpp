/*
 * Draws a tab for each open event and the stages of the selected one. The `Open` overloads turn a
 * type or an event into a tab index, and `ResetData` refills the tabs and presses the one at that
 * index. That press fills in the remaining time and the rows. A stage starts without closing this
 * dialog, so the way back reuses the open one if it can.
 */
#include "screens/stage/lists/UIEventDailyDlg.h"

#include "screens/stage/lists/EventStages.h"
#include "state/stage/SaveData_Stage.h"
#include "tables/event/EventContentTable.h"
#include "tables/event/EventTable.h"
#include "tables/stage/StageTable.h"
#include "ui/Screen.h"

namespace {
const Registered<UIEventDailyTabSlot> registeredTab;
const Registered<UIEventDailyDlg> registered;
}  // namespace

void UIEventDailyTabSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("textTitle", textTitle)("objEvent", objEvent);
}

void UIEventDailyTabSlot::Open(const EventRecord* record) {
    Open();
    if (!record) return;
    m_record = record;
    SetText(textTitle, record->getName());
    // The mark depends on the content record for the event's type, not on the event itself.
    // Without such a record it is hidden.
    const EventContentRecord* bonus = TableMgr::Instance()->eventContentTable->GetRecord(record->type);
    SetImgActive(objEvent, bonus && bonus->m_systemTime.IsEnableSystemTime());
}

void UIEventDailyTabSlot::OpenSample() {
    Open(EventStages::SampleEvent());
}

void UIEventDailyDlg::Widgets(Binder& bind) {
    UIStageListDlg::Widgets(bind);
    bind("tabList", tabList)("textRemainTime", textRemainTime);
}

void UIEventDailyDlg::OnCreate() {
    UIStageListDlg::OnCreate();
    m_tabSlotList = {tabList, "UI/Slot/UIEventDailyTabSlot",
                     [this](UIEventDailyTabSlot* tab) { OnClick_Tab(tab); }};
}

void UIEventDailyDlg::Open(int tabIdx) {
    UIStageListDlg::Open();
    m_initTabIdx = std::max(0, tabIdx);
    ResetData();
}

void UIEventDailyDlg::Open(eSTAGE_TYPE type) {
    const std::vector<const EventRecord*> events = EventStages::OpenEvents();
    // A type that is not found gives the number of events as the index: with 3 open events it is
    // 3, which `ResetData` replaces with 0.
    Open(static_cast<int>(std::ranges::find(events, type, &EventRecord::type) - events.begin()));
}

void UIEventDailyDlg::Open(const EventRecord* event) {
    const std::vector<const EventRecord*> events = EventStages::OpenEvents();
    // Compares addresses, so the event must be the table's own record. Null or a closed event ends
    // up on the first tab.
    Open(static_cast<int>(std::ranges::find(events, event) - events.begin()));
}

void UIEventDailyDlg::ResetData() {
    const std::vector<const EventRecord*> events = EventStages::OpenEvents();
    const int count = static_cast<int>(events.size());
    // `OnClick_Tab` ignores the selected tab. Without this reset, a tab that is still selected
    // after the refill would leave the old rows standing.
    m_tabSlotList.SetSelect(nullptr);
    m_tabSlotList.Fill(events);
    if (count > 0) return OnClick_Tab(m_tabSlotList.GetSlot(m_initTabIdx < count ? m_initTabIdx : 0));
    // Without open events no tab gets pressed, so the time and the rows of the last event are
    // cleared here.
    SetText(textRemainTime, "");
    FillRows({}, EventStages::IsLocked);
}

void UIEventDailyDlg::ResetSlotList(const EventRecord& event) {
    FillRows(EventStages::StagesOf(event), EventStages::IsLocked);
    // Has to follow `FillRows`, which hides the count.
    if (const StageRecord* last = EventStages::LastStageOf(event)) ShowPlaysLeft(PlaysLeft::WithEvent(*last));
}

void UIEventDailyDlg::OnClick_Tab(UIEventDailyTabSlot* tab) {
    // A press on the current tab changes nothing, so the row selected in it stays selected.
    if (!tab || tab == m_tabSlotList.getSelect()) return;
    m_tabSlotList.SetSelect(tab);
    SetText(textRemainTime, tab->getRecord()->systemTime.GetOpenTime());
    ResetSlotList(*tab->getRecord());
}

std::shared_ptr<Command> UIEventDailyDlg::ReopenCommand() {
    const UIEventDailyTabSlot* tab = m_tabSlotList.getSelect();
    // The command holds the event rather than the tab or its index, because the open events may
    // have changed by the time the player comes back.
    const EventRecord* event = tab ? tab->getRecord() : nullptr;
    return std::make_shared<Command_Reopen>([event](UILobbyScene& lobby) {
        auto* dialog = lobby.GetOpenDlg<UIEventDailyDlg>();  // the pool would put a second one over it
        if (!dialog) return lobby.OpenDlg<UIEventDailyDlg>(event);
        dialog->Open(event);
        return dialog;
    });
}

void UIEventDailyDlg::StartStage(const StageRecord& stage) {
    // `LeaveForStage` would close this dialog, so its steps are repeated here without that. The
    // way back is added only once the ready dialog has opened.
    UILobbyScene* lobby = UILobbyScene::Instance();
    if (Manager::Instance()->CheckMod(&stage) && lobby->OpenStageReadyDlg(&stage))
        lobby->getCommand().Add(ReopenCommand());
}
