/*
 * Spreads a team over the cells and passes their presses on. Open gives each cell its position,
 * which GetDeck later searches by creature.
 */
#include "ui/team/UIDeckSlotGroup.h"

#include "state/device/SaveData_Deck.h"
#include "tables/base/TableEnums.h"
#include "ui/Screen.h"

namespace {
constexpr int kLines = 3, kCellsInLine = 3;

const Registered<UIDeckSlotGroup> registered;
}  // namespace

void UIDeckSlotGroup::Widgets(Binder& bind) {
    bind("deckSlot", deckSlotList);
}

void UIDeckSlotGroup::Open(const std::shared_ptr<DeckSaveDataGroup>& team,
                           std::function<void(UIDeckSlot*)> clickAction) {
    Open();
    if (!team) return;
    int position = 0;
    for (UIDeckSlot* cell : deckSlotList) {
        cell->clickSlotAction = [clickAction](UISlot* clicked) {
            // The cast holds because this handler is set on UIDeckSlot cells.
            if (clickAction) clickAction(static_cast<UIDeckSlot*>(clicked));
        };
        // Positions count from 1: the first cell gets 1, the ninth 9.
        cell->Open(team->GetDeckData(++position));
    }
}

void UIDeckSlotGroup::OpenSample() {
    Open(SaveData_Deck::Instance()->GetSelectDeckGroup(eSTAGE_TYPE::easy));
}

UIDeckSlot* UIDeckSlotGroup::GetDeck(int64_t serial) const {
    for (UIDeckSlot* cell : deckSlotList)
        if (cell->saveData && cell->saveData->entitySlot == serial) return cell;
    return nullptr;
}

void UIDeckSlotGroup::SelectLineSlot(int line) {
    for (int i = 0; i < std::ssize(deckSlotList); ++i)
        deckSlotList[i]->SetSelect(line < kLines && i / kCellsInLine == line);
}
