/*
 * Finds tamer equipment among the player's items, and rerolls the options of one item through two
 * requests in a row.
 */
#include "screens/collection/tamer/TamerEquipment.h"

#include "engine/core/Log.h"
#include "net/requests/ItemRequests.h"
#include "state/creature/SaveData_Tamer.h"
#include "tables/item/ItemTable.h"

SaveList<ItemSaveData> TamerEquipment::FindSpares(const ItemSaveData& item, const Equipment::Filter& filter) {
    const int32_t socket = item.getRecord()->socket;
    return Equipment::Find([&](const ItemSaveData& other, const ItemRecord& record) {
        // An item passes only with the same socket, a different slot id and no wearer; an empty
        // filter lets all of these through.
        return record.itemType == eITEM_TYPE::tamerEquip && record.socket == socket &&
               other.slot != item.slot && !SaveData_Tamer::Instance()->IsEquipItem(other.slot) &&
               (!filter || filter(other, record));
    });
}

void TamerEquipment::RerollOptions(int64_t serial, std::function<void(eRESULT)> onApplied) {
    // Runs after the second request whatever its result, so the caller has to look at the result
    // it is given.
    const auto applied = [onApplied](eRESULT result) {
        Log::Info(result == eRESULT::succ ? "Success  Option Change and Apply." : "Failt to OptionApply.");
        if (onApplied) onApplied(result);
    };
    SendRequest(PacketData_ItemOptionChange{serial}, [serial, applied](eRESULT result) {
        if (result != eRESULT::succ) return Log::Info("Failt to ChangeTitle.");
        PacketData_ItemOptionChangeApply request{serial};
        request.isReportRefusal = true;
        SendRequest(std::move(request), applied);
    });
}

std::shared_ptr<ItemSaveData> TamerEquipment::FullSample() {
    const auto items = Equipment::Find([](const ItemSaveData& item, const ItemRecord& record) {
        // A nonzero evolution means that a next grade exists. With a maxExp of 500, an item with
        // 500 qualifies and one with 499 does not.
        return record.itemType == eITEM_TYPE::tamerEquip && record.evolution > 0 && item.exp >= record.maxExp;
    });
    return items.empty() ? nullptr : items.front();
}
