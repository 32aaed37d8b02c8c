#pragma once
#include "ui/cells/UIEntitySlot.h"

/// A creature with the damage that it dealt, as a bar against the best of the battle.
class UIEntitySlot_Damage : public UIEntitySlot {
public:
    void Widgets(Binder& bind) override;
    using UIEntitySlot::Open;
    virtual void Open(const std::shared_ptr<EntitySaveData>& saveData, float damage, float maxDamage);
    void OpenSample() override;

    Ref<Image> imgDamage;
    Ref<Text> textDamage;

protected:
    void ShowDamage(float damage, float maxDamage);
};
