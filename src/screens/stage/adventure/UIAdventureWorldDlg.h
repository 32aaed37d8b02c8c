#pragma once
#include "ui/base/UIDialog.h"
#include "ui/lists/UISlot.h"

class UIAdventureDlg;
enum class eSTAGE_TYPE;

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
