#pragma once
#include "screens/stage/hub/UIStagePickDlg.h"

class UIAdventureDlg;
class UIAdventureStageDlg;
class UIAdventureWorldDlg;

/// The story's stages in four difficulties, as a map for each chapter.
class UIAdventureDlg : public UIStagePickDlg {
public:
    static constexpr const char* kPath = DlgPath::kAdventure;

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void Open() override;
    /// Opens on the stage's difficulty and chapter.
    virtual void Open(const StageRecord* record);
    void ResetData() override;
    /// Goes from the chapter picker back to the map, and from the map to the screen before.
    void OnClick_Close() override;

    Ref<UIAdventureWorldDlg> worldDlg;
    Ref<UIAdventureStageDlg> stageDlg;
};
