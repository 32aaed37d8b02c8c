/*
 * Marks one wave with a single picture: the boss for the last wave, otherwise the one for its
 * index.
 */
#include "screens/battle/hud/UIWaveSlot.h"

#include "ui/Screen.h"

namespace {
const Registered<UIWaveSlot> registered;
}  // namespace

void UIWaveSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("iconWave", m_icons)("iconBoss", m_iconBoss)("clear", m_clear);
}

void UIWaveSlot::Open(int32_t index, bool isLast) {
    UISlot::Open();
    SetClear(false);
    SetImgActive(m_iconBoss, isLast);
    const int32_t count = static_cast<int32_t>(m_icons.size());
    // With three pictures, index 5 is held at 2.
    for (int32_t i = 0; i < count; ++i) SetImgActive(m_icons[i], !isLast && i == std::min(index, count - 1));
}
