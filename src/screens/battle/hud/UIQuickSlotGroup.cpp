/*
 * Lays out the player's creatures as a row of skill buttons and answers the battle's questions
 * about them. Open sorts the team by place and gives each cell a place number; the cells then find
 * their creatures themselves. Most other methods walk the open cells in the order of the bar.
 * Replacing a creature takes two steps, RemoveEntity and then ResetSlot, with no redraw between
 * them.
 */
#include "screens/battle/hud/UIQuickSlotGroup.h"

#include "battle/creature/EntityData.h"
#include "battle/skill/SkillData.h"
#include "battle/turn/PlayTurnPosGroup.h"
#include "battle/turn/Turn2D_SceneLogic.h"
#include "tables/creature/SkillTable.h"
#include "ui/Screen.h"

namespace {
const Registered<UIQuickSlotGroup> registered;
}  // namespace

constexpr int kMostCells = 5;

void UIQuickSlotGroup::Widgets(Binder& bind) {
    bind("attach", attach);
}

void UIQuickSlotGroup::OnCreate() {
    m_slotList = {nullptr, attach, "UI/Slot/UIQuickSlot"};
}

void UIQuickSlotGroup::Open(EntityList& entities) {
    UIBase::Open();
    // Nulls go first, because the sort reads the data of each entry. Both steps change the
    // caller's list.
    std::erase_if(entities, [](Entity* entity) { return !entity; });
    std::ranges::stable_sort(entities, {}, [](Entity* entity) { return entity->getData()->posSlotIdx; });
    // Creatures beyond kMostCells get no button: of seven, the five with the lowest places are
    // shown.
    m_slotList.FillCount(std::min(kMostCells, static_cast<int>(entities.size())),
                         [&](UIQuickSlot& slot, int i) { slot.Open(entities[i]->getData()->posSlotIdx); });
}

std::vector<UIQuickSlot*> UIQuickSlotGroup::OpenSlots() const {
    std::vector<UIQuickSlot*> open;
    for (UIQuickSlot* slot : m_slotList.getSlotList())
        if (slot && slot->isOpen()) open.push_back(slot);
    return open;
}

void UIQuickSlotGroup::ResetCoolTime() {
    for (UIQuickSlot* slot : OpenSlots()) slot->ResetCoolTime();
}

Entity* UIQuickSlotGroup::GetEnableActiveSkillEntity() const {
    const Turn2D_SceneLogic* logic = Turn2D_SceneLogic::instance();
    if (!logic) return nullptr;
    // The first match in the bar wins, but an unaffordable skill does not hold up the rest: with
    // 30 MP, a wanted skill for 40 is passed over for a later one for 20. IsSkillWanted has to be
    // asked first, as it rules out a cell without skill data.
    for (UIQuickSlot* slot : OpenSlots())
        if (slot->IsSkillWanted() &&
            logic->playerGroup->getMp() >= slot->getSkillData()->getSkillRecord()->needMp)
            return slot->getEntity();
    return nullptr;
}

bool UIQuickSlotGroup::IsActiveSkill(const Entity* entity) const {
    for (UIQuickSlot* slot : OpenSlots())
        if (slot->getEntity() == entity) return slot->IsSkillWanted();
    return false;
}

void UIQuickSlotGroup::SetSelect(const Entity* entity, bool select) {
    for (UIQuickSlot* slot : OpenSlots())
        if (slot->getEntity() == entity) slot->SetSelect(select);
}

void UIQuickSlotGroup::SetAllSelect(bool select) {
    for (UIQuickSlot* slot : OpenSlots()) slot->SetSelect(select);
}

void UIQuickSlotGroup::RemoveEntity(Entity* entity) {
    // Compares places, not pointers, because a cell forgets its creature once it has died.
    for (UIQuickSlot* slot : OpenSlots())
        if (entity && slot->getPosIdx() == entity->getData()->posSlotIdx) slot->SetPosIdx(-1);
}

void UIQuickSlotGroup::RemoveEntity(const EntityList& entities) {
    for (Entity* entity : entities) RemoveEntity(entity);
}

void UIQuickSlotGroup::ResetSlot(Entity* entity) {
    // Only a cell that is still open can be found, so this has to run before the redraw that
    // closes emptied cells. The return keeps the creature from taking a second cell.
    for (UIQuickSlot* slot : OpenSlots())
        if (entity && slot->getPosIdx() < 0) return slot->Open(entity->getData()->posSlotIdx);
}

UIQuickSlot* UIQuickSlotGroup::GetQuickSlot(int32_t index) const {
    const std::vector<Ref<UIQuickSlot>>& slots = m_slotList.getSlotList();
    // The index counts cells, closed ones included, and is not a place in the formation.
    return index >= 0 && index < std::ssize(slots) ? slots[index].Get() : nullptr;
}
