#pragma once
#include "base/SaveList.h"
#include "ui/base/UIDialog.h"
#include "ui/cells/UIEntitySlot.h"
#include "ui/lists/UISlotList.h"

/// Names the last season's winner and the territory that was won.
class UICragmereWinDlg : public UIDialog {
public:
    void Widgets(Binder& bind) override;
    void Open() override;
    void ResetData() override;

private:
    Ref<Image> m_DriveIcon, m_userIcon;
    Ref<Text> m_DriveTitle, m_DriveName, m_userName, m_win, m_zibsoul;
    Ref<SceneObject> m_User, m_NotUser;
};

/// Base of the notices that show the defenders of a territory.
class UICragmereDefendersDlg : public UIDialog {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void OpenSample() override;

protected:
    void OpenWith(const SaveList<EntitySaveData>& defenders);

private:
    Ref<ScrollView> list;
    UISlotList<UIEntitySlot> m_zibbetList;
};

/// Tells that territories were lost, and which creatures have come home.
class UICragmereDefenceFailDlg : public UICragmereDefendersDlg {
public:
    static constexpr const char* kPath = "UI/Dlg/UICragmereDefenceFailDlg";

    using UIDialog::Open;
    virtual void Open(const SaveList<EntitySaveData>& defenders) { OpenWith(defenders); }
};

/// Shows who stays on the territory that the player has just taken. Closing it empties the defence team, so
/// that the next territory gets one of its own.
class UICragmereResultPosDlg : public UICragmereDefendersDlg {
public:
    static constexpr const char* kPath = "UI/Dlg/UICragmereResultPosDlg";

    using UIDialog::Open;
    virtual void Open(std::function<void()> closeAction);
    void OnClick_Close() override;

private:
    std::function<void()> CloseCallBack;
};

/// The player's result of the last season. Both of its buttons claim the reward.
class UICragmereRewardDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UICragmereRewardDlg";

    /// The souls, with what a running event adds to them.
    static std::string getRewardZibSoul(int32_t souls);

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void Open() override;
    void OpenSample() override;
    void ResetData() override;
    void OnClick_Close() override;

private:
    void ShowResult(int32_t wins, int32_t souls);
    void OnClickGet();

    Ref<Image> m_icon;
    Ref<Text> m_winText, m_getZibsoul;
    Ref<Button> m_btnGet;
    bool m_isClaimed = false;  ///< the request has gone out since the dialog was opened
};
