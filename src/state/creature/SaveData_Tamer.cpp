/*
 * Keeps the player's tamers, which one is selected, and what the next one costs. Tamers are keyed
 * by table id, so the selection is just such an id, and the record and buff getters resolve it
 * through GetTamerData each time. Changes to the list, the worn items or the selection end in
 * SetNotify. The price getters share GetPrice, which depends on the length of dataList, so their
 * answers change as soon as AddTamer succeeds.
 */
#include "state/creature/SaveData_Tamer.h"

#include <algorithm>

#include "core/rules/AssetDefine.h"
#include "engine/core/Log.h"
#include "protocol/account_generated.h"
#include "tables/TableMgr.h"
#include "tables/creature/TamerPriceTable.h"
#include "tables/creature/TamerTable.h"

using namespace nsProtocol_HTTP;

void SaveData_Tamer::SetData(MessageList<TamerCommon> tamers) {
    Assign(dataList, tamers);
    SetNotify(true);
}

void SaveData_Tamer::UpdateTamer(int64_t tamerId, const SNnValue& itemAndSocket) {
    const std::shared_ptr<TamerSaveData> tamer = GetTamerData(tamerId);
    if (!tamer) return Log::Error("SetUpdateEquip no find :" + std::to_string(tamerId));
    // The answer may name only the new wearer.
    if (itemAndSocket.SN() > 0)
        for (const std::shared_ptr<TamerSaveData>& wearer : dataList)
            std::ranges::replace(wearer->equipItemSlot, itemAndSocket.SN(), int64_t{0});
    // Clearing first keeps the serial in one socket at a time, even when it moves within the same
    // tamer: with item 77, {77, 0} becomes {0, 0} and then {0, 77}.
    tamer->SetEquipSlot(itemAndSocket.Value(), itemAndSocket.SN());
    SetNotify(true);
}

void SaveData_Tamer::SetSelect(int32_t tableIdx) {
    // Ownership is not checked here. With an id that is not in dataList, GetSelectTamerData
    // returns null and GetSelectBuff an empty list.
    select = tableIdx;
    SetNotify(true);
}

std::shared_ptr<TamerSaveData> SaveData_Tamer::AddTamer(int32_t tableIdx) {
    // The table id is the key for lookups, so a second entry with the same id could not be told
    // apart from the first.
    if (GetTamerData(tableIdx)) {
        Log::Error("Tamer Have Table : " + std::to_string(tableIdx));
        return nullptr;
    }
    dataList.push_back(std::make_shared<TamerSaveData>(tableIdx));
    SetNotify(true);
    return dataList.back();
}

std::shared_ptr<TamerSaveData> SaveData_Tamer::GetTamerData(int64_t tableIdx) const {
    return Find(dataList, &TamerSaveData::tableIdx, tableIdx);
}

const TamerRecord* SaveData_Tamer::GetSelectRecord() const {
    const std::shared_ptr<TamerSaveData> tamer = GetSelectTamerData();
    return tamer ? tamer->getRecord() : nullptr;
}

std::vector<const BuffRecord*> SaveData_Tamer::GetBuff(int32_t tableIdx) const {
    const std::shared_ptr<TamerSaveData> tamer = GetTamerData(tableIdx);
    const TamerRecord* record = tamer ? tamer->getRecord() : nullptr;
    return record ? record->GetBuffList() : std::vector<const BuffRecord*>();
}

std::shared_ptr<TamerSaveData> SaveData_Tamer::IsEquipItem(int64_t itemSerial) const {
    for (const std::shared_ptr<TamerSaveData>& tamer : dataList)
        if (!tamer->isEmpty() && tamer->IsEquipItem(itemSerial)) return tamer;
    return nullptr;
}

const TamerPriceRecord* SaveData_Tamer::GetPrice() const {
    // The number owned is the key: with two tamers in dataList, record 2 gives the price of the
    // third. The callers test the result for null.
    return TableMgr::Instance()->tamerPriceTable->GetRecord(static_cast<int32_t>(dataList.size()));
}

int32_t SaveData_Tamer::GetCurCost() const {
    const TamerPriceRecord* price = GetPrice();
    return price ? price->costCount : 0;
}

int32_t SaveData_Tamer::GetCostType() const {
    const TamerPriceRecord* price = GetPrice();
    return price ? price->costIdx : 0;
}

eASSET_KIND SaveData_Tamer::GetCurCostType() const {
    const TamerPriceRecord* price = GetPrice();
    return price ? AssetDefine::GetCostType(price->costType, price->costIdx) : eASSET_KIND::none;
}

std::string SaveData_Tamer::GetCurCostIcon() const {
    const TamerPriceRecord* price = GetPrice();
    return price ? AssetDefine::GetIconPath(price->costType, price->costIdx) : "";
}
