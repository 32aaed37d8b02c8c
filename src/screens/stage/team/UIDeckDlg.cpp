/*
 * Shows a team for editing and decides when the edits are kept. OpenDeck hands UIDeck a copy, and
 * StoreDeck writes that copy back, so what is not stored or sent leaves the saved team alone. The
 * normal dialog stores on apply, the preset dialog when it closes or switches to another preset,
 * and the ladder dialog sends the team with a request. ReopenCommand carries unsaved edits over a
 * visit to another dialog.
 */
#include "screens/stage/team/UIDeckDlg.h"

#include <map>

#include "screens/stage/team/UIDeck.h"
#include "screens/stage/team/UIDeckStrenDlg.h"
#include "state/device/SaveData_Deck.h"
#include "state/stage/SaveData_Stage.h"
#include "tables/base/TableEnums.h"
#include "ui/Screen.h"

namespace {
const Registered<UIDeckDlg> registered;
const Registered<UIPresetDlg> registeredPreset;
const Registered<UIPvpDeckDlg> registeredPvp;

/// The creatures' serials by their positions, as they are stored.
std::map<int32_t, int64_t> GetStoredPlaces(eSTAGE_TYPE type, int32_t index) {
    std::map<int32_t, int64_t> places;
    // Empty positions are left out, so two maps are equal just when the same creatures stand on
    // the same positions.
    for (const auto& position : SaveData_Deck::Instance()->GetDeckGroup(type, index)->dataList)
        if (position->entitySlot != 0) places[position->slot] = position->entitySlot;
    return places;
}
}  // namespace

const char* UIDeckDlg::GetPath(eSTAGE_TYPE type) {
    // The ladder types come first because they have a dialog class of their own; the defence path
    // only swaps the layout of this one.
    if (SaveData_Deck::IsPvpDeck(type)) return UIPvpDeckDlg::kPath;
    return type == eSTAGE_TYPE::defence ? "UI/Dlg/UIDefenceDeckDlg" : kPath;
}

void UIDeckDlg::Widgets(Binder& bind) {
    UILobbyDlg::Widgets(bind);
    bind("deckUIPath", deckUIPath)("attach_deck", attach_deck);
    bind.Maybe("btnApply", btnApply).Maybe("btnOpenStren", btnStren).Maybe("btnPreset_Open", btnPreset_Open);
    bind.Maybe("btnPreset_1", btnPreset[0])
        .Maybe("btnPreset_2", btnPreset[1])
        .Maybe("btnPreset_3", btnPreset[2]);
}

void UIDeckDlg::OnCreate() {
    UILobbyDlg::OnCreate();
    SetBtn(btnApply, [this] { OnClick_Apply(); });
    SetBtn(btnStren, [this] { OnClick_Stren(); });
    SetBtn(btnPreset_Open, [this] { OnClick_Preset(); });
    for (int i = 0; i < std::ssize(btnPreset); ++i)
        SetBtn(btnPreset[i], [this, i] { OpenPresetDlg(kFirstPresetIdx + i); });
    deck = ResUtil::CreateUI<UIDeck>(deckUIPath.empty() ? "UI/UIDeck" : deckUIPath, attach_deck);
    // The other methods use deck without testing it, so the dialog does not stay without one.
    if (!deck) return Object()->Destroy();
    // Anchors at both corners and no extra size stretch the board over the whole of attach_deck.
    deck->getRectTr()->SetAnchors({0, 0}, {1, 1});
    deck->getRectTr()->SetSizeDelta({});
}

void UIDeckDlg::Open(eSTAGE_TYPE type) {
    Open(type, SaveData_Deck::Instance()->GetSelectDeckGroup(type));
}

void UIDeckDlg::Open(eSTAGE_TYPE type, const std::shared_ptr<DeckSaveDataGroup>& team) {
    m_stageType = type;
    OpenDeck(team);
}

void UIDeckDlg::OpenDeck(const std::shared_ptr<DeckSaveDataGroup>& team) {
    UILobbyDlg::Open();
    deck->Open(team->Copy());
    ShowPreset(false);
}

void UIDeckDlg::OpenSample() {
    Open(eSTAGE_TYPE::easy);
}

void UIDeckDlg::UpdateLogic() {
    deck->UpdateLogic();
}

