#pragma once
#include "ui/lists/UISlot.h"

class UIImgSelect;
enum class eSTAGE_TYPE;
struct StageRecord;

/// A stage on a chapter's map: cleared, next to play, or locked. Each of its selectors has a second picture
/// for the chapter's last stage.
class UIStageSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    using UISlot::Open;
    virtual void Open(const StageRecord* record);
    void OpenSample() override;
    void ResetData() override;

    const StageRecord* getStageRecord() const { return m_stageRecord; }

private:
    void SetRewardData(bool show);

    Ref<Text> textNumber;
    Ref<UIImgSelect> titleUI, frameSel, lockSel, Clear;
    Ref<SceneObject> Reward;
    Ref<Image> rewardIcon;
    const StageRecord* m_stageRecord = nullptr;
};

/// Marks where a stage stands on a chapter's map.
class UIStageSlotPos : public Component {
public:
    void Widgets(Binder& bind) override;

    std::vector<int> linePos;  ///< the markers that a line leads to, by their order in the template
};

/// The map of one chapter. Its template has the landscape and the markers; it makes a node on each marker,
/// named "stage1", "stage2" and so on, and the lines between them.
class UIStageSlotGroup : public UIBase {
public:
    using SlotAction = std::function<void(UISlot*)>;

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIBase::Open;
    virtual void Open(eSTAGE_TYPE type, int chapterNumber, SlotAction action);
    void OpenSample() override;
    void ResetData() override;

private:
    void CreateSlots();
    void CreateLines();
    void CreateLine(int from, int to);

    std::vector<Ref<UIStageSlotPos>> stageSlotPosList;
    std::vector<Ref<UIStageSlot>> stageList;
    Ref<SceneObject> attach, attach_Line, linePrefab;
    eSTAGE_TYPE stageType{};
    int chapter = 0;
    SlotAction onClickSlot;
};
