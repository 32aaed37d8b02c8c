#pragma once
#include <memory>

#include "ui/lists/UISlot.h"

class UIShowEntity;
struct DeckSaveData;

/// A place of a team with the creature that stands there, as an icon, a living model, or both.
class UIDeckSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    using UISlot::Open;
    virtual void Open(const std::shared_ptr<DeckSaveData>& position);
    void OpenSample() override;

    bool isPlayEffect = false;  ///< the creature stands on a glow
    Ref<UIShowEntity> showEntity;
    std::shared_ptr<DeckSaveData> saveData;
};
