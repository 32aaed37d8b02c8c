#include "screens/stage/lists/UIEventDailyDlg.h"

#include "state/stage/SaveData_Stage.h"
#include "tables/event/EventContentTable.h"
#include "tables/event/EventTable.h"
#include "tables/stage/StageTable.h"
#include "ui/Screen.h"

namespace {
const Registered<UIEventDailyTabSlot> registeredTab;
const Registered<UIEventDailyDlg> registered;
const Registered<UIEventStageSlot> registeredRow;
const Registered<UIEventStageSelectDlg> registeredSelect;
const Registered<UIEventStageDlg> registeredStages;

/// In the order in which they are shown.
std::vector<const EventRecord*> OpenEvents() {
    std::vector<const EventRecord*> events = TableMgr::Instance()->eventTable->GetOpenEventList();
    std::ranges::stable_sort(events, {}, &EventRecord::sortIdx);
    return events;
}

const EventRecord* SampleEvent() {
    return TableMgr::Instance()->eventTable->getRecordList().front();
}

std::vector<const StageRecord*> StagesOf(const EventRecord& event) {
    return TableMgr::Instance()->stageTable->GetRecords(event.stageIdxList);
}

/// The stage whose limit stands for the event; null if the table lacks it.
const StageRecord* LastStageOf(const EventRecord& event) {
    if (event.stageIdxList.empty()) return nullptr;
    return TableMgr::Instance()->stageTable->GetRecord(event.stageIdxList.back());
}

bool IsLocked(const StageRecord& stage) {
    return !SaveData_Stage::Instance()->IsClearStage(stage.condition);
}
}  // namespace

// All events on one screen

void UIEventDailyTabSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("textTitle", textTitle)("objEvent", objEvent);
}

void UIEventDailyTabSlot::Open(const EventRecord* record) {
    Open();
    if (!record) return;
    m_record = record;
    SetText(textTitle, record->getName());
    const EventContentRecord* bonus = TableMgr::Instance()->eventContentTable->GetRecord(record->type);
    SetImgActive(objEvent, bonus && bonus->m_systemTime.IsEnableSystemTime());
}

void UIEventDailyTabSlot::OpenSample() {
    Open(SampleEvent());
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
    const std::vector<const EventRecord*> events = OpenEvents();
    Open(static_cast<int>(std::ranges::find(events, type, &EventRecord::type) - events.begin()));
}

void UIEventDailyDlg::ResetData() {
    const std::vector<const EventRecord*> events = OpenEvents();
    const int count = static_cast<int>(events.size());
    m_tabSlotList.SetSelect(nullptr);
    m_tabSlotList.Fill(events);
    if (count > 0) return OnClick_Tab(m_tabSlotList.GetSlot(m_initTabIdx < count ? m_initTabIdx : 0));
    SetText(textRemainTime, "");
    FillRows({}, IsLocked);
}

void UIEventDailyDlg::ResetSlotList(const EventRecord& event) {
    FillRows(StagesOf(event), IsLocked);
    if (const StageRecord* last = LastStageOf(event)) ShowPlaysLeft(PlaysLeft::WithEvent(*last));
}

void UIEventDailyDlg::OnClick_Tab(UIEventDailyTabSlot* tab) {
    if (!tab || tab == m_tabSlotList.getSelect()) return;
    m_tabSlotList.SetSelect(tab);
    SetText(textRemainTime, tab->getRecord()->systemTime.GetOpenTime());
    ResetSlotList(*tab->getRecord());
}

std::shared_ptr<Command> UIEventDailyDlg::ReopenCommand() {
    return std::make_shared<Command_Reopen>([tab = m_tabSlotList.getSelectIdx()](UILobbyScene& lobby) {
        auto* dialog = lobby.GetOpenDlg<UIEventDailyDlg>();  // the pool would put a second one over it
        if (!dialog) return lobby.OpenDlg<UIEventDailyDlg>(tab);
        dialog->Open(tab);
        return dialog;
    });
}

void UIEventDailyDlg::StartStage(const StageRecord& stage) {
    UILobbyScene* lobby = UILobbyScene::Instance();
    if (Manager::Instance()->CheckMod(&stage) && lobby->OpenStageReadyDlg(&stage))
        lobby->getCommand().Add(ReopenCommand());
}

// The list of events

void UIEventStageSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("textName", textName)("textDest", textDest);
}

void UIEventStageSlot::Open(const EventRecord* record) {
    Open();
    if (!record) return;
    m_eventRecord = record;
    SetText(textName, record->getName());
    SetText(textDest, record->getDest());
    SetIcon(icon, record->icon);
}

void UIEventStageSlot::OpenSample() {
    Open(SampleEvent());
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
    const std::vector<const EventRecord*> events = OpenEvents();
    m_slotList.Fill(events);
    m_slotList.SetSelect(events.empty() ? nullptr : m_slotList.GetSlot(0));
}

void UIEventStageSelectDlg::OnClick_Slot(UIEventStageSlot* row) {
    if (row == m_slotList.getSelect())
        OnClick_Enter();
    else
        m_slotList.SetSelect(row);
}

void UIEventStageSelectDlg::OnClick_Enter() {
    if (const UIEventStageSlot* row = m_slotList.getSelect()) LeaveFor<UIEventStageDlg>(row->getRecord());
}

// The stages of one event

void UIEventStageDlg::Widgets(Binder& bind) {
    UIStageListDlg::Widgets(bind);
    bind("btnChange", btnChange);
}

void UIEventStageDlg::OnCreate() {
    UIStageListDlg::OnCreate();
    SetBtn(btnChange, [this] { OnClick_Chage(); });
}

void UIEventStageDlg::Open(const EventRecord* record) {
    Open();
    m_eventRecord = record;
    ResetData();
}

void UIEventStageDlg::OpenSample() {
    Open(SampleEvent());
}

void UIEventStageDlg::ResetData() {
    if (!m_eventRecord) return;
    FillRows(StagesOf(*m_eventRecord), IsLocked);
    if (const StageRecord* last = LastStageOf(*m_eventRecord)) ShowPlaysLeft(PlaysLeft::OfStage(*last));
}
