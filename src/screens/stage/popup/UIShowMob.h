#pragma once
#include "ui/base/UIComponent.h"
#include "ui/lists/UISlotList.h"

/// The icon of an enemy.
class UIShowMobSlot : public UISlot {
public:
    using UISlot::Open;
    virtual void Open(int32_t creatureId);
    void OpenSample() override;
};

/// A row of enemies' icons.
class UIShowMob : public UIComponent {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIComponent::Open;
    /// An empty list leaves what is shown.
    void Open(const std::vector<int32_t>& creatureIds);
    void OpenSample() override;

private:
    Ref<SceneObject> attach;
    UISlotList<UIShowMobSlot> slotList;
};
