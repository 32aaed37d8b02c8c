#pragma once
#include "base/EntityRef.h"
#include "ui/base/UIComponent.h"

/// A creature's health on a cell. It stays in view while the bars over the creatures are hidden.
class UIHealthStrip : public UIComponent {
public:
    void Widgets(Binder& bind) override;
    /// The strip is hidden for null, and once the creature has died.
    void Follow(Entity* entity);
    /// The cell calls this in every frame.
    void Refresh();

private:
    Ref<Image> imgHp, imgLowHp;
    EntityRef m_entity;
    float m_shownHp = -1;
};
