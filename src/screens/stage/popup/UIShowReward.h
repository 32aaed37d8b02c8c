#pragma once
#include "ui/base/UIComponent.h"
#include "ui/lists/UISlotList.h"

class TweenLongText;
struct RewardData;
struct RewardRecord;

/// The icon of a reward.
class UIShowRewardSlot : public UISlot {
public:
    using UISlot::Open;
    virtual void Open(const RewardData& line);
    void OpenSample() override;
};

/// A row of rewards' icons. Gold and the creatures' experience get no icon: they are summed up.
class UIShowReward : public UIComponent {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    /// Empties the row.
    void Open() override;
    void OpenSample() override;
    void AddRewardInfo(const RewardRecord* record);
    void AddRewardInfo(int32_t rewardId);
    /// Counts the gold up from 0.
    void ShowAction();

    int32_t getAddNpcExp() const { return m_addNpcExp; }

private:
    Ref<SceneObject> attach;
    Ref<TweenLongText> textTween;
    UISlotList<UIShowRewardSlot> slotList;
    int32_t m_changeGoldValue = 0, m_addNpcExp = 0;
};
