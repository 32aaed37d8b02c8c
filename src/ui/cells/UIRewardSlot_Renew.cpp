/*
 * Shows one reward as a cell with an icon, a name and an optional count. Open stores the reward
 * and the count flag, and ResetData draws from those stored fields, so the cell can be redrawn
 * without passing the reward again. The effect runs apart from this: opening hides it, and the
 * owner starts and polls it.
 */
#include "ui/cells/UIRewardSlot_Renew.h"

#include "core/effects/Effect.h"
#include "tables/item/ItemTable.h"
#include "ui/Sample.h"
#include "ui/Screen.h"

namespace {
const Registered<UIRewardSlot_Renew> registered;
}  // namespace

void UIRewardSlot_Renew::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind.Maybe("textCount", TextCount).Maybe("textName", textName).Maybe("RewardEffect", RewardEffect);
}

void UIRewardSlot_Renew::Open(const RewardData& data, bool showCount) {
    UISlot::Open();
    SetImgActive(RewardEffect, false);
    rewardData = data;
    isShowCount = showCount;
    ResetData();
}

void UIRewardSlot_Renew::OpenSample() {
    // Every matching reward opens the same cell, so the last item in the samples stays visible.
    for (const RewardData& reward : Sample::Rewards())
        if (reward.rewardKind == eASSET_KIND::item) Open(reward);
    PlayRewardEffect(true);
}

void UIRewardSlot_Renew::ResetData() {
    const eASSET_KIND kind = AssetDefine::KindOfValue(rewardData.rewardKind);
    // An item without a record leaves icon, name and count as they were.
    if (kind == eASSET_KIND::item && !rewardData.getItemRecord()) return;
    SetIcon(icon, AssetDefine::GetIconPath(kind, rewardData.rewardValue));
    SetText(textName, AssetDefine::GetName(kind, rewardData.rewardValue));
    SetText(TextCount, isShowCount ? Format("{0}", rewardData.rewardCount) : "");
}

void UIRewardSlot_Renew::PlayRewardEffect(bool isLoop) {
    if (!RewardEffect) return;
    RewardEffect->Open();
    RewardEffect->Play(isLoop);
}

bool UIRewardSlot_Renew::IsStopEffect() const {
    return RewardEffect && RewardEffect->IsStop();
}
