#pragma once
#include "base/Result.h"
#include "screens/collection/equipment/Equipment.h"

/// What the screens of tamer equipment share.
namespace TamerEquipment {
/// The socket of the item that carries the tamer's skills. The other one carries options.
constexpr int kDeviceSocket = 0;

/// Returns the other tamer equipment of the item's socket that no tamer wears and that passes the filter.
SaveList<ItemSaveData> FindSpares(const ItemSaveData& item, const Equipment::Filter& filter = {});
/// Rolls new options for an item and keeps them at once. `onApplied` does not run if the roll fails.
void RerollOptions(int64_t serial, std::function<void(eRESULT)> onApplied = {});
/// Returns an item that is ready for its next grade, for `OpenSample`; null if the player has none.
std::shared_ptr<ItemSaveData> FullSample();
}  // namespace TamerEquipment
