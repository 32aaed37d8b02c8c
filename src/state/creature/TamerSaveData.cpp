/*
 * Describes one tamer by its table id and the item serials in its two sockets. Nothing else about
 * the items is stored: a serial is resolved through SaveData_Inven to the item, then to its
 * record, and from there to a skill. A missing link on that path gives null, which the skill
 * getters pass on.
 */
#include "state/creature/TamerSaveData.h"

#include "battle/skill/SkillData.h"
#include "engine/core/Log.h"
#include "protocol/account_generated.h"
#include "state/item/SaveData_Inven.h"
#include "tables/TableMgr.h"
#include "tables/creature/TamerTable.h"
#include "tables/item/ItemTable.h"

TamerSaveData::TamerSaveData(const nsProtocol_HTTP::TamerCommon& tamer)
    : tableIdx(tamer.TamerID()), equipItemSlot{tamer.EquipISN1(), tamer.EquipISN2()} {}

const TamerRecord* TamerSaveData::getRecord() const {
    return TableMgr::Instance()->tamerTable->GetRecord(tableIdx);
}

int64_t TamerSaveData::GetItemSlot(int32_t index) const {
    if (index == 0 || index == 1) return equipItemSlot[index];
    Log::Error("none _index" + std::to_string(index));
    // A socket holds -1 by default too, so a bad index reads like an empty socket in
    // GetItemSaveData.
    return -1;
}

void TamerSaveData::SetEquipSlot(int32_t socket, int64_t serial) {
    if (socket == 0 || socket == 1)
        equipItemSlot[socket] = serial;
    else
        Log::Error("SetEquipSlot : " + std::to_string(socket));
}

bool TamerSaveData::IsEquipItem_Socket(int32_t socket) const {
    if (socket == 0 || socket == 1) return equipItemSlot[socket] > 0;
    Log::Error("Over Range Socket");
    return false;
}

// Expects a serial above 0. Empty sockets hold 0 or less, so passing 0 or -1 could match one of
// them.
bool TamerSaveData::IsEquipItem(int64_t serial) const {
    return equipItemSlot[0] == serial || equipItemSlot[1] == serial;
}

std::shared_ptr<ItemSaveData> TamerSaveData::GetItemSaveData(int32_t socket) const {
    return SaveData_Inven::Instance()->GetSaveData_ItemSlot(GetItemSlot(socket));
}

const ItemRecord* TamerSaveData::GetItemRecord(int32_t socket) const {
    const std::shared_ptr<ItemSaveData> item = GetItemSaveData(socket);
    return item ? item->getRecord() : nullptr;
}

const ItemRecord* TamerSaveData::GetSkillItem(bool isLane) const {
    const ItemRecord* first = nullptr;
    for (int32_t socket : {0, 1}) {
        const ItemRecord* item = GetItemRecord(socket);
        if (item && (isLane ? item->getDefSkillRecord() : item->getSkillRecord())) return item;
        // Remembers the fallback while the search goes on. If socket 0 holds an item without the
        // wanted skill and socket 1 one with it, the second pass returns the latter; if neither
        // has it, the item from socket 0 is returned.
        if (!first) first = item;
    }
    return first;
}

const SkillRecord* TamerSaveData::GetSkillRecord() const {
    const ItemRecord* item = GetSkillItem(false);
    // The item may be the fallback, and then its skill record is null as well.
    return item ? item->getSkillRecord() : nullptr;
}

const SkillRecord* TamerSaveData::GetDefSkillRecord() const {
    const ItemRecord* item = GetSkillItem(true);
    return item ? item->getDefSkillRecord() : nullptr;
}

std::shared_ptr<SkillData> TamerSaveData::CreateSkillData(int32_t socket) const {
    const ItemRecord* item = GetItemRecord(socket);
    return item && item->skillIdx > 0 ? std::make_shared<SkillData>(socket, item->skillIdx, 1, 0.0f)
                                      : nullptr;
}
