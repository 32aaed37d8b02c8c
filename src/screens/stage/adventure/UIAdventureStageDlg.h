#pragma once
#include "ui/base/UIDialog.h"

class UIAdventureDlg;
class UIChapterMap;
class UIDrop;
enum class eSTAGE_TYPE;
struct StageRecord;

/// The adventure's page with the chapter map and the choice of difficulty.
class UIAdventureStageDlg : public UIDialog {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    /// Opens where the player has got to.
    void Open() override;
    virtual void Open(const StageRecord* record);
    /// Shows that chapter of the selected difficulty.
    virtual void Open(int chapter);
    void ResetData() override;

    int getGroup() const;
    eSTAGE_TYPE getStageType() const;

    Ref<UIAdventureDlg> adventurDlg;

private:
    const StageRecord* FindOpeningRecord() const;
    /// Shows the difficulty of that entry. If it is locked, returns the stage to clear first instead.
    const StageRecord* GetCheckRecord(int index);

    void OnClick_World();
    void OnChange_StageType(int index);
    void OnClick_Slot(const StageRecord* stage);

    Ref<Button> btnWorld;
    Ref<UIDrop> dropType;
    Ref<UIChapterMap> chapterMap;
    int m_stageTypeIdx = 0;  ///< the entry whose map is shown
};
