/*
 * Splits reward lines into two running sums, for gold and experience, and a row of icons for the
 * rest. Opening clears all three, AddRewardInfo may then be called several times, and ShowAction
 * comes last because it reads the gold sum at that moment.
 */
#include "screens/stage/popup/UIShowReward.h"

#include "tables/item/RewardTable.h"
#include "ui/Sample.h"
#include "ui/Screen.h"
#include "ui/widgets/TweenLongText.h"

namespace {
const Registered<UIShowRewardSlot> registeredRewardSlot;
const Registered<UIShowReward> registeredRewards;
}  // namespace

void UIShowRewardSlot::Open(const RewardData& line) {
    Open();
    SetIcon(icon, AssetDefine::GetIconPath(line.rewardKind, line.rewardValue));
}

void UIShowRewardSlot::OpenSample() {
    Open(Sample::Rewards().front());
}

void UIShowReward::Widgets(Binder& bind) {
    bind("attach", attach).Maybe("textTween", textTween);
}

void UIShowReward::OnCreate() {
    slotList = {nullptr, attach, "UI/Slot/UIShowRewardSlot"};
}

void UIShowReward::Open() {
    UIComponent::Open();
    slotList.ClearSlotList();
    m_changeGoldValue = m_addNpcExp = 0;
}

void UIShowReward::OpenSample() {
    RewardRecord record;
    record.rewardList = Sample::Rewards();
    Open();
    AddRewardInfo(&record);
    ShowAction();
}

void UIShowReward::AddRewardInfo(const RewardRecord* record) {
    if (!record) return;
    for (const RewardData& line : record->rewardList) {
        // Gold of 100 and 50 plus one item give a sum of 150 and one icon. An icon takes the slot
        // at the count of open ones, so with two open it is slot 2.
        if (line.rewardKind == eASSET_KIND::entity_exp)
            m_addNpcExp += line.rewardCount;
        else if (line.rewardKind == eASSET_KIND::gold)
            m_changeGoldValue += line.rewardCount;
        else if (UIShowRewardSlot* slot = slotList.GetSlot(slotList.GetOpenSlotCount()))
            slot->Open(line);
    }
}

void UIShowReward::AddRewardInfo(int32_t rewardId) {
    // If the lookup gives null, the other overload adds nothing.
    AddRewardInfo(TableMgr::Instance()->rewardTable->GetRecord(rewardId));
}

void UIShowReward::ShowAction() {
    if (!textTween) return;
    textTween->from = 0;
    textTween->to = m_changeGoldValue;
    textTween->Restart();
}
