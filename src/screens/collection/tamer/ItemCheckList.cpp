/*
 * Refills a list of item cells without losing the player's ticks, which are kept in the cells
 * themselves.
 */
#include "screens/collection/tamer/ItemCheckList.h"

void ItemCheckList::FillChecks(const SaveList<ItemSaveData>& items) {
    // The ticks are read first, because the refill sets the check of each cell anew.
    const SaveList<ItemSaveData> ticked = GetCheckDataList();
    Fill(items, [&ticked](UIItemSlot& slot, const std::shared_ptr<ItemSaveData>& item) {
        slot.Open(item);
        slot.ShowCheck(true);
        slot.SetCheck(std::ranges::count(ticked, item) > 0);
    });
}

SaveList<ItemSaveData> ItemCheckList::GetCheckDataList() const {
    SaveList<ItemSaveData> items;
    for (UIItemSlot* slot : m_slotList)
        if (slot && slot->isOpen() && slot->isCheck()) items.push_back(slot->getSaveData());
    return items;
}
