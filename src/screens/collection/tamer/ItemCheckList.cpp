#include "screens/collection/tamer/ItemCheckList.h"

void ItemCheckList::FillUnchecked(const SaveList<ItemSaveData>& items) {
    Fill(items, [](UIItemSlot& slot, const std::shared_ptr<ItemSaveData>& item) {
        slot.Open(item);
        slot.ShowCheck(true);
        slot.SetCheck(false);
    });
}

SaveList<ItemSaveData> ItemCheckList::GetCheckDataList() const {
    SaveList<ItemSaveData> items;
    for (UIItemSlot* slot : m_slotList)
        if (slot && slot->isOpen() && slot->isCheck()) items.push_back(slot->getSaveData());
    return items;
}
