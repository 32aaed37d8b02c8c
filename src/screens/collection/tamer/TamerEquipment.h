#pragma once
#include "base/Enums.h"
#include "screens/collection/equipment/Equipment.h"
#include "ui/cells/UIItemSlot.h"
#include "ui/lists/UISlotList.h"

/// What the screens of tamer equipment share.
namespace TamerEquipment {
/// The socket of the item that carries the tamer's skills. The other one carries options.
constexpr int kDeviceSocket = 0;

/// Returns the other tamer equipment of the item's socket that no tamer wears and that passes the filter.
SaveList<ItemSaveData> FindSpares(const ItemSaveData& item, const Equipment::Filter& filter = {});
/// Rolls new options for an item and keeps them at once. `onApplied` does not run if the roll fails.
void RerollOptions(int64_t serial, std::function<void(eRESULT)> onApplied = {});
}  // namespace TamerEquipment

/// A list of items that the player ticks.
class ItemCheckList : public UISlotList<UIItemSlot> {
public:
    using UISlotList::UISlotList;

    void FillUnchecked(const SaveList<ItemSaveData>& items);
    /// Returns the ticked items in the order of their cells.
    SaveList<ItemSaveData> GetCheckDataList() const;
};
