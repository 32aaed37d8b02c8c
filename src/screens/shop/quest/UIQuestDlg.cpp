/*
 * Shows the daily quests as a sorted list and the milestones along a gauge of quest points, and
 * claims their rewards singly or all together. ResetData rebuilds the list, the gauge and the
 * button from SaveData_Quest when the screen opens and after claims, while a change of the save
 * data only redraws the quest rows in place. A single claim is sent directly and ends in a popup.
 * Claiming everything goes through the server's command queue instead, and m_isReceivingAll blocks
 * other claims until that queue has finished.
 */
#include "screens/shop/quest/UIQuestDlg.h"

#include "engine/core/EnumName.h"
#include "net/channel/RequestCommands.h"
#include "net/channel/Server.h"
#include "net/requests/RewardRequests.h"
#include "screens/stage/lists/UIEventDailyDlg.h"
#include "tables/event/QuestTable.h"
#include "tables/shop/ShopTabTable.h"
#include "ui/Screen.h"
#include "ui/widgets/UIImgSelect.h"

namespace {
using eSTATE = QuestSaveData::eSTATE;
constexpr int32_t kGaugeExp = 1000;  // the quest points of a full gauge

const Registered<UIQuestDlg> registered;

SaveList<QuestSaveData> QuestsOf(eQUEST kind) {
    SaveList<QuestSaveData> quests;
    for (const QuestRecord* record : TableMgr::Instance()->questTable->GetQuestRecords(kind))
        quests.push_back(SaveData_Quest::Instance()->GetQuestData(record->index));
    return quests;
}

/// Larger keys come first: quests to claim, those in progress, claimed ones, and within each the furthest.
std::pair<int, int32_t> SortKey(const std::shared_ptr<QuestSaveData>& quest) {
    // The state decides first and the amount only breaks ties: a claimable quest at 3 gives {2, 3}
    // and beats one in progress at 50 with {1, 50}. The amount is the raw count and not the share
    // of the goal, so 40 of 100 ranks above 4 of 5.
    return {quest->state == eSTATE::reward ? 2 : quest->state == eSTATE::progress ? 1 : 0, quest->amount};
}

/// Queues a claim for each waiting reward, either of the milestones or of the other quests. `then` runs when
/// all of them have been answered.
void QueueClaims(bool ofMilestones, std::function<void()> then) {
    Server* server = Server::Instance();
    for (const auto& quest : SaveData_Quest::Instance()->GetRewardQuestList(eQUEST::none))
        if ((quest->getRecord()->quest == eQUEST::quest_complete) == ofMilestones)
            server->AddCommnad(std::make_shared<Command_QuestReward>(quest));
    // Added behind the claims, so its callback marks the end of the batch. If no reward waits it
    // is the only command added, and `then` still gets its turn.
    server->AddCommnad(std::make_shared<Command_TimeCheck>(0.f, std::move(then)));
}
}  // namespace

void UIQuestDlg::Widgets(Binder& bind) {
    UILobbyDlg::Widgets(bind);
    bind("list", list)("btnAllReceive", btnAllReceive)("allReceiveSelect", allReceiveSelect);
    bind("imgPercent", imgExp)("textExp", textExp)("attachAchi", attachAchi);
}

void UIQuestDlg::OnCreate() {
    UILobbyDlg::OnCreate();
    Watch<SaveData_Quest>([this] { m_slotList.ResetData(); });  // the rows stay where they are
    m_slotList = {list, "UI/Slot/UIQuestSlot", [this](UIQuestSlot* slot) { OnClick_Slot(slot); }};
    m_achiSlotList = {nullptr, attachAchi, "UI/Slot/UIAchiQuestSlot",
                      [this](UIAchiQuestSlot* slot) { OnClick_Receive(slot); }};
    SetBtn(btnAllReceive, [this] { OnClick_AllReceive(); });
}

void UIQuestDlg::Open() {
    UILobbyDlg::Open();
    ResetData();
    // Done here and not in ResetData, which also runs after a claim, when the player should keep
    // their place in the list.
    list->SetVerticalPosition(1);
}

void UIQuestDlg::ResetData() {
    SaveList<QuestSaveData> quests = QuestsOf(eQUEST::quest_daily);
    // Quests with equal keys keep the order in which the quest table returned them, because the
    // sort is stable.
    std::ranges::stable_sort(quests, std::greater(), SortKey);
    m_slotList.Fill(quests, [this](UIQuestSlot& slot, const auto& quest) {
        slot.Open(quest);
        // The slot knows nothing of this dialog. Its shortcut button calls whatever action was set
        // here.
        slot.movementAction = [this](UIQuestSlot* row) { OnClick_Movement(row); };
    });
    ResetArchivement();
    ResetAllReciveBtn();
}

