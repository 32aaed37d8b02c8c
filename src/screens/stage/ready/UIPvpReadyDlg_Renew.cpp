/*
 * Prepares a ladder battle against one opponent. Open keeps the stage, the opponent and the
 * revenge flag; the same three go into the reopen command, and the last two are handed to the
 * ladder strategy at the start. The opponent's team fills a fixed number of cells, while the
 * player's team follows the selected tab.
 */
#include "screens/stage/ready/UIPvpReadyDlg_Renew.h"

#include "net/requests/LadderRequests.h"
#include "screens/stage/ready/UIWaveInfoDlg.h"
#include "state/device/SaveData_Deck.h"
#include "state/social/PvpCharInfo.h"
#include "state/social/SaveData_Pvp.h"
#include "tables/stage/StageTable.h"
#include "ui/Screen.h"
#include "ui/team/UIDeckSlotGroup.h"
#include "ui/team/UIDeckTabGroup.h"

namespace {
constexpr int kOpponentCells = 5;

const Registered<UIPvpReadyDlg_Renew> registered;
}  // namespace

void UIPvpReadyDlg_Renew::Widgets(Binder& bind) {
    UIReadyBaseDlg::Widgets(bind);
    bind("DeckSlotGroup", DeckSlotGroup);
}

void UIPvpReadyDlg_Renew::Open(const StageRecord* record, std::shared_ptr<PvpCharInfo> opponent,
                               bool isHistory) {
    Open();
    if (!record || !opponent) return;
    stageRecord = record;
    pvpCharInfo = std::move(opponent);
    isPvpHistory = isHistory;
    ResetData();
    // The player's slots are not opened here: the tab group passes the selected tab to
    // OnClick_Tab, which fills them.
    ResetTabSlot();
    ResetMonstSlot();
}

void UIPvpReadyDlg_Renew::OpenSample() {
    Send(PacketData_PvpMatching{false, true, ePVP_TYPE::pvp}, [this](eRESULT) {
        const auto& opponents = SaveData_Pvp::Instance()->GetDataInfo(ePVP_TYPE::pvp).charInfoList;
        // The opponents are read only once the reply is in; with none, nothing opens.
        if (opponents.empty()) return;
        Open(TableMgr::Instance()->stageTable->GetRecord(eSTAGE_TYPE::pvp, 1, 1), opponents.front(), false);
    });
}

std::shared_ptr<Command> UIPvpReadyDlg_Renew::ReopenCommand() {
    return Reopen<UIPvpReadyDlg_Renew>(stageRecord, pvpCharInfo, isPvpHistory);
}

void UIPvpReadyDlg_Renew::ResetMonstSlot() {
    const std::vector<PvpZibbetInfo>& team = pvpCharInfo->zibbetInfoList;
    slotList_EmphasisMonster.CloseSlotList();
    slotList_Monster.FillCount(kOpponentCells, [&](UIEntitySlot& slot, int i) {
        // A team of two can fill cells 0 and 1 at most, and the rest open empty. The second test
        // also keeps team[i] within the list.
        const bool isShown = i < UIWaveInfoSlot::kShownOpponents && i < std::ssize(team);
        isShown ? slot.Open(team[i]) : slot.OpenEmpty();
    });
}

void UIPvpReadyDlg_Renew::OnClick_Tab(UIDeckTabSlot* tab) {
    if (const auto team = deckTabGroup->SelectTeam(tab)) DeckSlotGroup->Open(team);
}

void UIPvpReadyDlg_Renew::OnClick_Start() {
    // An empty team stops here, after CheckTeam has offered the editor.
    if (!stageRecord || !CheckTeam(*SaveData_Deck::Instance()->GetSelectDeckGroup(*stageRecord))) return;
    StageStart* start = GetStageStart();
    // The strategy needs the opponent before it starts, so this precedes OnClick_Start.
    if (auto* ladder = dynamic_cast<StageStart_Pvp*>(start)) ladder->SetPvpInfo(pvpCharInfo, isPvpHistory);
    if (start) start->OnClick_Start();
}

void UIPvpReadyDlg_Renew::OnClick_Wave() {
    UIPopup::Instance()->OpenDlg<UIWaveInfoDlg>(pvpCharInfo, stageRecord);
}
