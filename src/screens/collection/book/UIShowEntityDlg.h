#pragma once
#include "ui/base/UIDialog.h"
#include "ui/cells/UIEntityShowSlot.h"
#include "ui/lists/UISlotList.h"

struct EntityGroupData;

/// Shows all forms of a species side by side. A tap on one shows its skills.
class UIShowEntityDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UIShowEntityDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIDialog::Open;
    virtual void Open(const EntityGroupData* group);
    void OpenSample() override;
    void ResetData() override;

private:
    void OnClick_Slot(const UIEntityShowSlot& cell);

    Ref<SceneObject> attach;
    int TargetSpacing_X = 2000;  ///< between the places where the models are drawn
    UISlotList<UIEntityShowSlot> m_slotList;
    const EntityGroupData* m_entityGroup = nullptr;
    bool checkClick = false;  ///< a skill preview is open
};
