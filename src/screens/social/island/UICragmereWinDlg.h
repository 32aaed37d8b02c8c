#pragma once
#include "ui/base/UIDialog.h"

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
