/*
 * Fills a pop-up about one stage from its record and leads on to the ready dialog or the sweep.
 * Open stores the record first, because the helpers and the button handlers read it from m_record.
 * Selecting a tab then drives the two pages through OnClick_Tab, both during Open and on later
 * clicks. The stage type, the clear state and the ticket id decide which rewards, buttons and tabs
 * are visible.
 */
#include "screens/stage/popup/UIStagePopupDlg.h"

#include "screens/collection/detail/NeededItem.h"
#include "screens/stage/ready/UIReadyBaseDlg.h"
#include "screens/stage/ready/UIWaveInfoDlg.h"
#include "screens/stage/sweep/UIStageClearDlg.h"
#include "state/item/SaveData_Inven.h"
#include "state/stage/SaveData_Stage.h"
#include "tables/creature/BuffTable.h"
#include "tables/item/ItemTable.h"
#include "tables/item/RewardGroupTable.h"
#include "tables/item/RewardTable.h"
#include "tables/stage/StageTable.h"
#include "ui/Sample.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTextFirstRewards = 162;
constexpr int32_t kTextRewards = 163;
constexpr int32_t kTextOwned = 724;
enum { kTabInfo, kTabWaves };

const Registered<UIStagePopupDlg> registered;

// Flattens a group's rewards into lines. An event stage gives the lines of its first reward and
// nothing else. Otherwise a reward of type 0 with three lines adds one, and a reward of another
// type with two lines adds both, which makes three in all.
std::vector<RewardData> ListRewards(const RewardGroupRecord& group, bool isEventStage) {
    std::vector<RewardData> lines;
    for (const RewardRecord* reward : TableMgr::Instance()->rewardTable->GetRecords(group.rewardList)) {
        const std::vector<RewardData>& all = reward->rewardList;
        if (isEventStage) return all;
        // An empty reward ends the list, so later ones are left out. The check also keeps begin()
        // + 1 within the list below.
        if (all.empty()) break;
        const bool isOneDrawn = reward->rewardType == 0;  // the first line stands for all
        lines.insert(lines.end(), all.begin(), isOneDrawn ? all.begin() + 1 : all.end());
    }
    return lines;
}
}  // namespace

void UIStagePopupDlg::Widgets(Binder& bind) {
    UIStagePickDlg::Widgets(bind);
    bind("textTitle", textTitle)("textDest", textDest)("imgStage", imgStage)("textCost", textCost);
    bind("textBuffDest", textBuffDest)("imgBuffIcon", imgBuffIcon)("textRewardTitle", textRewardTitle);
    bind("tabGroup", tabGroup)("infoPage", infoPage)("waveInfo", waveInfo);
    bind("attachEnemy", attachEnemy)("attachReward", attachReward);
    bind("btnReady", btnReady)("btnClear", btnClear)("btnBigReady", btnBigReady);
    bind("btnticketClick", btnticketClick)("imgticket", imgticket)("textticketCnt", textticketCnt);
}

void UIStagePopupDlg::OnCreate() {
    UIStagePickDlg::OnCreate();
    SetBtn(btnBigReady, [this] { OnClick_Ready(); });
    SetBtn(btnReady, [this] { OnClick_Ready(); });
    SetBtn(btnClear, [this] { OnClick_Clear(); });
    SetBtn(btnticketClick, [this] { NeededItem::OpenSource(GetTicketRecord()); });
    tabGroup->clickTab = [this](UITabBtn* tab) { OnClick_Tab(tab); };
    m_enemySlotList = {attachEnemy, "UI/Slot/UIEntitySlot_Renew"};
    m_rewardSlotList = {attachReward, "UI/Slot/UIRewardSlot"};
}

void UIStagePopupDlg::Open(const StageRecord* record) {
    Open();
    m_record = record;
    // With null the dialog is open but nothing is filled in, and OnClick_Tab and OnClick_Ready do
    // nothing.
    if (!record) return;
    SetText(textTitle, record->getName());
    SetIcon(imgStage, record->image);
    SetText(textCost, Format("-{0}", record->stamina));
    // The first-clear rewards are for a stage that is not an event and has not been cleared.
    ResetRewardList(!record->IsEventStage() && !SaveData_Stage::Instance()->IsClearStage(record));
    tabGroup->ClearSelect();  // selecting the selected tab would not call back
    // The callback reaches OnClick_Tab, which ignores the tab unless m_record is set, so this has
    // to follow the assignment above.
    tabGroup->SetSelect(kTabInfo, true);
    m_enemySlotList.Fill(GetStageEnemies(*record));
    EnableClearBtn();
    EnableStageInfo();

    const ItemRecord* ticket = GetTicketRecord();
    SetImgActive(btnticketClick, ticket != nullptr);
    if (ticket) SetIcon(imgticket, ticket->icon);
    SetTicketCnt();
}

