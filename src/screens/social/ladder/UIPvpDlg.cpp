/*
 * Runs the main page of a ladder: the player's standing, three tabs with ranks and attacks, and
 * the ways to the deck, the opponents and the reward. Data lives in SaveData_Pvp under `pvpType`;
 * the page asks the server only when the stored data is due for renewal, and both ways end in the
 * same OnResult method. ResetData redraws the standing, and OnClickTab redraws the list.
 * IsPvpEndTime is the hook by which a derived page such as UIEventPvpDlg sets its own closing
 * times.
 */
#include "screens/social/ladder/UIPvpDlg.h"

#include "core/SettingData.h"
#include "core/TimeUtil.h"
#include "net/channel/Server.h"
#include "net/requests/LadderRequests.h"
#include "screens/social/ladder/Ladders.h"
#include "screens/social/ladder/UIPvpRewardDlg.h"
#include "screens/social/ladder/UIPvpUserSelectDlg.h"
#include "screens/stage/team/UIDeckDlg_Renew.h"
#include "state/creature/SaveData_Entity.h"
#include "state/stage/SaveData_Stage.h"
#include "tables/social/PVPRankTable.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTextWinsAndLosses = 308;
constexpr int32_t kTextSeasonEndsIn = 316;
constexpr int32_t kTextNeedsTeam = 1266;
enum { kThisSeasonTab, kLastSeasonTab, kHistoryTab };

const Registered<UIPvpDlg> registered;

const PVPRankRecord* GetTier(int32_t points, int32_t rank) {
    return TableMgr::Instance()->pvpRankTable->GetRecord(ePVPRANK_TYPE::normal, points, rank);
}
}  // namespace

void UIPvpDlg::Widgets(Binder& bind) {
    UILobbyDlg::Widgets(bind);
    bind("pvpType", pvpType)("uiRankSlot", uiRankSlot)("tabGroup", tabGroup)("list", list);
    bind("textRank", textRank)("textScore", textScore)("textResetTime", textResetTime);
    bind("btnDeck", btnDeck)("btnMatching", btnMatching);
    bind("btnPvpReward", btnPvpReward)("btnPvpInfo", btnPvpInfo);
    // The widgets bound with Maybe are optional, so a layout can leave them out. ResetData checks
    // for `attachSlot_entity` before it builds the defence team.
    bind.Maybe("textWinRecord", textWinRecord).Maybe("textRate", textRate).Maybe("textPlayCount", textCount);
    bind.Maybe("textGrade", textGrade).Maybe("imgGrade", imgGrade);
    bind.Maybe("attachSlot_entity", attachSlot_entity);
}

void UIPvpDlg::OnCreate() {
    UILobbyDlg::OnCreate();
    // Ranks and attacks share the scroll view `list`, so ClearLists has to empty both before
    // either is filled.
    m_rankSlotList = {list, uiRankSlot};
    m_pvpDefenceResultList = {list, "UI/Slot/UIPvpDefenceResultSlot",
                              [this](UIPvpDefenceResultSlot* slot) { OnClick_Battle(slot); }};
    m_entitySlotList = {nullptr, attachSlot_entity, Ladders::kCreatureCell};
    tabGroup->clickTab = [this](UITabBtn* tab) { OnClickTab(tab->index); };
    SetBtn(btnDeck, [this] { OnClick_deck(); });
    SetBtn(btnMatching, [this] { OnClick_Matching(); });
    SetBtn(btnPvpReward, [this] { OnClick_PvpReward(); });
    SetBtn(btnPvpInfo, [this] { OnClick_PvpInfo(); });
}

void UIPvpDlg::Open() {
    UILobbyDlg::Open();
    m_resetText = GetText(kTextSeasonEndsIn);
    ResetData();
    tabGroup->SetSelect(0, false);
    // The first tab is loaded by this direct call, after ResetData has drawn the standing from the
    // stored data.
    OnClickTab(0);
}

