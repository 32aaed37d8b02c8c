/*
 * Edits the teams of one stage type through a tab group, which picks a team, and a holder, which
 * shows it on one of two boards. Opening with a stage record fills the tabs; the tab callback then
 * passes the chosen team to the holder. The holder's team and the stage record are what the later
 * steps read: sending, reopening and moving on to the buff screen.
 */
#include "screens/stage/team/UIDeckDlg_Renew.h"

#include "screens/stage/team/UIDeck.h"
#include "screens/stage/team/UIDeckStrenDlg_Renew.h"
#include "screens/stage/team/UIZibbetBuffDlg.h"
#include "state/device/SaveData_Deck.h"
#include "state/social/SaveData_Cragmere.h"
#include "tables/stage/StageTable.h"
#include "ui/Sample.h"
#include "ui/Screen.h"
#include "ui/team/UIDeckTabGroup.h"

namespace {
constexpr int kIslandDefenceTeam = 1;

const Registered<UIShowDeck> registeredHolder;
const Registered<UIDeckDlg_Renew> registered;
}  // namespace

void UIShowDeck::Widgets(Binder& bind) {
    bind.Maybe("Deck_Adventure", Deck_Adventure).Maybe("Deck_Defence", Deck_Defence);
}

void UIShowDeck::Open(const std::shared_ptr<DeckSaveDataGroup>& team, eSTAGE_TYPE type) {
    Open();
    if (!team) return;
    // ResetData closes both boards whichever type it shows, so both must be there before the team
    // is stored.
    if (!Deck_Adventure) return Log::Error("Deck_Adventure == null. Check Inspector.");
    if (!Deck_Defence) return Log::Error("Deck_Defence == null. Check Inspector.");
    deckGroup = team;
    stageType = type;
    ResetData();
}

// Closing both boards first keeps the old one from staying visible when the type changes. Without
// a team there is nothing to redraw.
void UIShowDeck::ResetData() {
    if (!deckGroup) return;
    Deck_Adventure->Close();
    Deck_Defence->Close();
    (stageType == eSTAGE_TYPE::defence ? Deck_Defence : Deck_Adventure)->Open(deckGroup);
}

void UIShowDeck::UpdateLogic() {
    for (UIDeck* deck : {Deck_Adventure.Get(), Deck_Defence.Get()})
        if (deck && deck->isOpen()) deck->UpdateLogic();
}

// UIDeckDlg_Renew

void UIDeckDlg_Renew::Widgets(Binder& bind) {
    UILobbyDlg::Widgets(bind);
    bind("ShowDeck", ShowDeck)("DeckTabGroup", DeckTabGroup)("DeckHelp", DeckHelp);
    bind("BtnBuffEffect", BtnBuffEffect)("BtnCampSten", BtnCampSten)("BtnSelect", BtnSelect);
    bind.Handler("OnClick_AdventureSelect", [this] { OnClick_AdventureSelect(); });
}

void UIDeckDlg_Renew::OnCreate() {
    UILobbyDlg::OnCreate();
    SetBtn(BtnBuffEffect, [this] { OnClick_BuffEffect(); });
    SetBtn(BtnCampSten, [this] { OnClick_CampSten(); });
    SetBtn(BtnSelect, [this] { OnClick_Select(); });
}

void UIDeckDlg_Renew::Open(const StageRecord* record, const std::shared_ptr<DeckSaveDataGroup>& team) {
    Open();
    if (!record) return;
    // Must be set before the tabs open, because OnClick_Tab reads the stage type from it.
    stageRecord = record;
    ResetTabSlot(team);
}

void UIDeckDlg_Renew::OpenSample() {
    Open(Sample::Stage());
}

void UIDeckDlg_Renew::Close() {
    UILobbyScene* lobby = UILobbyScene::Instance();
    // The open check has to precede the base Close, so that closing a dialog that is already
    // closed does not go back a second time.
    if (lobby && isOpen() && !m_isLeaving) lobby->GoBack();
    UILobbyDlg::Close();
}

void UIDeckDlg_Renew::UpdateLogic() {
    ShowDeck->UpdateLogic();
}

std::shared_ptr<Command> UIDeckDlg_Renew::ReopenCommand() {
    return Reopen<UIDeckDlg_Renew>(stageRecord, ShowDeck->getDeckGroup());
}

void UIDeckDlg_Renew::ResetTabSlot(const std::shared_ptr<DeckSaveDataGroup>& team) {
    DeckTabGroup->Open(
        stageRecord, [this](UIDeckTabSlot* tab) { OnClick_Tab(tab); }, team);
}

void UIDeckDlg_Renew::OnClick_Tab(UIDeckTabSlot* tab) {
    const auto team = DeckTabGroup->SelectTeam(tab);
    if (!team) return;
    ShowDeck->Open(team, stageRecord->stageType);
    // The help needs all three conditions: on a cragmere stage with the slots full, the tab of
    // team 1 shows it and the tab of team 0 hides it.
    SetImgActive(DeckHelp, stageRecord->stageType == eSTAGE_TYPE::cragmere &&
                               tab->getTeamNumber() == kIslandDefenceTeam &&
                               SaveData_Cragmere::Instance()->isMaxSlot());
}

void UIDeckDlg_Renew::OnClick_Select() {
    if (stageRecord && SaveData_Deck::IsPvpDeck(stageRecord->stageType))
        OnClick_PvpSelect();
    else
        Close();
}

void UIDeckDlg_Renew::OnClick_PvpSelect() {
    // The dialog closes only from the callback of the send. Without a team nothing is sent and it
    // stays open.
    if (const auto& team = ShowDeck->getDeckGroup()) UIDeck::SendPvpDeck(*team, Guard([this] { Close(); }));
}

void UIDeckDlg_Renew::OnClick_CampSten() {
    // Close reads this flag and skips GoBack while it is set. It is cleared right after, or the
    // next ordinary close would not go back.
    m_isLeaving = true;
    LeaveFor<UIDeckStrenDlg_Renew>();
    m_isLeaving = false;
}

void UIDeckDlg_Renew::OnClick_BuffEffect() {
    m_isLeaving = true;
    LeaveFor<UIZibbetBuffDlg>(stageRecord, ShowDeck->getDeckGroup());
    m_isLeaving = false;
}
