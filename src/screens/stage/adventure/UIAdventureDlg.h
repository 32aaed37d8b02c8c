#pragma once
#include "screens/stage/hub/UIStagePickDlg.h"
#include "ui/lists/UISlot.h"

class UIAdventureDlg;
class UIChapterMap;
class UIDrop;
enum class eSTAGE_TYPE;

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

/// A chapter in the chapter picker.
class UIWorldStageSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    using UISlot::Open;
    virtual void Open(eSTAGE_TYPE type, int chapter);
    void OpenSample() override;
    void ResetData() override;

    int getGroup() const { return m_group; }

private:
    Ref<Text> textNumber;
    Ref<SceneObject> Clear, Lock;
    eSTAGE_TYPE m_stageType{};
    int m_group = 0;
};

/// The chapter picker, which lies over the map. Its cells "slots0", "slots1", ... are the chapters in order.
class UIAdventureWorldDlg : public UIDialog {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void Open() override;
    void Close() override;
    void ResetData() override;

    Ref<UIAdventureDlg> adventurDlg;

private:
    void Select(UIWorldStageSlot* slot);
    void OnClick_StageSlot(UIWorldStageSlot* slot);
    void OnClick_Enter();

    std::vector<Ref<UIWorldStageSlot>> slots;
    Ref<Button> btnEnter;
    Ref<UIWorldStageSlot> m_selectSlot;
};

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
