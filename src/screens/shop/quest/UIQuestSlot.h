#pragma once
#include <memory>

#include "state/account/SaveData_Quest.h"
#include "ui/cells/UIRewardSlot.h"
#include "ui/lists/UISlotList.h"

class UIImgSelect;

/// Base of the rows that show a goal, the progress towards it and its rewards.
class UIBaseQuestSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;

protected:
    /// The text may pass the goal, the bar does not. A goal of 0 is reached.
    void SetProgress(int64_t amount, int64_t goal);
    void SetState(QuestSaveData::eSTATE state);

    Ref<Text> textDest;
    UISlotList<UIRewardSlot> m_rewardSlotList;

private:
    Ref<Text> textPercent;
    Ref<Image> imgPercent;
    Ref<SceneObject> attachReward, clear;
    Ref<UIImgSelect> stateSelect;  ///< shows the picture of the state's number
};

/// A daily quest. Its click claims it, and its shortcut leads to where it is done.
class UIQuestSlot : public UIBaseQuestSlot {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UISlot::Open;
    void Open(const std::shared_ptr<QuestSaveData>& quest);
    void OpenSample() override;
    void ResetData() override;

    const std::shared_ptr<QuestSaveData>& getSaveData() const { return m_saveData; }

    std::function<void(UIQuestSlot*)> movementAction;

private:
    void OnClick_Movement();

    Ref<Text> textQuestExp;
    Ref<Button> btnMovement;
    std::shared_ptr<QuestSaveData> m_saveData;
};

/// A milestone on the gauge of quest points. It can be pressed only while its reward waits.
class UIAchiQuestSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UISlot::Open;
    void Open(const std::shared_ptr<QuestSaveData>& milestone);
    void OpenSample() override;

    const std::shared_ptr<QuestSaveData>& getQuestSaveData() const { return m_saveData; }

private:
    Ref<Text> textValue;
    Ref<SceneObject> imgQuestExp, imgComplete;
    Color colorInactive{0.7f, 0.66f, 0.76f}, colorActive{0.85f, 0.42f, 0.04f};
    Color m_colorPlain;  ///< the value's colour in the template
    std::shared_ptr<QuestSaveData> m_saveData;
};
