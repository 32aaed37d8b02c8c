/*
 * Shows a team on one of two boards, picked by the stage type. Open stores the team only after
 * both boards have been found, which is why ResetData uses them without a check once deckGroup is
 * set.
 */
#include "ui/team/UIShowDeckGroup.h"

#include "state/device/SaveData_Deck.h"
#include "tables/base/TableEnums.h"
#include "ui/Screen.h"
#include "ui/team/UIDeckSlotGroup.h"

namespace {
const Registered<UIShowDeckGroup> registered;
}  // namespace

void UIShowDeckGroup::Widgets(Binder& bind) {
    bind.Maybe("DeckGroup_Adventure", DeckGroup_Adventure).Maybe("DeckGroup_Defence", DeckGroup_Defence);
}

void UIShowDeckGroup::Open(const std::shared_ptr<DeckSaveDataGroup>& team, eSTAGE_TYPE type) {
    Open();
    if (!team) return;
    if (!DeckGroup_Adventure) return Log::Error("DeckGroup_Adventure == null. Check Inspector.");
    if (!DeckGroup_Defence) return Log::Error("DeckGroup_Defence == null. Check Inspector.");
    deckGroup = team;
    stageType = type;
    ResetData();
}

void UIShowDeckGroup::OpenSample() {
    Open(SaveData_Deck::Instance()->GetSelectDeckGroup(eSTAGE_TYPE::easy), eSTAGE_TYPE::easy);
}

void UIShowDeckGroup::ResetData() {
    if (!deckGroup) return;
    // Closes both, since the last team may have been shown on the board that this one doesn't use.
    DeckGroup_Adventure->Close();
    DeckGroup_Defence->Close();
    (stageType == eSTAGE_TYPE::defence ? DeckGroup_Defence : DeckGroup_Adventure)->Open(deckGroup);
}
