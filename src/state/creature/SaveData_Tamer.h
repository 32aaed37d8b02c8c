#pragma once
#include <string>

#include "base/SaveList.h"
#include "protocol/MessageList.h"
#include "state/base/SaveData.h"
#include "state/creature/TamerSaveData.h"

enum class eASSET_KIND;
struct BuffRecord;
struct TamerPriceRecord;
struct TamerRecord;
namespace nsProtocol_HTTP {
struct SNnValue;
}

/// The player's tamers. One is selected: the player's face, and the one who goes into battle.
class SaveData_Tamer : public TSaveData<SaveData_Tamer> {
public:
    void SetData(MessageList<nsProtocol_HTTP::TamerCommon> tamers);
    void UpdateTamer(int64_t tamerId, const nsProtocol_HTTP::SNnValue& itemAndSocket);
    void SetSelect(int32_t tableIdx);
    /// Returns null when the player already has that one.
    std::shared_ptr<TamerSaveData> AddTamer(int32_t tableIdx);

    std::shared_ptr<TamerSaveData> GetTamerData(int64_t tableIdx) const;
    std::shared_ptr<TamerSaveData> GetSelectTamerData() const { return GetTamerData(select); }
    /// Returns null if the selected tamer is not owned, or not in the table.
    const TamerRecord* GetSelectRecord() const;
    std::vector<const BuffRecord*> GetBuff(int32_t tableIdx) const;  ///< empty without that tamer
    std::vector<const BuffRecord*> GetSelectBuff() const { return GetBuff(select); }
    std::shared_ptr<TamerSaveData> IsEquipItem(int64_t itemSerial) const;  ///< returns who wears the item

    // These return the price of the next tamer, which depends on how many are owned. They give 0 and empty
    // strings if none is for sale.
    int32_t GetCurCost() const;
    int32_t GetCostType() const;  ///< the item that it is paid in
    eASSET_KIND GetCurCostType() const;
    std::string GetCurCostIcon() const;

    SaveList<TamerSaveData> dataList;
    int32_t select = 0;  ///< the table id of the selected tamer

private:
    const TamerPriceRecord* GetPrice() const;
};