std::shared_ptr<Command> UIDeckDlg::ReopenCommand() {
    const auto& team = deck->getDeckSaveData();
    // Taken on leaving, to be compared on return. If position 1 held 7 and a preset edit has
    // stored 9 there, the maps differ and the stored team is opened; if they are equal, the team
    // with its unsaved edits comes back.
    const auto places = GetStoredPlaces(m_stageType, team->index);
    // The captured pointer keeps the edited copy alive while the dialog is closed.
    return std::make_shared<Command_Reopen>([type = m_stageType, team, places](UILobbyScene& lobby) {
        auto* dialog = lobby.GetDlg<UIDeckDlg>(GetPath(type));
        if (!dialog) return dialog;
        // The player may have changed this very team as a preset, which "Done" must not undo.
        const bool isChanged = GetStoredPlaces(type, team->index) != places;
        isChanged ? dialog->Open(type) : dialog->Open(type, team);
        return dialog;
    });
}

void UIDeckDlg::StoreDeck() {
    if (const auto& team = deck->getDeckSaveData()) SaveData_Deck::Instance()->SetDeck(m_stageType, *team);
}

void UIDeckDlg::ShowPreset(bool show) {
    for (Button* button : btnPreset) SetImgActive(button, show);
}

void UIDeckDlg::OnClick_Apply() {
    StoreDeck();
    OnClick_Close();
}

void UIDeckDlg::OnClick_Stren() {
    LeaveFor<UIDeckStrenDlg>(m_stageType, deck->getDeckSaveData());
}

void UIDeckDlg::OnClick_Preset() {
    // A preset hides its own button, so one button alone does not tell whether they are shown.
    const auto isShown = [](const Ref<Button>& button) { return button && button->Object()->IsActive(); };
    ShowPreset(std::ranges::none_of(btnPreset, isShown));
}

void UIDeckDlg::OpenPresetDlg(int deckIdx) {
    // Leaves this dialog, whereas the preset dialog's override stays and loads the other preset in
    // place.
    LeaveFor<UIPresetDlg>(m_stageType, deckIdx);
}

// UIPresetDlg

void UIPresetDlg::Widgets(Binder& bind) {
    UIDeckDlg::Widgets(bind);
    bind("textPreset", textPreset);
}

void UIPresetDlg::Open(eSTAGE_TYPE type, int index) {
    m_index = index;
    m_stageType = type;
    OpenDeck(SaveData_Deck::Instance()->GetDeckGroup(type, index));
    deck->ShowDeckBuffInfo(false);
    // The player sees presets counted from 1: kFirstPresetIdx itself is shown as 1.
    SetText(textPreset, std::to_string(index - kFirstPresetIdx + 1));
}

void UIPresetDlg::OpenSample() {
    Open(eSTAGE_TYPE::easy, kFirstPresetIdx);
    ShowPreset(true);
}

void UIPresetDlg::Close() {
    // A closed dialog has no current edits, so closing it again must not write its old copy over
    // the stored preset.
    if (isOpen()) StoreDeck();
    UIDeckDlg::Close();
}

void UIPresetDlg::ShowPreset(bool show) {
    // The preset being edited gets no button, as pressing it would only open the same one again.
    for (int i = 0; i < std::ssize(btnPreset); ++i)
        SetImgActive(btnPreset[i], show && kFirstPresetIdx + i != m_index);
}

void UIPresetDlg::OpenPresetDlg(int deckIdx) {
    // Has to come before Open, which replaces the edited copy with the next preset's.
    StoreDeck();
    Open(m_stageType, deckIdx);
}

void UIPresetDlg::OnClick_Apply() {
    // Only the ladder types need a request; the others close at once.
    if (!SaveData_Stage::IsPvpType(m_stageType)) return OnClick_Close();
    Log::Info("preset : ");
    UIDeck::SendPvpDeck(*deck->getDeckSaveData(), Guard([this] { OnClick_Close(); }));
}

// UIPvpDeckDlg

void UIPvpDeckDlg::Open() {
    UIDeckDlg::Open(eSTAGE_TYPE::pvp);
}

void UIPvpDeckDlg::OnClick_Apply() {
    // Closing waits for the accepted request and the box that follows it. With an empty or
    // rejected team the dialog stays open and keeps the edits.
    UIDeck::SendPvpDeck(*deck->getDeckSaveData(), Guard([this] { OnClick_Close(); }));
}
