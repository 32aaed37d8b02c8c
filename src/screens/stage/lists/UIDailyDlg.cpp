/*
 * Shows one day's stages at a time and decides whether they can be started or must first be paid
 * for. The selected tab is the only record of the day: drawing, opening and the way back read the
 * type from it. `ResetData` redraws everything after a change of tab or a successful opening, and
 * swaps the start button for the open button when the day is closed.
 */
#include "screens/stage/lists/UIDailyDlg.h"

#include "core/TimeUtil.h"
#include "net/channel/Server.h"
#include "net/requests/StageRequests.h"
#include "state/account/SaveData_Wealth.h"
#include "state/stage/SaveData_Stage.h"
#include "tables/base/Etc.h"
#include "tables/stage/StageTable.h"
#include "ui/CostColor.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTextAskOpen = 1220;
constexpr int kWeekendTab = 5;

const Registered<UIDailyDlg> registered;

/// The tabs stand in the order of the types: Monday to Friday, then the weekend.
eSTAGE_TYPE TypeOfTab(int tab) {
    // A tab out of range falls back on Monday, so the cast below stays within the six types. They
    // must keep consecutive values from `mon` on.
    if (tab < 0 || tab > kWeekendTab) tab = 0;
    return static_cast<eSTAGE_TYPE>(static_cast<int>(eSTAGE_TYPE::mon) + tab);
}

bool CanPayForDay() {
    return !SaveData_Wealth::Instance()->IsShort(eASSET_KIND::cash, EtcInt(kEtcOpenDayCash));
}
}  // namespace

eSTAGE_TYPE UIDailyDlg::GetNowDayType() {
    const DateTime now = Server::Instance()->getNowTime();
    const int daysBack = now.Hour() < TimeUtil::kDayBeginsAt ? 1 : 0;
    // Adding 6 makes Monday 0 and keeps the sum from going negative. With Sunday as 0, Monday at
    // 03:00 gives (1 + 6 - 1) % 7 = 6, which is Sunday, and the cap below turns 6 into the weekend
    // tab, 5.
    const int sinceMonday = (now.DayOfWeek() + 6 - daysBack) % 7;
    return TypeOfTab(std::min(sinceMonday, kWeekendTab));
}

void UIDailyDlg::Widgets(Binder& bind) {
    UIStageListDlg::Widgets(bind);
    bind("tabGroup", tabGroup)("btnOpen", btnOpen)("textCost", textOpenCost);
}

void UIDailyDlg::OnCreate() {
    UIStageListDlg::OnCreate();
    SetBtn(btnOpen, [this] { OnClick_Open(); });
    tabGroup->clickTab = [this](UITabBtn*) { ResetData(); };
}

void UIDailyDlg::Open() {
    Open(GetNowDayType());
}

void UIDailyDlg::Open(eSTAGE_TYPE type) {
    UIStageListDlg::Open();
    // The tab has to be set before `ResetData`, which reads the type back from it.
    tabGroup->SetSelect(SaveData_Stage::GetStageTypeOpen(type), false);
    ResetData();
}

void UIDailyDlg::ResetData() {
    SaveData_Stage* progress = SaveData_Stage::Instance();
    const eSTAGE_TYPE type = GetSelectType();
    const bool isStartable = type == GetNowDayType() || progress->IsStageOpne(type);
    SetText(textOpenCost, Util::GetGoldText_T1(EtcInt(kEtcOpenDayCash)));
    SetTextColor(textOpenCost, GetCostColor(!CanPayForDay()));
    SetImgActive(btnStart, isStartable);
    SetImgActive(btnOpen, !isStartable);

    const Stages& stages = TableMgr::Instance()->stageTable->GetRecordList(type, 1);
    // On a closed day each row is locked, so the press of the first row within `FillRows` selects
    // nothing.
    FillRows(stages,
             [&](const StageRecord& stage) { return !isStartable || !progress->IsEnableStage(&stage); });
    // The rows of the former tab are already gone here, and `back()` below needs at least one
    // stage.
    if (stages.empty()) return Log::Error("StageType.StageGroup == null ");
    if (stages.back()->IsHaveMod(eStageMod::count)) ShowPlaysLeft(PlaysLeft::WithEvent(*stages.back()));
}

eSTAGE_TYPE UIDailyDlg::GetSelectType() const {
    return TypeOfTab(tabGroup->getSelect());
}

void UIDailyDlg::StartStage(const StageRecord& stage) {
    if (Manager::Instance()->CheckMod(&stage)) LeaveForStage(&stage);
}

void UIDailyDlg::OnClick_Open() {
    UIPopup* popup = UIPopup::Instance();
    // The price is checked before the question, so a player who is short of it is never asked to
    // confirm.
    if (!CanPayForDay())
        popup->OpenMsg_Ok(GetText(kTextNoDiamonds));
    else
        popup->OpenMsg_OkCancel(GetText(kTextAskOpen), Guard([this] { EventStageOpen(); }));
}

void UIDailyDlg::EventStageOpen() {
    Send(PacketData_StageOpen{GetSelectType()}, &UIDailyDlg::OnResultOpen);
}

void UIDailyDlg::OnResultOpen(eRESULT result) {
    // The redraw asks `IsStageOpne` again, which can unlock the rows. Another result leaves the
    // screen as it was.
    if (result == eRESULT::succ) ResetData();
}
