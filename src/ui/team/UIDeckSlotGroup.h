#pragma once
#include "ui/team/UIDeckSlot.h"

class DeckSaveDataGroup;

/// The board of a team. Its cell "deckSlot0" shows position 1, and so on.
class UIDeckSlotGroup : public UIBase {
public:
    void Widgets(Binder& bind) override;
    using UIBase::Open;
    void Open(const std::shared_ptr<DeckSaveDataGroup>& team,
              std::function<void(UIDeckSlot*)> clickAction = {});
    void OpenSample() override;

    /// Returns the first cell that holds this creature, or null.
    UIDeckSlot* GetDeck(int64_t serial) const;
    void UnSelectSlot() { SelectLineSlot(-1); }
    /// Highlights the three cells of line 0, 1 or 2, and no others.
    void SelectLineSlot(int line);

    std::vector<Ref<UIDeckSlot>> deckSlotList;
};
