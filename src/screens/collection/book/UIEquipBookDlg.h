#pragma once
#include "ui/base/UIDialog.h"
#include "ui/cells/UIItemSlot.h"
#include "ui/lists/UISlotList.h"

struct SetRecord;
struct TamerRecord;

/// A row of the equipment books: the items of a set, or those of a tamer.
class UIEquipBookSlot : public UISlot {
public:
    static constexpr const char* kPath = "UI/Slot/UIEquipBookSlot";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UISlot::Open;
    virtual void Open(const SetRecord* record);
    virtual void Open(const TamerRecord* record);
    void OpenSample() override;
    void ResetData() override;

    const SetRecord* getRecord() const { return m_setRecord; }

private:
    void ResetData_TamerEquip();

    Ref<SceneObject> attach;
    Ref<Text> textSetName;
    UISlotList<UIItemSlot> m_slotList;
    const SetRecord* m_setRecord = nullptr;
    const TamerRecord* m_tamerRecord = nullptr;
};

/// The book of equipment sets as a pop-up of its own.
class UIEquipBookDlg : public UIDialog {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void Open() override;
    void ResetData() override;

private:
    Ref<SceneObject> attach;
    UISlotList<UIEquipBookSlot> m_slotList;
};
