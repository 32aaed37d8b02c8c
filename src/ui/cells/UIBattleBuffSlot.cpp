/*
 * Plays a skeleton's clip by name in a slot.
 */
#include "ui/cells/UIBattleBuffSlot.h"

#include "engine/anim/Skeleton.h"
#include "engine/res/Template.h"

namespace {
const Registered<UIBattleBuffSlot> registered;
}  // namespace

void UIBattleBuffSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("spine", m_spine);
}

void UIBattleBuffSlot::Open(const std::string& aniName) {
    UISlot::Open();
    // The base has already opened the slot, so an unknown clip has to close it again.
    if (!m_spine->HasClip(aniName)) return Close();
    m_spine->Play(aniName, true);
}

void UIBattleBuffSlot::OpenSample() {
    // A skeleton without clips leaves the slot as it was.
    if (const auto clips = m_spine->Clips(); !clips.empty()) Open(clips.front().first);
}
