#pragma once
#include "screens/stage/hub/UIStagePickDlg.h"

class UIChapterMap;

/// The stages of the lane defence as a chapter map, with the way to the shop that takes their medals.
class UIDefAdventureDlg : public UIStagePickDlg {
public:
    static constexpr const char* kPath = "UI/Dlg/UIDefAdventureDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    /// Opens on the chapter of the next stage to play.
    void Open() override;
    virtual void Open(const StageRecord* record);

private:
    void OnClick_Slot(const StageRecord* stage);
    void OnClickShop();

    Ref<UIChapterMap> StageSelectContent;
    Ref<Button> m_btnShop;
};
