/*
 * Runs the tower on top of the arena dialog, with tabs for the floors, the ranking and the
 * legends. A click on a tab clears the lists, then uses data that is still fresh or asks the
 * server, and a handler fills the rows. Floors and legends share m_towerPvpSlotList, and
 * getFloor() reads its selected row. The first reward, the entry count and the start button follow
 * from that floor, so the selection must be up to date before they are drawn.
 */
#include "screens/social/ladder/UITowerPvpDlg.h"

#include "core/TimeUtil.h"
#include "engine/ui/Layout.h"
#include "net/requests/TowerRequests.h"
#include "screens/social/ladder/Ladders.h"
#include "screens/social/ladder/UIPvpRewardDlg.h"
#include "screens/stage/ready/UIStageReadyDlg_Renew.h"
#include "tables/item/RewardGroupTable.h"
#include "tables/social/PVPRankTable.h"
#include "tables/stage/StageTable.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTextTowerRank = 409;
constexpr int32_t kTextClearFirst = 443;
constexpr int32_t kTextFirstReward = 449;
constexpr int32_t kTextMinutesSeconds = 620;
constexpr int32_t kTextFloor = 640;
constexpr int32_t kTowerType = 0;  // There is only one tower.
enum { kFloorsTab, kRankingTab, kLegendsTab };

using eSTATE = TowerDataGroup::eSTATE;

const Registered<UITowerPvpDlg> registered;

TowerDataGroup& Tower() {
    return SaveData_Pvp::Instance()->towerOwnerGroup;
}

/// The highest cleared floor; at the top, the time of the whole climb.
std::string GetProgressText() {
    const StageRecord* last = Tower().getLastStageRecord();
    if (!last) return "";
    if (!Tower().IsAllClear()) return Format(GetText(kTextFloor), last->stage);
    // Minutes are not carried into hours: 754 seconds give 12 and 34, and 3725 give 62 and 5.
    const int32_t seconds = Tower().GetTotalTime();
    return Format(GetText(kTextMinutesSeconds), seconds / 60, TimeUtil::GetSecond(seconds));
}
}  // namespace

void UITowerPvpDlg::Widgets(Binder& bind) {
    UIPvpDlg::Widgets(bind);
    bind("textStageReward", textStageReward)("stageRewardSlot", stageRewardSlot);
    bind("textStartCount", textStartCount)("allClear", allClear)("towerHint", towerHint);
}

void UITowerPvpDlg::OnCreate() {
    UIPvpDlg::OnCreate();
    m_towerPvpSlotList = {list, "UI/Slot/UITowerPvpSlot",
                          [this](UITowerPvpSlot* slot) { OnClick_TowerPvpStageSlot(slot); }};
}

const StageRecord* UITowerPvpDlg::getFloor() const {
    // Null while no row is selected, so callers have to check.
    const UITowerPvpSlot* slot = m_towerPvpSlotList.getSelect();
    return slot ? slot->getStageRecord() : nullptr;
}

// The standing

void UITowerPvpDlg::ResetData() {
    // The base goes first, so that the tower's texts are the last to be written. With a rank of 0,
    // textRank stays as the base call leaves it.
    UIPvpDlg::ResetData();
    if (getInfo().rank > 0) SetText(textRank, Format(GetText(kTextTowerRank), getInfo().rank));
    SetText(textScore, GetProgressText());
    SetImgActive(allClear, Tower().IsAllClear());
    SetStartCount();
}

void UITowerPvpDlg::SetStartCount() {
    const StageRecord* floor = getFloor();
    // A negative modifier means that entries are not counted; 0 is still a count and gets its
    // text.
    const bool isCounted = floor && floor->GetModValue(eStageMod::count) >= 0;
    SetText(textStartCount, isCounted ? Ladders::EntriesLeftText(*floor) : "");
    SetBtnEnable(btnMatching, floor);
}

void UITowerPvpDlg::ShowFirstReward(const StageRecord* floor) {
    // A cleared floor has no first reward ahead, so it is treated like no floor at all.
    const bool isAhead = floor && TowerDataGroup::GetState(*floor) != eSTATE::clear;
    const RewardGroupRecord* group = isAhead ? floor->getFirstRewardRecord() : nullptr;
    const RewardData* reward = group ? group->GetShowReward() : nullptr;
    SetText(textStageReward, reward ? Format(GetText(kTextFirstReward), floor->stage) : "");
    reward ? stageRewardSlot->Open(*reward) : stageRewardSlot->Close();
    // The hint stands in for a missing reward, but not once the whole tower is cleared.
    SetImgActive(towerHint, !reward && !Tower().IsAllClear());
}

// The tabs

void UITowerPvpDlg::ClearLists() {
    UIPvpDlg::ClearLists();
    m_towerPvpSlotList.CloseSlotList();
    // Without this, the reward of a floor would stay beside the ranking or the legends.
    ShowFirstReward(nullptr);
}