void UIQuestDlg::ResetArchivement() {
    const int32_t exp = SaveData_Quest::Instance()->questExp;
    SetText(textExp, Format("{0}", exp));
    SetFillAmount(imgExp, exp, kGaugeExp);
    m_achiSlotList.Fill(QuestsOf(eQUEST::quest_complete), [](UIAchiQuestSlot& slot, const auto& milestone) {
        slot.Open(milestone);
        // The gauge's width stands for kGaugeExp points, so a milestone at 400 is anchored at 0.4
        // of it, halfway up. This must use the same full value as the fill above, or the
        // milestones would not line up with the bar.
        const Vec2 place{static_cast<float>(milestone->getRecord()->clearAmount) / kGaugeExp, 0.5f};
        slot.getRectTr()->SetAnchors(place, place);
        // Both anchors share one point, so a zero offset leaves the milestone right on it,
        // whatever the width of the gauge.
        slot.getRectTr()->SetAnchoredPosition({});
    });
}

void UIQuestDlg::ResetAllReciveBtn() {
    const SaveList<QuestSaveData>& quests = SaveData_Quest::Instance()->dataList;
    // One waiting reward is enough for picture 0. Picture 1 needs each entry of the list to be
    // complete, which also holds for an empty list (0 == 0). Otherwise something is still in
    // progress and no picture is shown.
    if (std::ranges::count(quests, eSTATE::reward, &QuestSaveData::state) > 0)
        allReceiveSelect->SetIndex(0);
    else if (std::ranges::count(quests, eSTATE::complete, &QuestSaveData::state) == std::ssize(quests))
        allReceiveSelect->SetIndex(1);
    else
        allReceiveSelect->Close();
}

// Clicks

void UIQuestDlg::OnClick_Slot(UIQuestSlot* slot) {
    const auto quest = slot->getSaveData();
    if (!quest) return Log::Warning("_questSlot.getSaveData == null");
    if (quest->state != eSTATE::reward) return Log::Warning("questSlot.getSaveData.state =! eSTATE.reward");
    Claim(*quest);
}

void UIQuestDlg::OnClick_Receive(UIAchiQuestSlot* slot) {
    // The state needs no test here, because UIAchiQuestSlot::Open shows the button only while the
    // reward waits.
    if (const auto milestone = slot->getQuestSaveData()) Claim(*milestone);
}

void UIQuestDlg::Claim(const QuestSaveData& quest) {
    if (m_isReceivingAll) return;
    // The answer arrives later, when the reference to the quest may no longer be valid, so the
    // callback keeps the pointer to the table record instead.
    Send(PacketData_QuestReward{quest.tableIdx}, [this, record = quest.getRecord()](eRESULT result) {
        if (result != eRESULT::succ) return;
        UIPopup::Instance()->OpenDlg(record->rewardList, GetText(kTextYourRewards));
        ResetData();
    });
}

/// Claims the quests, and then the milestones that their points have reached. It goes on if the screen is
/// gone.
void UIQuestDlg::OnClick_AllReceive() {
    // Sets the flag and reads its old value in one step, so a second press during a run ends here.
    if (std::exchange(m_isReceivingAll, true)) return;
    auto finish = Guard([this] {
        m_isReceivingAll = false;
        ResetData();
    });
    // The milestones are collected only once the quests have been answered, since the points just
    // earned can turn further milestones into waiting rewards. The outer callback captures
    // `finish` but not the dialog, so this second batch does not depend on the screen.
    QueueClaims(/*ofMilestones=*/false, [finish] { QueueClaims(/*ofMilestones=*/true, finish); });
}

void UIQuestDlg::OnClick_Movement(UIQuestSlot* slot) {
    const QuestRecord* record = slot->getSaveData() ? slot->getSaveData()->getRecord() : nullptr;
    if (!record) return;
    UILobbyScene* lobby = UILobbyScene::Instance();
    switch (record->quick) {
        case eQUICK_MENU::none:
            break;
        case eQUICK_MENU::adventure:
        case eQUICK_MENU::gangrim_dungeon:
            LeaveFor(DlgPath::kAdventure);
            break;
        case eQUICK_MENU::material_dungeon:
            LeaveFor(DlgPath::kDaily);
            break;
        case eQUICK_MENU::shop:
            // This screen closes only if the shop did open; otherwise the player stays here.
            if (lobby->OpenItemShop(eSHOP_TAB::normal)) Close();
            break;
        case eQUICK_MENU::pvp:
            if (!lobby->OpenPvpDlg()) break;
            lobby->getCommand().RemovePop();  // the way back leads here, and the hub would stay below
            Leave();
            break;
        case eQUICK_MENU::gold_buy:
            lobby->OpenChargeDlg(eASSET_KIND::gold);
            break;
        case eQUICK_MENU::stamina_buy:
            lobby->OpenChargeDlg(eASSET_KIND::heart);
            break;
        case eQUICK_MENU::event_dungeon:
            // Passes a number one below the table's: a menuValue of 3 opens the dialog with 2.
            LeaveFor<UIEventDailyDlg>(record->menuValue - 1);
            break;
        default:
            Log::Error("m_questRecord.quick : none code : " + EnumName(record->quick));
    }
}
