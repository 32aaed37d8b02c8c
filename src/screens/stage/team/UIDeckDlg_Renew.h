#pragma once
#include "screens/lobby/UILobbyDlg.h"

class DeckSaveDataGroup;
class UIDeck;
class UIDeckTabGroup;
class UIDeckTabSlot;
enum class eSTAGE_TYPE;

/// Edits a team on the board that its stage type uses.
class UIShowDeck : public UIBase {
public:
    void Widgets(Binder& bind) override;
    using UIBase::Open;
    virtual void Open(const std::shared_ptr<DeckSaveDataGroup>& team, eSTAGE_TYPE type);
    void ResetData() override;
    void UpdateLogic() override;

    const std::shared_ptr<DeckSaveDataGroup>& getDeckGroup() const { return deckGroup; }

private:
    Ref<UIDeck> Deck_Adventure, Deck_Defence;
    eSTAGE_TYPE stageType{};
    std::shared_ptr<DeckSaveDataGroup> deckGroup;
};

/// The team editor. Teams on the device change at once; the ladder team changes when it is sent.
class UIDeckDlg_Renew : public UILobbyDlg {
public:
    static constexpr const char* kPath = "UI/Dlg/UIDeckDlg_Renew";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UILobbyDlg::Open;
    /// Edits the teams of the stage's type. It opens on that team instead of the selected one if it is given.
    virtual void Open(const StageRecord* record, const std::shared_ptr<DeckSaveDataGroup>& team = nullptr);
    void OpenSample() override;
    /// Unlike other screens it also goes back when code closes it.
    void Close() override;
    void UpdateLogic() override;

    void OnClick_Tab(UIDeckTabSlot* tab);
    void OnClick_Select();
    void OnClick_AdventureSelect() { Close(); }
    void OnClick_PvpSelect();
    void OnClick_CampSten();
    void OnClick_BuffEffect();

    const StageRecord* getStageRecord() const { return stageRecord; }

protected:
    std::shared_ptr<Command> ReopenCommand() override;

private:
    void ResetTabSlot(const std::shared_ptr<DeckSaveDataGroup>& team);

    Ref<UIShowDeck> ShowDeck;
    Ref<UIDeckTabGroup> DeckTabGroup;
    Ref<SceneObject> DeckHelp;  ///< tells that the island has no room for another defence
    Ref<Button> BtnBuffEffect, BtnCampSten, BtnSelect;
    const StageRecord* stageRecord = nullptr;
    bool m_isLeaving = false;  ///< it is closing to open another screen, so it must not go back
};
