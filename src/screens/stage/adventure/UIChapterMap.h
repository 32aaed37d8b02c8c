#pragma once
#include "ui/base/UIBase.h"

class UISlot;
class UIStageSlotGroup;
enum class eSTAGE_TYPE;
struct StageRecord;

/// Shows one chapter at a time, with its title and the arrows to its neighbours. The adventure and the lane
/// defence both use it.
class UIChapterMap : public UIBase {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    /// Builds the chapter's map anew. If it has no template, the map that was shown stays.
    void Show(eSTAGE_TYPE type, int chapter);
    void OpenSample() override;
    /// Redraws the nodes.
    void ResetData() override;

    /// 0 until a chapter has been shown.
    int getGroup() const { return m_group; }
    UIStageSlotGroup* getStageSlotGroup() const { return m_stageSlotGroup; }

    /// Hears of a press on a stage that can be played.
    std::function<void(const StageRecord*)> clickStage;

private:
    std::string GroupPath(int chapter) const;
    /// Returns the template of the chapter, or of the nearest one that has one; empty if there is none.
    std::string FindGroupPath() const;
    void ResetArrows();
    bool IsEnableGroup(int chapter) const;
    void ChangeGroup(int chapter);
    void OnClick_Slot(UISlot* slot);

    std::string resStageGroups;  ///< the path of the chapters' templates; {0} is the chapter
    Ref<Text> textWorld;
    Ref<SceneObject> attachStage;
    Ref<Button> btnArrowRight, btnArrowLeft;
    Ref<UIStageSlotGroup> m_stageSlotGroup;
    eSTAGE_TYPE m_stageType{};
    int m_group = 0;
};
