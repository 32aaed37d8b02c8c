#pragma once
#include "ui/base/UIDialog.h"
#include "ui/cells/UIEntityShowSlot.h"
#include "ui/lists/UISlotList.h"

struct EvoConditionRecord;

/// Lets the player pick one of several possible fusions. The game stands still while it is open.
class UIShowEvolDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UIShowEvolDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIDialog::Open;
    /// `onPicked` runs after the fusion button has been given the pick.
    void Open(std::vector<const EvoConditionRecord*> records, std::function<void()> onPicked);
    void OpenSample() override;
    void ResetData() override;
    void Close() override;

private:
    void OnClick_Slot(UIEntityShowSlot* slot);

    Ref<ScrollView> list;
    int TargetSpacing_X = 2000;  ///< keeps the models out of each other's pictures
    std::vector<const EvoConditionRecord*> m_records;
    UISlotList<UIEntityShowSlot> m_slotList;
    std::function<void()> m_OnCallBack;
    bool m_hasPaused = false;
};
