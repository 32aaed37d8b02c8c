#pragma once
#include "screens/stage/ready/UIReadyBaseDlg.h"

class UIDeckSlotGroup;

/// Shows an opponent of the arena beside the player's ladder team, and starts the battle.
class UIPvpReadyDlg_Renew : public UIReadyBaseDlg {
public:
    static constexpr const char* kPath = "UI/Dlg/UIPvpReadyDlg_Renew";

    void Widgets(Binder& bind) override;
    using UIReadyBaseDlg::Open;
    /// `isHistory` marks a revenge.
    virtual void Open(const StageRecord* record, std::shared_ptr<PvpCharInfo> opponent, bool isHistory);
    void OpenSample() override;

    void OnClick_Tab(UIDeckTabSlot* tab) override;
    void OnClick_Start() override;
    void OnClick_Wave() override;

protected:
    std::shared_ptr<Command> ReopenCommand() override;

private:
    void ResetMonstSlot();

    Ref<UIDeckSlotGroup> DeckSlotGroup;
    std::shared_ptr<PvpCharInfo> pvpCharInfo;
    bool isPvpHistory = false;
};
