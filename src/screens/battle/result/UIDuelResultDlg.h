#pragma once
#include "screens/battle/result/BattleReport.h"
#include "ui/base/UIDialog.h"
#include "ui/cells/UIEntitySlot_Result.h"
#include "ui/lists/UISlotList.h"

struct PvpCharInfo;

/// Base of the results that set two players' teams side by side, each creature with its damage.
class UIDuelResultDlg : public UIDialog {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    virtual void OnClick_Enter() = 0;

protected:
    /// Without an opponent the right list stays empty.
    void ShowTeams(const SaveList<EntitySaveData>& team, const PvpCharInfo* opponent);

    BattleReport m_report;

private:
    Ref<SceneObject> attach_L, attach_R;
    Ref<Button> btnEnter;
    UISlotList<UIEntitySlot_Result> m_slotList_L, m_slotList_R;
};