void UIStagePopupDlg::OpenSample() {
    Open(Sample::Stage(10));
}

const ItemRecord* UIStagePopupDlg::GetTicketRecord() const {
    // An id of 0 or less means that the stage has no ticket; Open then hides the ticket button.
    if (!m_record || m_record->clearTicketIdx <= 0) return nullptr;
    return TableMgr::Instance()->itemTable->GetRecord(m_record->clearTicketIdx);
}

void UIStagePopupDlg::ResetRewardList(bool isFirst) {
    SetText(textRewardTitle, GetText(isFirst ? kTextFirstRewards : kTextRewards));
    // The old cells are closed before the group is checked, so a stage without a group shows an
    // empty list and not the rewards of the stage before.
    m_rewardSlotList.CloseSlotList();
    const RewardGroupRecord* group = isFirst ? m_record->getFirstRewardRecord() : m_record->getRewardRecord();
    if (!group) return Log::Warning("UIStagePopupDlg-ResetRewardList::NULL GroupRecord. ");
    m_rewardSlotList.Fill(ListRewards(*group, m_record->IsEventStage()));
}

void UIStagePopupDlg::SetDest(bool show) {
    // The buff is looked up only for a visible page. A stage without one gets the same blank buff
    // fields as a hidden page.
    const BuffRecord* buff = show ? m_record->getBuffRecord() : nullptr;
    SetImgActive(infoPage, show);
    SetText(textDest, show ? m_record->GetModText() : "");
    SetText(textBuffDest, buff ? buff->GetDest() : "");
    SetIcon(imgBuffIcon, buff ? buff->buffIcon : "");
}

void UIStagePopupDlg::SetTicketCnt() {
    const int32_t tickets = SaveData_Inven::Instance()->GetHaveCount(m_record->clearTicketIdx);
    SetText(textticketCnt, Format(GetText(kTextOwned), tickets));
}

void UIStagePopupDlg::EnableStageInfo() {
    const bool isLane = m_record->stageType == eSTAGE_TYPE::defence;
    SetImgActive(tabGroup, !isLane);
    // This has to run after the tab selection in Open, which writes textDest through SetDest.
    if (isLane) SetImgActive(textDest, false);
}

void UIStagePopupDlg::EnableClearBtn() {
    // A sweep needs a ticket id above 0, a stage that is not a lane, and an earlier clear. If one
    // of them fails, the big button replaces the pair; both ready buttons run the same handler.
    const bool canSweep = m_record->clearTicketIdx > 0 && m_record->stageType != eSTAGE_TYPE::defence &&
                          SaveData_Stage::Instance()->IsClearStage(m_record->index);
    SetImgActive(btnClear, canSweep);
    SetImgActive(btnReady, canSweep);
    SetImgActive(btnBigReady, !canSweep);
}

void UIStagePopupDlg::OnClick_Tab(UITabBtn* tab) {
    if (!tab || !m_record) return;
    if (tab->index == kTabWaves)
        waveInfo->Open(m_record, {});
    else
        waveInfo->Close();
    // The info page follows its own tab, so choosing the waves hides it and clears its texts.
    SetDest(tab->index == kTabInfo);
}

void UIStagePopupDlg::OnClick_Clear() {
    // The callback rewrites the ticket count, which this dialog otherwise sets only while opening.
    UIStageClearDlg::OpenFor(m_record, Guard([this] { SetTicketCnt(); }));
}

void UIStagePopupDlg::OnClick_Ready() {
    if (m_record && Manager::Instance()->CheckMod(m_record)) LeaveForStage(m_record);
}

void UIStagePopupDlg::OnStartStage(eRESULT result) {
    if (result == eRESULT::succ) StageStart::FadeIntoStage(m_record);
}
