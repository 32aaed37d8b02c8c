#pragma once
#include "tables/base/RewardData.h"
#include "ui/lists/UISlot.h"

class Effect;

/// The light cell of an item that a battle gives.
class UIRewardSlot_Renew : public UISlot {
public:
    void Widgets(Binder& bind) override;
    using UISlot::Open;
    virtual void Open(const RewardData& data, bool showCount = true);
    void OpenSample() override;
    void ResetData() override;

    void PlayRewardEffect(bool isLoop);
    /// Returns false without an effect.
    bool IsStopEffect() const;

    Ref<Text> TextCount, textName;
    Ref<Effect> RewardEffect;
    RewardData rewardData;
    bool isShowCount = false;
};
