#pragma once
#include "screens/stage/ready/UIStageReadyDlg_Renew.h"

/// The ready dialog of the island. It has two teams: one attacks, and the other stays on the territory if
/// the attack wins.
class UIStageReadyDlg_Cragmere : public UIStageReadyDlg_Renew {
public:
    static constexpr const char* kPath = "UI/Dlg/UIStageReadyDlg_Cragmere";

    static std::shared_ptr<DeckSaveDataGroup> GetAttackTeam();
    static std::shared_ptr<DeckSaveDataGroup> GetDefenceTeam();

    void Widgets(Binder& bind) override;
    using UIStageReadyDlg_Renew::Open;
    void Open(const StageRecord* record) override;
    void OpenSample() override;
    void UpdateLogic() override;

    /// Only shows the tab's team: the attack team stays the selected one.
    void OnClick_Tab(UIDeckTabSlot* tab) override;
    void OnClick_Start() override;

private:
    Ref<SceneObject> DeckHelp;  ///< tells that no defence team is needed
};
