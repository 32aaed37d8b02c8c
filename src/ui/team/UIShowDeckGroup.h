#pragma once
#include <memory>

#include "ui/base/UIBase.h"

class DeckSaveDataGroup;
class UIDeckSlotGroup;
enum class eSTAGE_TYPE;

/// Shows a team, without taking presses, on the board that its stage type uses.
class UIShowDeckGroup : public UIBase {
public:
    void Widgets(Binder& bind) override;
    using UIBase::Open;
    virtual void Open(const std::shared_ptr<DeckSaveDataGroup>& team, eSTAGE_TYPE type);
    void OpenSample() override;
    void ResetData() override;

    const std::shared_ptr<DeckSaveDataGroup>& getDeckGroup() const { return deckGroup; }

    Ref<UIDeckSlotGroup> DeckGroup_Adventure, DeckGroup_Defence;

private:
    eSTAGE_TYPE stageType{};
    std::shared_ptr<DeckSaveDataGroup> deckGroup;
};
