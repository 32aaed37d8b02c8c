/*
 * Shows an entity's health on one of two images and closes itself when the entity is no longer
 * alive.
 */
#include "screens/battle/hud/UIHealthStrip.h"

#include "battle/creature/Entity.h"
#include "ui/Screen.h"

namespace {
const Registered<UIHealthStrip> registered;
}  // namespace

/// Below this share of the maximum the strip turns red.
constexpr float kLowHealth = 0.3f;

void UIHealthStrip::Widgets(Binder& bind) {
    bind("imgHp", imgHp)("imgLowHp", imgLowHp);
}

void UIHealthStrip::Follow(Entity* entity) {
    m_entity = entity;
    // Makes Refresh draw even if the new entity's health equals the last one's.
    m_shownHp = -1;
    Open();
    Refresh();
}

void UIHealthStrip::Refresh() {
    if (!Entity::IsLife(m_entity)) return Close();
    const EntityData& data = *m_entity->getData();
    if (std::exchange(m_shownHp, data.getHp()) == data.getHp()) return;
    const float share = data.getHp() / data.GetMaxHp();
    // At 25 of 100, imgHp gets 0 and imgLowHp 0.25.
    SetFillAmount(imgHp, share < kLowHealth ? 0 : share);
    SetFillAmount(imgLowHp, share < kLowHealth ? share : 0);
}
