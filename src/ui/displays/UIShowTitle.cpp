/*
 * Shows the options of an item in cells and plays effects on them. Open fills m_slotList, which
 * OnCreate sets up from the bound slotPath and attachSlot. PlayChangeEffect then works on the open
 * cells; call it after Open(item), which switches the effects off.
 */
#include "ui/displays/UIShowTitle.h"

#include "core/effects/Effect.h"
#include "tables/item/ItemTable.h"
#include "ui/Sample.h"
#include "ui/Screen.h"

namespace {
const Registered<UIShowTitle> registered;
}  // namespace

void UIShowTitle::Widgets(Binder& bind) {
    bind("slotPath", slotPath)("attachSlot", attachSlot)("changeEffect", changeEffectList);
}

void UIShowTitle::OnCreate() {
    m_slotList = {nullptr, attachSlot, slotPath};
}

void UIShowTitle::Open(const std::shared_ptr<ItemSaveData>& item) {
    CloseEffects();
    Open(item ? item->titleDataList : std::vector<ItemTitleData>());
}

void UIShowTitle::Open(const std::vector<ItemTitleData>& options) {
    Open();
    m_slotList.FillCount(static_cast<int>(options.size()), [&](UITitleSlot& cell, int slot) {
        // Cells find their option by slot, not by place in the list: with slots 1 and 0 in that
        // order, cell 0 gets the second entry. Without a match the cell gets null.
        const auto option = std::ranges::find(options, slot, &ItemTitleData::slot);
        cell.Open(option == options.end() ? nullptr : &*option);
    });
}

void UIShowTitle::OpenSample() {
    Open(Sample::Item(eITEM_TYPE::equip));
}

void UIShowTitle::PlayChangeEffect() {
    CloseEffects();
    auto next = changeEffectList.begin();
    for (UITitleSlot* cell : m_slotList.getSlotList()) {
        // Closed and locked cells use up no effect: with three open cells, the middle one locked,
        // and two effects, the outer cells get them. Once the effects run out, further cells go
        // without.
        if (!cell || !cell->isOpen() || cell->IsLock()) continue;
        if (next == changeEffectList.end()) return;
        Effect* effect = *next++;
        ResUtil::SetAttach(effect->Object(), cell->Object());
        effect->Play(1.f, false);
    }
}

void UIShowTitle::CloseEffects() {
    for (Effect* effect : changeEffectList) SetImgActive(effect, false);
}
