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
    for (const RewardData& reward : Sample::Rewards())
        if (reward.rewardKind == eASSET_KIND::item) Open(reward);
    PlayRewardEffect(true);
}

void UIRewardSlot_Renew::ResetData() {
    const ItemRecord* record = rewardData.getItemRecord();
    if (!record) return;
    SetIcon(icon, AssetDefine::GetIconPath(eASSET_KIND::item, record->index));
    SetText(textName, record->getName());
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
