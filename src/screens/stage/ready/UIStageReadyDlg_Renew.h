#pragma once
#include "screens/stage/ready/UIReadyBaseDlg.h"

class UIAutoBattle;
class UIImgSelect;
class UIShowDeckGroup;

/// Shows a stage with its enemies, rewards and cost beside the player's teams, and starts it.
class UIStageReadyDlg_Renew : public UIReadyBaseDlg {
public:
    static constexpr const char* kPath = "UI/Dlg/UIStageReadyDlg_Renew";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIReadyBaseDlg::Open;
    virtual void Open(const StageRecord* record);
    void OpenSample() override;
    void ResetData() override;

    /// Shows the tab's team and makes it the selected one.
    void OnClick_Tab(UIDeckTabSlot* tab) override;
    void OnClick_Start() override;
    void OnClick_Wave() override;
    void OnClick_Clear();

protected:
    /// Reopens the ready dialog of the stage's type.
    std::shared_ptr<Command> ReopenCommand() override;
    void SetEnableBtn();
    void ResetCost();
    void ResetDrive();

    Ref<UIShowDeckGroup> ShowDeckGroup;
    Ref<Button> BtnClear;
    Ref<UIAutoBattle> autoBattle;
    Ref<UIImgSelect> IconCost;
    Ref<SceneObject> objEvent, ObjDriveInfo;
    Ref<Text> TextCost, TextChapter, TextBuffDest;
    Ref<Image> ImgDriveIcon;
    Ref<Text> TextDriveName, TextDriveInfo, TextDriveValue;
};
