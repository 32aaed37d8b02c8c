/*
 * Shows spending events as tabs, and for the chosen event the steps that give a reward once enough
 * has been spent. Open fills the tabs with groups from SaveData_Event, and choosing a tab makes
 * ResetSlotData build the rows from that group. The selected tab is the shared state: a click on a
 * row sends a claim, and its success rebuilds the rows from the same tab.
 */
#include "screens/shop/quest/UIEventQuestDlg.h"

#include "net/requests/RewardRequests.h"
#include "state/shop/SaveData_Event.h"
#include "tables/event/CostEventListTable.h"
#include "tables/event/CostEventTable.h"
#include "tables/item/ItemTable.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTextSpendForGifts = 756;
constexpr int32_t kTextSpend = 1077;

const Registered<UIEventQuestSlot> registeredRow;
const Registered<UICostEventTabSlot> registeredTab;
const Registered<UIEventQuestDlg> registered;

std::shared_ptr<CostEventGroup> GroupOf(const CostEventRecord* event) {
    // Null stands for both a missing event and an event without a group, so the callers need one
    // check only.
    return event ? SaveData_Event::Instance()->CostEvent.GetCostEventGroup(event->index) : nullptr;
}

std::shared_ptr<CostEventGroup> SampleGroup() {
    return GroupOf(TableMgr::Instance()->costEventTable->GetRecord_Enable());
}

std::string CurrencyName(const CostEventGroup& group) {
    const ItemRecord* currency = group.CostItemRecord();
    return currency ? currency->getName() : "";
}
}  // namespace

// UIEventQuestSlot

void UIEventQuestSlot::Open(const CostEventData& row, const CostEventGroup& group) {
    UISlot::Open();
    // Stored before the check, so a row without a step holds null and OnClick_Slot ignores it.
    m_step = row.CostEventListRecord;
    if (!m_step) return;
    const ItemRecord* currency = group.CostItemRecord();
    SetIcon(icon, currency ? currency->icon : "");
    SetText(textDest, currency ? Format(GetText(kTextSpend), currency->getName(), m_step->Count) : "");
    // The total belongs to the whole group, so one amount counts towards each step. With 300
    // spent, a step at 200 is reached while one at 500 stands at 300 of 500.
    SetProgress(group.TotalUseCost, m_step->Count);
    SetState(row.GetState(group.TotalUseCost));
    const ItemRecord* reward = m_step->RewardItemRecord();
    // A count of 0 stands for a step without a reward record, so the callback has a reward
    // whenever it runs.
    m_rewardSlotList.FillCount(reward ? 1 : 0,
                               [&](UIRewardSlot& slot, int) { slot.Open(reward, m_step->RewardCount); });
}

void UIEventQuestSlot::OpenSample() {
    const auto group = SampleGroup();
    if (group && !group->CostEventDataList.empty()) Open(group->CostEventDataList.front(), *group);
}

// UICostEventTabSlot

void UICostEventTabSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("textTitle", textTitle);
}

void UICostEventTabSlot::Open(const std::shared_ptr<CostEventGroup>& group) {
    UISlot::Open();
    // Replaced even by null, unlike an early return that would keep the old group; ResetSlotData
    // then shows no rows for this tab.
    m_group = group;
    if (!group) return;
    SetText(textTitle, CurrencyName(*group));
    SetIcon(icon, group->CostItemRecord() ? group->CostItemRecord()->icon : "");
}

void UICostEventTabSlot::OpenSample() {
    Open(SampleGroup());
}

// UIEventQuestDlg

void UIEventQuestDlg::Widgets(Binder& bind) {
    UILobbyDlg::Widgets(bind);
    bind("textEventTitle", textEventTitle)("list", list)("tabScroll", tabScroll);
}

void UIEventQuestDlg::OnCreate() {
    UILobbyDlg::OnCreate();
    m_slotList = {list, "UI/Slot/UIEventQuestSlot", [this](UIEventQuestSlot* row) { OnClick_Slot(row); }};
    m_tabSlotList = {tabScroll, "UI/Slot/UICostEventTabSlot",
                     [this](UICostEventTabSlot* tab) { OnClick_TabSlot(tab); }};
}

/// The tab that was chosen last time is chosen again, if it still exists.
void UIEventQuestDlg::Open(const std::vector<const CostEventRecord*>& events) {
    UILobbyDlg::Open();
    m_tabSlotList.Fill(
        events, [](UICostEventTabSlot& tab, const CostEventRecord* event) { tab.Open(GroupOf(event)); });
    UICostEventTabSlot* tab = m_tabSlotList.getSelect();
    // A tab that is still selected but was not opened by this Fill no longer stands for an event,
    // so the first one takes its place. Without events the selection becomes null.
    if (!tab || !tab->isOpen()) tab = events.empty() ? nullptr : m_tabSlotList.GetSlot(0);
    OnClick_TabSlot(tab);
}

void UIEventQuestDlg::OpenSample() {
    Open(TableMgr::Instance()->costEventTable->GetRecordList_Enable());
}

void UIEventQuestDlg::ResetSlotData() {
    // Closed before the group is checked, so the rows of an earlier tab don't remain when there is
    // no group.
    m_slotList.CloseSlotList();
    const auto group = m_tabSlotList.getSelect() ? m_tabSlotList.getSelect()->getGroup() : nullptr;
    if (!group) return;
    const CostEventRecord* event = group->CostEventRecord();
    const std::string title = Format(GetText(kTextSpendForGifts), CurrencyName(*group));
    const std::string period = event ? event->StartEnd_SystemTime.GetOpenTime() : "";
    // The period is added in brackets only if there is one: a title "A" and a period "B" give "A
    // (B)".
    SetText(textEventTitle, period.empty() ? title : Format("{0} ({1})", title, period));
    // Sorts the shared group itself, and must come before Fill, which takes the rows in their
    // present order.
    group->Sort();
    m_slotList.Fill(group->CostEventDataList,
                    [&](UIEventQuestSlot& slot, const CostEventData& row) { slot.Open(row, *group); });
}

void UIEventQuestDlg::OnClick_TabSlot(UICostEventTabSlot* tab) {
    // Selected first, because ResetSlotData reads its group from the selected tab.
    m_tabSlotList.SetSelect(tab);
    ResetSlotData();
    list->SetVerticalPosition(1);
}

/// The server decides whether the step can be claimed.
void UIEventQuestDlg::OnClick_Slot(UIEventQuestSlot* row) {
    const CostEventListRecord* step = row->getStep();
    if (!step) return;
    Send(PacketData_CostEventReward{step->index, step->EventType},
         [this](eRESULT result, const PacketData_CostEventReward& data) {
             if (result != eRESULT::succ) return;
             // Rebuilds the rows so that their states are read again. The list isn't scrolled back
             // as it is after a tab click, so the player keeps their place.
             ResetSlotData();
             if (!data.RewardList.empty())
                 UIPopup::Instance()->OpenRewardListDlg(data.RewardList, GetText(kTextYourRewards));
         });
}
