/*
 * Runs the list that the stage screens share. A derived screen hands its stages and a lock rule to
 * `FillRows`, which draws the rows and presses the first one. Each press passes through
 * `OnClick_Slot`, which selects the row or starts its stage, and the derived class supplies the
 * decisions in `CanSelect`, `OnSelect` and `StartStage`. The count of plays is hidden at each
 * refill, so a screen shows it again afterwards or from `OnSelect`.
 */
#include "screens/stage/lists/UIStageListDlg.h"

#include "state/stage/SaveData_Stage.h"
#include "tables/event/EventContentTable.h"
#include "tables/item/RewardGroupTable.h"
#include "tables/item/RewardTable.h"
#include "tables/stage/StageTable.h"
#include "ui/CostColor.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTextPlaysLeftEvent = 1021066;
constexpr size_t kShownRewards = 2, kShownNestRewards = 1;

const Registered<UIBattleSlot> registered;

/// The first lines of the first reward that the player gets from the stage now.
std::vector<RewardData> PreviewRewards(const StageRecord& stage) {
    // Event stages show their ordinary reward even before the first clear.
    const bool isFirst = !stage.IsEventStage() && !SaveData_Stage::Instance()->IsClearStage(&stage);
    const RewardGroupRecord* group = isFirst ? stage.getFirstRewardRecord() : stage.getRewardRecord();
    if (!group) {
        Log::Error("UIBattleSlot-Open::NULL GroupRecord. ");
        return {};
    }
    const auto rewards = TableMgr::Instance()->rewardTable->GetRecords(group->rewardList);
    if (rewards.empty()) return {};
    // A copy, because the lines are cut below and the table's record must stay whole.
    std::vector<RewardData> lines = rewards.front()->rewardList;
    const size_t most = stage.stageType == eSTAGE_TYPE::nest ? kShownNestRewards : kShownRewards;
    // The minimum keeps `resize` from adding empty lines: 3 lines become 2, or 1 in the nest,
    // while a single line stays as it is.
    lines.resize(std::min(lines.size(), most));
    return lines;
}
}  // namespace

void UIBattleSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("textTitle", textTitle)("attachSlot", attachSlot)("imgLock", imgLock);
}

void UIBattleSlot::OnCreate() {
    UISlot::OnCreate();
    m_rewardSlotList = {nullptr, attachSlot, "UI/Slot/UIRewardSlot_dungeon"};
}

// The record must not be null. The row starts unlocked, so a lock has to be set after this call.
void UIBattleSlot::Open(const StageRecord* record) {
    Open();
    m_record = record;
    SetText(textTitle, record->getName());
    SetIcon(icon, record->image);
    SetLock(false);
    m_rewardSlotList.Fill(PreviewRewards(*record),
                          [](UIRewardSlot& slot, const RewardData& line) { slot.Open(line, 0, false); });
}

void UIBattleSlot::OpenSample() {
    Open(TableMgr::Instance()->stageTable->GetRecord(eSTAGE_TYPE::mon, 1, 1));
}

PlaysLeft PlaysLeft::OfStage(const StageRecord& stage) {
    return {SaveData_Stage::Instance()->GetPlayEnableCnt(&stage)};
}

PlaysLeft PlaysLeft::WithEvent(const StageRecord& stage) {
    const EventContentRecord* event = TableMgr::Instance()->eventContentTable->GetRecord(stage.stageType);
    // A type without a content record counts as having no event.
    return {OfStage(stage).count, event && event->m_systemTime.IsEnableSystemTime()};
}

void UIStageListDlg::Widgets(Binder& bind) {
    UIStagePickDlg::Widgets(bind);
    bind("list", list)("btnStart", btnStart)("textStartCount", textStartCount)("objEvent", objEvent);
}

void UIStageListDlg::OnCreate() {
    UIStagePickDlg::OnCreate();
    m_battleSlotList = {list, "UI/Slot/UIBattleSlot", [this](UIBattleSlot* row) { OnClick_Slot(row); }};
    SetBtn(btnStart, [this] { OnClick_Start(); });
}

void UIStageListDlg::FillRows(const Stages& stages, const std::function<bool(const StageRecord&)>& isLocked) {
    // Must come before the press at the end. If the first row were still selected, that press
    // would count as the second one and start the stage.
    m_battleSlotList.SetSelect(nullptr);
    m_battleSlotList.Fill(stages, [&](UIBattleSlot& row, const StageRecord* stage) {
        row.Open(stage);
        row.SetLock(isLocked(*stage));
    });
    list->SetVerticalPosition(1);
    // Comes before the press, as `OnSelect` may show the count for the new row.
    HidePlaysLeft();
    // If the first row is locked and the screen refuses locked rows, nothing is selected, even if
    // a later row is free.
    if (!stages.empty()) OnClick_Slot(m_battleSlotList.GetSlot(0));
}

void UIStageListDlg::ShowPlaysLeft(PlaysLeft plays) {
    SetText(textStartCount,
            Format(GetText(plays.isEvent ? kTextPlaysLeftEvent : kTextPlaysLeft), plays.count));
    SetImgActive(objEvent, plays.isEvent);
    // The colour for a price that can't be paid also marks a count of 0 or less.
    SetTextColor(textStartCount, GetCostColor(plays.count <= 0, "ink"));
}

void UIStageListDlg::HidePlaysLeft() {
    SetImgActive(textStartCount, false);
    SetImgActive(objEvent, false);
}

const StageRecord* UIStageListDlg::GetSelectStage() const {
    const UIBattleSlot* row = m_battleSlotList.getSelect();
    return row ? row->getRecord() : nullptr;
}

void UIStageListDlg::OnClick_Slot(UIBattleSlot* row) {
    if (!row) return;
    if (row == m_battleSlotList.getSelect()) return OnClick_Start();
    if (!CanSelect(*row)) return;
    // Selected before `OnSelect` runs, so that `GetSelectStage` already returns the new stage
    // there.
    m_battleSlotList.SetSelect(row);
    OnSelect(*row->getRecord());
}

void UIStageListDlg::OnClick_Start() {
    // Without a selected row the button does nothing, so `StartStage` can rely on a stage.
    if (const StageRecord* stage = GetSelectStage()) StartStage(*stage);
}