void UIPvpDlg::UpdateLogic() {
    UILobbyDlg::UpdateLogic();
    const DateTime now = Server::Instance()->getNowTime();
    SetText(textResetTime,
            IsPvpEndTime(now, false) ? "" : TimeUtil::GetOverWeekString(m_resetText, now, 0, 0));
}

PvpDataInfo& UIPvpDlg::getInfo() const {
    return SaveData_Pvp::Instance()->GetDataInfo(pvpType);
}

// UpdateLogic and CheckClosed both ask here, so one override changes the displayed time and the
// refusal of battles together.
bool UIPvpDlg::IsPvpEndTime(DateTime now, bool isDlgOpen) {
    return Ladders::IsClosed(now, isDlgOpen);
}

bool UIPvpDlg::CheckClosed() {
    return IsPvpEndTime(Server::Instance()->getNowTime(), true);
}

// The standing

void UIPvpDlg::ResetData() {
    const PvpDataInfo& info = getInfo();
    // A double makes the division below fractional and keeps the sum from overflowing: 7 wins and
    // 3 losses give 10 battles and 70.0%. With no battles the rate is set to 0 to avoid dividing
    // by zero.
    const double battles = static_cast<double>(info.winCnt) + info.loseCnt;
    const eSTAGE_TYPE stageType = SaveData_Pvp::GetStageType_PvpType(pvpType);
    SetImgActive(btnPvpReward, info.IsRecive);
    SetText(textRank, Ladders::RankText(info.rank));
    SetText(textWinRecord, Format(GetText(kTextWinsAndLosses), info.winCnt, info.loseCnt));
    SetText(textScore, Ladders::PointsText(info.point));
    SetText(textRate, Format("{0:0.0}%", battles > 0 ? info.winCnt / battles * 100 : 0));
    SetText(textCount, Util::GetGoldText_T1(SaveData_Stage::Instance()->GetPlayEnableCnt(stageType)));
    ShowTier();
    if (attachSlot_entity) ShowDefenceTeam();
}

void UIPvpDlg::ShowTier() {
    const PVPRankRecord* tier = GetTier(getInfo().point, getInfo().rank);
    // If no tier fits the points and rank, the grade keeps its former text and picture.
    if (!tier) return;
    SetText(textGrade, Ladders::TierName(*tier));
    SetIcon(imgGrade, tier->icon);
}

void UIPvpDlg::ShowDefenceTeam() {
    // Places whose creature is not found are skipped, so the team closes up: with only the first
    // and third places filled, cells 0 and 1 show creatures and 2 to 4 are empty.
    SaveList<EntitySaveData> team;
    for (const ServerSNnValue& place : SaveData_Pvp::Instance()->posList)
        if (auto creature = SaveData_Entity::Instance()->GetEntityData(place.slot)) team.push_back(creature);
    m_entitySlotList.FillCount(Ladders::kTeamCells, [&](UIEntitySlot& cell, int i) {
        i < std::ssize(team) ? cell.Open(team[i]) : cell.OpenEmpty();
    });
}

// The tabs

void UIPvpDlg::ClearLists() {
    m_rankSlotList.CloseSlotList();
    m_pvpDefenceResultList.CloseSlotList();
    SetImgActive(list->Object()->FindPath("empty"), false);
    // Scrolling is stopped before the position is set, so that leftover movement does not carry
    // the new list away.
    list->Stop();
    list->SetVerticalPosition(1);
}

void UIPvpDlg::OnClickTab(int index) {
    ClearLists();
    SaveData_Pvp* ladders = SaveData_Pvp::Instance();
    if (index == kHistoryTab) {
        // While the stored history is still fresh, the result handler is called directly and fills
        // the list without a request.
        if (!ladders->IsNeedReset_History(pvpType)) return OnResult_Rank_history(eRESULT::succ);
        PacketData_PvpHistory request{pvpType};
        // OnResult_Rank_history has to hear of a failure as well, because it also sets the time on
        // which the next request depends.
        request.isReportRefusal = true;
        Send(std::move(request), &UIPvpDlg::OnResult_Rank_history);
    } else if (index == kThisSeasonTab || index == kLastSeasonTab) {
        const int page = index == kThisSeasonTab ? kThisSeasonPage : kLastSeasonPage;
        // Each page of ranks has its own age, so changing between the seasons asks only for the
        // one that is due.
        if (!ladders->GetPvpRankGrop(pvpType, page)->IsNeedReset()) return OnResult_Rank(eRESULT::succ, page);
        Send(PacketData_PvpRank{page, pvpType},
             [this, page](eRESULT result) { OnResult_Rank(result, page); });
    }
}

