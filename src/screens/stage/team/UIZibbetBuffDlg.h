#pragma once
#include "screens/lobby/UILobbyDlg.h"

class DeckSaveDataGroup;
class UIDeckTabGroup;
class UIDeckTabSlot;
class UIFamilyBuffs;
class UIShowDeckGroup;

/// Shows the family bonuses of each team of a stage type. It changes nothing.
class UIZibbetBuffDlg : public UILobbyDlg {
public:
    static constexpr const char* kPath = "UI/Dlg/UIZibbetBuffDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UILobbyDlg::Open;
    /// Begins with that team instead of the selected one if it is given.
    virtual void Open(const StageRecord* record, const std::shared_ptr<DeckSaveDataGroup>& team = nullptr);
    void OpenSample() override;

    void OnClick_Tab(UIDeckTabSlot* tab);
    void OnClick_Stren();

protected:
    std::shared_ptr<Command> ReopenCommand() override;

private:
    Ref<UIDeckTabGroup> DeckTabGroup;
    Ref<UIShowDeckGroup> ShowDeckGroup;
    Ref<UIFamilyBuffs> familyBuffs;
    Ref<Button> BtnStren;
    const StageRecord* stageRecord = nullptr;
};
