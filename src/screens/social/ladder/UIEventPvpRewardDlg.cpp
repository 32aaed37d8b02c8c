/*
 * Shows an event's prize in one of two panels, chosen by the record's `rewardType`. Open stores
 * the record and ResetData fills the panel that fits: a reward list for game items, or a picture
 * with a description for a real prize.
 */
#include "screens/social/ladder/UIEventPvpRewardDlg.h"

#include "screens/social/ladder/UIPvpRewardDlg.h"
#include "tables/item/RewardGroupTable.h"
#include "tables/social/EventPvpTable.h"
#include "ui/Screen.h"

namespace {
const Registered<UIEventPvpRewardDlg> registered;
}  // namespace

void UIEventPvpRewardDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("gameItemReward", gameItemReward)("attach", attach);
    bind("realItemReward", realItemReward)("imgReward", imgReward)("textRewardDest", textRewardDest);
}

void UIEventPvpRewardDlg::OnCreate() {
    UIDialog::OnCreate();
    // The list places its cells under `attach`, so that widget must be bound before this runs.
    m_slotList = {nullptr, attach, "UI/Slot/UIRewardSlot"};
}

void UIEventPvpRewardDlg::Open(const EventPvpRecord* record) {
    UIDialog::Open();
    m_record = record;
    ResetData();
}

void UIEventPvpRewardDlg::OpenSample() {
    Open(TableMgr::Instance()->eventPvpTable->GetEnableEventPvp());
}

void UIEventPvpRewardDlg::ResetData() {
    // Without a record both flags are false and both panels are hidden, so the record is not read
    // further down.
    const bool isReal = m_record && m_record->rewardType == kRealPrize;
    const bool isItems = m_record && m_record->rewardType == kGameItems;
    SetImgActive(realItemReward, isReal);
    SetImgActive(gameItemReward, isItems);
    if (isItems)
        FillRewards(m_slotList, TableMgr::Instance()->rewardGroupTable->GetRecord(m_record->rewardIdx));
    if (!isReal) return;
    SetIcon(imgReward, m_record->rewardIcon);
    SetText(textRewardDest, m_record->getRewardDest());
}
