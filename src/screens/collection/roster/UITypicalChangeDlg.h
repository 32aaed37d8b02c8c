#pragma once
#include "ui/base/UIDialog.h"
#include "ui/cells/UIEntitySlot.h"
#include "ui/lists/UISlotList.h"

/// Chooses the form that stands for the player on the home page. The choice stays on the device.
class UITypicalChangeDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UITypicalChangeDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void Open() override;
    void ResetData() override;

private:
    void OnClick_Slot(UIEntitySlot* cell);
    void OnClick_Change();

    Ref<Button> btnChange, btnConfirm;
    Ref<ScrollView> list;
    Ref<UITabGroup> tabGroup;
    UISlotList<UIEntitySlot> m_slotList;
};
