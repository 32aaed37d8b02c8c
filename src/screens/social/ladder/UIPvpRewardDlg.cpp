/*
 * Lists the tiers of one ladder with their thresholds and rewards. Show() goes through the popup
 * manager, Open() stores the type, and ResetData() fills a row for each record in the rank group
 * of that type. A reward row is drawn in two steps: the grade slot writes icon, name and
 * thresholds, then the derived slot replaces the name and adds the reward cells.
 */
#include "screens/social/ladder/UIPvpRewardDlg.h"

#include "screens/social/ladder/Ladders.h"
#include "tables/item/RewardGroupTable.h"
#include "tables/social/PVPRankTable.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTextTopRanks = 324;
constexpr int32_t kTextFromPoints = 325;

const Registered<UIPvpRewardDlg> registered;
const Registered<UIPvpGradeSlot> registeredGrade;
const Registered<UIPvpGradeRewardSlot> registeredReward;

/// A threshold of 0 asks for nothing, and has no text.
std::string ThresholdText(int32_t textId, int32_t value) {
    return value > 0 ? Format(GetText(textId), Util::GetGoldText_T1(value)) : "";
}
}  // namespace

void FillRewards(UISlotList<UIRewardSlot>& cells, const RewardGroupRecord* group) {
    // Fill() runs for a null group too, with an empty vector, so a reused list does not keep the
    // rewards of an earlier tier.
    cells.Fill(group ? group->GetRewardList() : std::vector<const RewardData*>{},
               [](UIRewardSlot& cell, const RewardData* line) { cell.Open(*line); });
}

// UIPvpGradeSlot

void UIPvpGradeSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("textGrade", textGrade)("textScore", textScore)("textRank", textRank);
}

void UIPvpGradeSlot::Open(const PVPRankRecord* tier) {
    UISlot::Open();
    if (!tier) return;
    SetIcon(icon, tier->icon);
    SetText(textGrade, tier->getDest());
    SetText(textScore, ThresholdText(kTextFromPoints, tier->score));
    SetText(textRank, ThresholdText(kTextTopRanks, tier->rank));
}

void UIPvpGradeSlot::OpenSample() {
    Open(TableMgr::Instance()->pvpRankTable->GetLastRecord(ePVPRANK_TYPE::normal));
}

// UIPvpGradeRewardSlot

void UIPvpGradeRewardSlot::Widgets(Binder& bind) {
    UIPvpGradeSlot::Widgets(bind);
    bind("attachSlot", attachSlot);
}

void UIPvpGradeRewardSlot::OnCreate() {
    UIPvpGradeSlot::OnCreate();
    m_rewardSlotList = {nullptr, attachSlot, "UI/Slot/UIRewardSlot"};
}

void UIPvpGradeRewardSlot::Open(const PVPRankRecord* tier) {
    // The base writes textGrade as well, so it has to run before the name is replaced below.
    UIPvpGradeSlot::Open(tier);
    // The return on null in the base only leaves the base, so the check is needed again here.
    if (!tier) return;
    SetText(textGrade, Ladders::TierName(*tier));
    FillRewards(m_rewardSlotList, tier->getReward());
}

// UIPvpRewardDlg

void UIPvpRewardDlg::Show(ePVPRANK_TYPE type) {
    UIPopup::Instance()->OpenDlg<UIPvpRewardDlg>(type);
}

void UIPvpRewardDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("list", m_scroll);
}

void UIPvpRewardDlg::OnCreate() {
    UIDialog::OnCreate();
    m_gradeRewardList = {m_scroll, "UI/Slot/UIPvpGradeRewardSlot"};
}

void UIPvpRewardDlg::Open(ePVPRANK_TYPE type) {
    UIDialog::Open();
    // ResetData() reads the type from the field, so it must be set by then.
    m_type = type;
    ResetData();
}

void UIPvpRewardDlg::OpenSample() {
    Open(ePVPRANK_TYPE::normal);
}

void UIPvpRewardDlg::ResetData() {
    m_gradeRewardList.Fill(TableMgr::Instance()->pvpRankTable->GetRankGroup(m_type));
    m_gradeRewardList.SetScrollValue(1, eSCROLL_TYPE::both);
}
