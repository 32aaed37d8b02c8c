#pragma once
#include "ui/base/UIComponent.h"
#include "ui/base/UIDialog.h"
#include "ui/lists/UISlotList.h"

class TweenLongText;
struct RewardData;
struct RewardRecord;
struct StageRecord;

/// The icon of an enemy.
class UIShowMobSlot : public UISlot {
public:
    using UISlot::Open;
    virtual void Open(int32_t creatureId);
    void OpenSample() override;
};

/// A row of enemies' icons.
class UIShowMob : public UIComponent {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIComponent::Open;
    /// An empty list leaves what is shown.
    void Open(const std::vector<int32_t>& creatureIds);
    void OpenSample() override;

private:
    Ref<SceneObject> attach;
    UISlotList<UIShowMobSlot> slotList;
};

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
    /// Empties it.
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

/// The oldest way into a stage: a panel that slides in and starts the battle without a request. Nothing in
/// the game opens it any more.
class UIStageStartDlg : public UIDialog {
public:
    enum class eSTATE { open, close };
    static constexpr const char* kPath = "UI/Dlg/UIStageStartDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIDialog::Open;
    virtual void Open(const StageRecord* record);
    void OpenSample() override;
    /// It closes once it has slid out.
    void OnClick_Close() override { SetState(eSTATE::close); }

private:
    void SetState(eSTATE state);
    void OnFinished_Mover();
    void OnClick_start();

    Ref<Text> textTitle, textDest, textNeed;
    Ref<UIShowReward> showReward;
    Ref<Tween> mover;
    Ref<Button> btnStart;
    const StageRecord* m_stageRecord = nullptr;
    eSTATE m_state = eSTATE::close;
};

/// A text, which its template gives, and a button that closes it.
class UIMessageBox : public UIBase {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;

    Ref<Text> textDest;
    Ref<Button> btnClose;
};
