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

/// Asks for the e-mail address under which a prize outside the game is claimed.
class UIInputDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UIInputDlg";
    using SendAction = std::function<void(const std::string&)>;

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIDialog::Open;
    /// The action receives a valid address.
    virtual void Open(SendAction action);

private:
    void OnClick_Send();

    Ref<InputField> inputEmail;
    Ref<Button> btnSend;
    SendAction m_sendAction;
};