void UIPvpDlg::OnResult_Rank(eRESULT result, int page) {
    if (result != eRESULT::succ) return;
    ResetData();  // The answer also brings the player's own rank.
    OpenRankList(page);
}

void UIPvpDlg::OpenRankList(int page) {
    const auto& rows = SaveData_Pvp::Instance()->GetPvpRankGrop(pvpType, page)->rankList;
    m_rankSlotList.Fill(rows, [this](UIPvpRankSlot& cell, const PvpRank& row) {
        // The tier is looked up from the row's own points and rank, not from the player's. An
        // event ladder then hides the grade.
        cell.Open(row, GetTier(row.point, row.rank));
        if (pvpType == ePVP_TYPE::event_pvp) cell.SetGrade(false);
    });
}

/// After a failure the next request waits as long as after an answer.
void UIPvpDlg::OnResult_Rank_history(eRESULT result) {
    PvpDataInfo& info = getInfo();
    // A time that is already set is kept; only an unset one, 0 or less, is replaced by the
    // present.
    if (info.resetTime_history <= 0) info.resetTime_history = Time::Now();
    if (result == eRESULT::succ) m_pvpDefenceResultList.Fill(info.historyList);
}

// Battles

void UIPvpDlg::OnClick_Battle(UIPvpDefenceResultSlot* slot) {
    const PvpHistory* attack = slot->getPvpHistory();
    // The slot is tested first, so one without a history entry does not bring up the message that
    // the ladder is closed.
    if (attack && !CheckClosed()) Send(PacketData_PvpHistory_Detail{attack->slot, pvpType});
}

void UIPvpDlg::OnClick_deck() {
    if (const StageRecord* stage = Ladders::GetStage(pvpType)) LeaveFor<UIDeckDlg_Renew>(stage);
}

void UIPvpDlg::OnClick_Matching() {
    // The checks go from the general to the particular: an open ladder, then at least one placed
    // creature, then opponents. Opponents already in `charInfoList` are shown again without a
    // request; only an empty list makes the page ask the server for some.
    if (CheckClosed()) return;
    if (SaveData_Pvp::Instance()->GetPositionEntityCount() <= 0)
        UIPopup::Instance()->OpenMsg_OkCancel(GetText(kTextNeedsTeam), Guard([this] { OnClick_deck(); }));
    else if (!getInfo().charInfoList.empty())
        OnResult_PvpMatching(eRESULT::succ);
    else
        Send(PacketData_PvpMatching{/*isUseCashDia=*/false, /*isGetRemainData=*/true, pvpType},
             &UIPvpDlg::OnResult_PvpMatching);
}

void UIPvpDlg::OnResult_PvpMatching(eRESULT result) {
    if (result == eRESULT::succ) LeaveFor<UIPvpUserSelectDlg>(pvpType);
}

// Rewards

void UIPvpDlg::OnClick_PvpReward() {
    // UIEventPvpDlg overrides this for real prizes and comes back here for the other reward types.
    if (getInfo().IsRecive) Send(PacketData_PvpReward{pvpType}, &UIPvpDlg::OnResult_PvpReward);
}

void UIPvpDlg::OnResult_PvpReward(eRESULT result, const PacketData_PvpReward& request) {
    if (result != eRESULT::succ) return;
    // The rewards are read from the packet itself, which carries the answer's list, and ResetData
    // then draws the standing and the reward button again.
    Manager::Instance()->settingData->OpenPvpReward(&request.rewardList, pvpType);
    ResetData();
}

void UIPvpDlg::OnClick_PvpInfo() {
    UIPvpRewardDlg::Show(ePVPRANK_TYPE::normal);
}
