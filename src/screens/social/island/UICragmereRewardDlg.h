#pragma once
#include "ui/base/UIDialog.h"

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
