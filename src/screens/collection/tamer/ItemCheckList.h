#pragma once
#include "base/SaveList.h"
#include "ui/cells/UIItemSlot.h"
#include "ui/lists/UISlotList.h"

/// A list of items that the player ticks.
class ItemCheckList : public UISlotList<UIItemSlot> {
public:
    using UISlotList::UISlotList;

    /// What is ticked stays so while it is listed, until `CloseSlotList`.
    void FillChecks(const SaveList<ItemSaveData>& items);
    /// Returns the ticked items in the order of their cells.
    SaveList<ItemSaveData> GetCheckDataList() const;
};