void UITowerPvpDlg::OnClickTab(int index) {
    ClearLists();
    if (index == kFloorsTab) {
        // Fresh data goes through the same handler as a successful answer, so the rows are built
        // in one place.
        if (!Tower().IsReset()) return OnResult_StageFloor(eRESULT::succ);
        Send(PacketData_TowerOwnerList{}, &UITowerPvpDlg::OnResult_StageFloor);
    } else if (index == kRankingTab) {
        SnedTowerRank_1([this] { OpenRankList(kThisSeasonPage); });
    } else if (index == kLegendsTab) {
        if (!SaveData_Pvp::Instance()->towerLegendGroup.IsReset()) return OnResult_Legend(eRESULT::succ);
        Send(PacketData_TowerLegend{kTowerType}, &UITowerPvpDlg::OnResult_Legend);
    }
}

// Runs the action at once if the ranking is fresh, otherwise after a successful answer, and not at
// all after a failure. Callers can't rely on it having run when this returns.
void UITowerPvpDlg::SnedTowerRank_1(std::function<void()> action) {
    if (!SaveData_Pvp::Instance()->GetPvpRankGrop(pvpType, kThisSeasonPage)->IsNeedReset()) return action();
    // The action is captured by value, because the parameter is gone when the answer comes.
    Send(PacketData_TowerRank{kTowerType, pvpType}, [action](eRESULT result) {
        if (result == eRESULT::succ) action();
    });
}

void UITowerPvpDlg::OpenRankList(int page) {
    ResetData();
    m_rankSlotList.Fill(SaveData_Pvp::Instance()->GetPvpRankGrop(pvpType, page)->rankList);
}

void UITowerPvpDlg::OnResult_StageFloor(eRESULT result) {
    if (result != eRESULT::succ) return;
    m_towerPvpSlotList.SetSelect(nullptr);
    auto floors = TableMgr::Instance()->stageTable->GetRecordList(eSTAGE_TYPE::tower, 1);
    // Highest index first, which makes the last row filled the lowest floor.
    std::ranges::sort(floors, std::greater(), &StageRecord::index);

    UITowerPvpSlot *next = nullptr, *lowest = nullptr;
    m_towerPvpSlotList.Fill(floors, [&](UITowerPvpSlot& slot, const StageRecord* floor) {
        const std::shared_ptr<TowerStageData> data = Tower().GetTowerData(floor->index);
        data ? slot.Open(data) : slot.Open(floor);
        // For floors 3, 2 and 1, lowest moves down with each row and ends at 1. If only floor 2 is
        // in progress, next stays there and wins below; without such a floor, the lowest is
        // chosen.
        if (slot.IsState(eSTATE::progress)) next = &slot;
        lowest = &slot;
    });
    if (UITowerPvpSlot* chosen = next ? next : lowest) {
        OnClick_TowerPvpStageSlot(chosen);
        // The rows have just been filled, so they are laid out now to give CenterOn() their final
        // positions.
        Layout::Now(list->Content()->Object());
        list->CenterOn(*chosen->getRectTr());
    }
    ResetData();
    // The standing is drawn above at once and again when the ranking is there, so a failed request
    // still leaves it filled.
    SnedTowerRank_1([this] { ResetData(); });
}

void UITowerPvpDlg::OnResult_Legend(eRESULT result) {
    if (result != eRESULT::succ) return;
    m_towerPvpSlotList.SetSelect(nullptr);  // the legends reuse the floors' cells
    m_towerPvpSlotList.Fill(SaveData_Pvp::Instance()->towerLegendGroup.dataList);
    ResetData();
}

// Clicks

void UITowerPvpDlg::OnClick_TowerPvpStageSlot(UITowerPvpSlot* slot) {
    // The selection comes first, since both calls below get their floor from it.
    m_towerPvpSlotList.SetSelect(slot);
    ShowFirstReward(getFloor());
    SetStartCount();
}

void UITowerPvpDlg::OnClick_Matching() {
    const StageRecord* floor = getFloor();
    if (CheckClosed() || !floor) return;
    // A locked floor is let through if its condition is 0 or less, as it names no floor to clear.
    // Otherwise the condition is the key of that floor: 120 looks up record 120, and the message
    // shows its stage. If there is no such record, nothing happens.
    if (TowerDataGroup::GetState(*floor) != eSTATE::stageLock || floor->condition <= 0)
        LeaveFor<UIStageReadyDlg_Renew>(floor);
    else if (const StageRecord* before = TableMgr::Instance()->stageTable->GetRecord(floor->condition))
        UIPopup::Instance()->OpenMsg_Ok(Format(GetText(kTextClearFirst), before->stage));
}

void UITowerPvpDlg::OnClick_PvpInfo() {
    UIPvpRewardDlg::Show(ePVPRANK_TYPE::tower);
}
