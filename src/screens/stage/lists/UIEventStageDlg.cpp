/*
 * Shows the stages of the event it was opened with and keeps that record for redraws and the way
 * back. Locks are only drawn on the rows, since `CanSelect` accepts each row.
 */
#include "screens/stage/lists/UIEventStageDlg.h"

#include "screens/stage/lists/EventStages.h"
#include "state/stage/SaveData_Stage.h"
#include "tables/event/EventTable.h"
#include "tables/stage/StageTable.h"
#include "ui/Screen.h"

namespace {
const Registered<UIEventStageDlg> registered;
}  // namespace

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
    Open(EventStages::SampleEvent());
}

void UIEventStageDlg::ResetData() {
    // Until an event is set there is nothing to draw.
    if (!m_eventRecord) return;
    FillRows(EventStages::StagesOf(*m_eventRecord), EventStages::IsLocked);
    // `OfStage` leaves `isEvent` false, so the plain text is used and the event mark stays hidden.
    if (const StageRecord* last = EventStages::LastStageOf(*m_eventRecord))
        ShowPlaysLeft(PlaysLeft::OfStage(*last));
}
