/*
 * Draws the cells of the quest screen: the daily quest rows, built on a base that handles goal,
 * progress, rewards and state, and the milestones on the points gauge. Open stores the shared save
 * data and draws from it together with its table record; without either, it returns early and
 * leaves the widgets as they were. A daily row can be redrawn in place through ResetData because
 * it keeps its data. Clicks on its shortcut leave the cell through movementAction.
 */
#include "screens/shop/quest/UIQuestSlot.h"

#include "tables/event/QuestTable.h"
#include "ui/Screen.h"
#include "ui/widgets/UIImgSelect.h"

namespace {
using eSTATE = QuestSaveData::eSTATE;

const Registered<UIQuestSlot> registeredQuest;
const Registered<UIAchiQuestSlot> registeredMilestone;

std::shared_ptr<QuestSaveData> SampleQuest(eQUEST kind) {
    const auto records = TableMgr::Instance()->questTable->GetQuestRecords(kind);
    // back() needs a non-empty list, hence the test. A null result is fine for both callers, whose
    // Open accepts it.
    return records.empty() ? nullptr : SaveData_Quest::Instance()->GetQuestData(records.back()->index);
}
}  // namespace

// UIBaseQuestSlot

void UIBaseQuestSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("textDest", textDest)("textPercent", textPercent)("imgPercent", imgPercent);
    // The state picture is optional in a template, so SetState tests stateSelect before using it.
    bind("attachReward", attachReward)("clear", clear).Maybe("stateSelect", stateSelect);
}

void UIBaseQuestSlot::OnCreate() {
    UISlot::OnCreate();
    m_rewardSlotList = {nullptr, attachReward, "UI/Slot/UIRewardSlot"};
}

void UIBaseQuestSlot::SetProgress(int64_t amount, int64_t goal) {
    SetText(textPercent, Format("{0}/{1}", amount, goal));
    // 3 of 4 fills three quarters of the bar. A goal of 0 or less gives no usable share, so the
    // bar is drawn full without dividing.
    goal > 0 ? SetFillAmount(imgPercent, static_cast<double>(amount), static_cast<double>(goal))
             : SetFillAmount(imgPercent, 1);
}

void UIBaseQuestSlot::SetState(eSTATE state) {
    SetImgActive(clear, state == eSTATE::complete);
    // The enum's number is the picture's position, so reordering eSTATE would change which picture
    // a state shows.
    if (stateSelect) stateSelect->SetIndex(static_cast<int>(state));
}

// UIQuestSlot

void UIQuestSlot::Widgets(Binder& bind) {
    UIBaseQuestSlot::Widgets(bind);
    bind("textQuestExp", textQuestExp)("btnMovement", btnMovement);
}

void UIQuestSlot::OnCreate() {
    UIBaseQuestSlot::OnCreate();
    SetBtn(btnMovement, [this] { OnClick_Movement(); });
}

void UIQuestSlot::Open(const std::shared_ptr<QuestSaveData>& quest) {
    UISlot::Open();
    m_saveData = quest;
    ResetData();
}

void UIQuestSlot::OpenSample() {
    Open(SampleQuest(eQUEST::quest_daily));
}

void UIQuestSlot::ResetData() {
    const QuestRecord* record = m_saveData ? m_saveData->getRecord() : nullptr;
    if (!record) return;
    SetIcon(icon, record->icon);
    SetText(textDest, Format(record->getDest(), record->clearAmount));
    // A login quest reads as done or not done instead of as a count: with a clearAmount of 3, an
    // amount of 2 shows 0/1 and an amount of 3 shows 1/1.
    if (record->questClear == eQUEST_CLEAR::login)
        SetProgress(m_saveData->amount >= record->clearAmount ? 1 : 0, 1);
    else
        SetProgress(m_saveData->amount, record->clearAmount);
    SetText(textQuestExp, Format("{0}", record->questExp));
    m_rewardSlotList.Fill(record->rewardList);
    SetState(m_saveData->state);
    // With eQUICK_MENU::none, UIQuestDlg::OnClick_Movement would do nothing, so the button is
    // disabled.
    SetBtnEnable(btnMovement, record->quick != eQUICK_MENU::none);
}

void UIQuestSlot::OnClick_Movement() {
    // The call runs on a copy, so the function stays alive even if the action refills the list and
    // replaces movementAction.
    if (const auto action = movementAction) action(this);
}

// UIAchiQuestSlot

void UIAchiQuestSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("textValue", textValue)("imgQuestExp", imgQuestExp)("imgComplete", imgComplete);
}

void UIAchiQuestSlot::OnCreate() {
    UISlot::OnCreate();
    // Read before Open first recolours the text, so that a reused slot can return to the
    // template's colour.
    m_colorPlain = textValue->GetColor();
}

void UIAchiQuestSlot::Open(const std::shared_ptr<QuestSaveData>& milestone) {
    UISlot::Open();
    m_saveData = milestone;
    const QuestRecord* record = milestone ? milestone->getRecord() : nullptr;
    if (!record) return;
    const eSTATE state = milestone->state;
    const RewardData* reward = record->rewardList.empty() ? nullptr : &record->rewardList.front();
    // A milestone in progress shows the points it needs, and later its first reward. With a
    // clearAmount of 400 and a reward count of 5, the text is 400 in progress, 5 in the active
    // colour while the reward waits, and blank once claimed.
    const bool showsReward = reward && state != eSTATE::progress;
    SetIcon(icon, showsReward ? AssetDefine::GetIconPath(reward) : "");
    SetColor(icon, state == eSTATE::complete ? colorInactive : Color{});
    SetImgActive(imgQuestExp, !showsReward);
    SetImgActive(imgComplete, state == eSTATE::complete);
    SetImgActive(btnClick, state == eSTATE::reward);

    const int32_t value = showsReward ? reward->rewardCount : record->clearAmount;
    SetText(textValue, state == eSTATE::complete ? "" : Format("{0}", value));
    SetTextColor(textValue, state == eSTATE::reward ? colorActive : m_colorPlain);
}

void UIAchiQuestSlot::OpenSample() {
    Open(SampleQuest(eQUEST::quest_complete));
}
