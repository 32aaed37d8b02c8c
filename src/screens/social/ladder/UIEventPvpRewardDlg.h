#pragma once
#include "ui/base/UIDialog.h"
#include "ui/cells/UIRewardSlot.h"
#include "ui/lists/UISlotList.h"

struct EventPvpRecord;

/// Shows the prize of an event arena.
class UIEventPvpRewardDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UIEventPvpRewardDlg";
    /// Values of a record's `rewardType`: a thing that is sent to the winner, and items of the game.
    enum { kRealPrize, kGameItems };

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIDialog::Open;
    virtual void Open(const EventPvpRecord* record);
    void OpenSample() override;
    void ResetData() override;

private:
    Ref<SceneObject> gameItemReward, realItemReward, attach;
    Ref<Image> imgReward;
    Ref<Text> textRewardDest;
    UISlotList<UIRewardSlot> m_slotList;
    const EventPvpRecord* m_record = nullptr;
};
