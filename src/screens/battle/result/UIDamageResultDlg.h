/*
 * Declares a popup that keeps no report of its own, so each ResetData reads the current battle's
 * report afresh.
 */
#pragma once
#include "screens/battle/result/BattleReport.h"
#include "ui/base/UIDialog.h"
#include "ui/cells/UIEntitySlot_Result.h"
#include "ui/lists/UISlotList.h"

/// Lists the team with each creature's share of the damage.
class UIDamageResultDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UIDamageResultDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void Open() override;
    void OpenSample() override;
    void ResetData() override { Show(BattleReport::Current()); }

private:
    void Show(const BattleReport& report);

    // The parent for the slots. It must be bound before OnCreate builds the list on it.
    Ref<SceneObject> attachSlot;
    UISlotList<UIEntitySlot_Result> m_zibbetList;
};
