#pragma once
#include <array>

#include "screens/lobby/UILobbyDlg.h"

class DeckSaveDataGroup;
class UIDeck;
enum class eSTAGE_TYPE;

/// The older team dialog. It edits a copy of a type's selected team, and stores it on apply.
class UIDeckDlg : public UILobbyDlg {
public:
    static constexpr const char* kPath = "UI/Dlg/UIDeckDlg";
    /// The lane has a template with its own board, and the ladders' team a dialog that sends it.
    static const char* GetPath(eSTAGE_TYPE type);

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UILobbyDlg::Open;
    virtual void Open(eSTAGE_TYPE type);
    /// Goes on with that team, whose changes may not be stored yet, in place of the selected one.
    virtual void Open(eSTAGE_TYPE type, const std::shared_ptr<DeckSaveDataGroup>& team);
    void OpenSample() override;
    void UpdateLogic() override;

    virtual void OnClick_Apply();
    virtual void OnClick_Stren();
    virtual void OnClick_Preset();
    virtual void OpenPresetDlg(int deckIdx);
    virtual void ShowPreset(bool show);

    UIDeck* getDeck() const { return deck; }

protected:
    /// Presets 1 to 3 are the stored teams from this index on.
    static constexpr int kFirstPresetIdx = 2;

    std::shared_ptr<Command> ReopenCommand() override;
    /// Copies the edited team into the stored one of its index.
    void StoreDeck();
    void OpenDeck(const std::shared_ptr<DeckSaveDataGroup>& team);

    std::string deckUIPath = "UI/UIDeck";
    Ref<SceneObject> attach_deck;
    Ref<Button> btnApply, btnStren, btnPreset_Open;
    std::array<Ref<Button>, 3> btnPreset;
    Ref<UIDeck> deck;
    eSTAGE_TYPE m_stageType{};
};

/// Edits a preset. However the player leaves it, the edits are kept.
class UIPresetDlg : public UIDeckDlg {
public:
    static constexpr const char* kPath = "UI/Dlg/UIPresetDlg";

    void Widgets(Binder& bind) override;
    using UIDeckDlg::Open;
    virtual void Open(eSTAGE_TYPE type, int index);
    void OpenSample() override;
    void Close() override;

    void OnClick_Apply() override;
    void OpenPresetDlg(int deckIdx) override;
    void ShowPreset(bool show) override;

private:
    Ref<Text> textPreset;
    int m_index = kFirstPresetIdx;
};

/// The older dialog of the ladder team.
class UIPvpDeckDlg : public UIDeckDlg {
public:
    static constexpr const char* kPath = "UI/Dlg/UIPvpDeckDlg";

    using UIDeckDlg::Open;
    void Open() override;
    void Open(eSTAGE_TYPE) override { Open(); }
    void OnClick_Apply() override;
};
