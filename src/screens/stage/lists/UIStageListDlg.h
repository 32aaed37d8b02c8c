#pragma once
#include "screens/stage/hub/UIStagePickDlg.h"
#include "ui/cells/UIRewardSlot.h"
#include "ui/lists/UISlotList.h"

/// A stage as a row of a list, with a glimpse of its rewards.
class UIBattleSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UISlot::Open;
    virtual void Open(const StageRecord* record);
    void OpenSample() override;

    void SetLock(bool isLocked) { SetImgActive(imgLock, isLocked); }
    bool isLock() const { return imgLock->IsActive(); }
    const StageRecord* getRecord() const { return m_record; }

private:
    Ref<Text> textTitle;
    Ref<SceneObject> attachSlot, imgLock;
    const StageRecord* m_record = nullptr;
    UISlotList<UIRewardSlot> m_rewardSlotList;
};

/// How often the stages of one type can still be played today.
struct PlaysLeft {
    static PlaysLeft OfStage(const StageRecord& stage);
    /// The same, and whether an event runs for the stage's type.
    static PlaysLeft WithEvent(const StageRecord& stage);

    int count = 0;
    bool isEvent = false;
};

/// Base of the screens that list stages as rows. A first press selects a row and a second one starts it.
/// Its templates start from UI/Frame/StageListPage.
class UIStageListDlg : public UIStagePickDlg {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;

protected:
    using Stages = std::vector<const StageRecord*>;

    /// Shows the stages and presses the first one.
    void FillRows(const Stages& stages, const std::function<bool(const StageRecord&)>& isLocked);
    void ShowPlaysLeft(PlaysLeft plays);
    void HidePlaysLeft();
    /// Returns null without a selected row.
    const StageRecord* GetSelectStage() const;

    virtual bool CanSelect(const UIBattleSlot& row) const { return !row.isLock(); }
    virtual void OnSelect(const StageRecord&) {}
    virtual void StartStage(const StageRecord& stage) = 0;

    Ref<Button> btnStart;

private:
    void OnClick_Slot(UIBattleSlot* row);
    void OnClick_Start();

    Ref<ScrollView> list;
    Ref<Text> textStartCount;
    Ref<SceneObject> objEvent;
    UISlotList<UIBattleSlot> m_battleSlotList;
};
