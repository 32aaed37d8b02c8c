/*
 * Holds the player's creatures in dataList and applies server answers to them. An update for a
 * known creature finds it by serial, changes the shared object in place and then calls SetNotify,
 * so pointers handed out earlier see the new values. The single-creature queries walk the same
 * list and return null when nothing matches. A second list, newEntityList, keeps the serials of
 * creatures not looked at yet: additions write to it, RemoveNewEntity takes entries out, and
 * CheckNewEntity reads it together with the creatures' own improvement checks.
 */
#include "state/creature/SaveData_Entity.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "protocol/common_generated.h"
#include "tables/creature/EntityTable.h"

using namespace nsProtocol_HTTP;

void SaveData_Entity::SetData_Zibbet(MessageList<ZibbetCommon> zibbets) {
    Assign(dataList, zibbets);
    SetNotify(true);
}

void SaveData_Entity::SetUpdate_Zibbet(MessageList<ZibbetCommon> zibbets) {
    for (const ZibbetCommon* zibbet : zibbets) SetUpdate_Zibbet(*zibbet, false);
}

std::shared_ptr<EntitySaveData> SaveData_Entity::SetUpdate_Zibbet(const ZibbetCommon& zibbet, bool isNew) {
    // With isNew the lookup is skipped, so an entry and a marker are added whatever the list
    // holds. Without it, a known serial is refreshed in place and gets no marker, while an unknown
    // one is added and marked like a new one.
    std::shared_ptr<EntitySaveData> entity = isNew ? nullptr : GetEntityData(zibbet.ZSN());
    if (entity) {
        entity->SetData(zibbet);
    } else {
        dataList.push_back(entity = std::make_shared<EntitySaveData>(zibbet));
        newEntityList.push_back({zibbet.ZSN()});
    }
    SetNotify(true);
    return entity;
}

void SaveData_Entity::SetUpdateExp(MessageList<SNnValue> exps) {
    for (const SNnValue* exp : exps) SetUpdateExp(*exp);
}

void SaveData_Entity::SetUpdateExp(const SNnValue& exp) {
    // FindOrAdd makes an entry for an unknown serial, where the equip, skill and form updates log
    // an error and stop. Such an entry gets no marker in newEntityList.
    FindOrAdd(dataList, &EntitySaveData::slotIdx, exp.SN())->SetExp(exp.Value());
    SetNotify(true);
}

void SaveData_Entity::SetUpdateGrade(const SNnValue& grade) {
    FindOrAdd(dataList, &EntitySaveData::slotIdx, grade.SN())->grade = grade.Value();
    SetNotify(true);
}

void SaveData_Entity::SetUpdateEquip(int64_t serial, const SNnValue& itemAndSlot) {
    const std::shared_ptr<EntitySaveData> entity = GetEntityData(serial);
    if (!entity) return Log::Error("SetUpdateEquip no find :" + std::to_string(serial));
    // The answer may name only the new wearer.
    if (itemAndSlot.SN() > 0)
        for (const std::shared_ptr<EntitySaveData>& wearer : dataList)
            std::ranges::replace(wearer->equipItemSlot, itemAndSlot.SN(), int64_t{0});
    // This must follow the loop above, which would otherwise wipe the serial just stored. Moving
    // item 77 from creature A to B first turns A's 77 into 0, then stores 77 for B. An item serial
    // of 0 or less skips the loop, so other creatures keep what they wear.
    entity->SetEquipSlot(itemAndSlot.Value(), itemAndSlot.SN());
    SetNotify(true);
}

void SaveData_Entity::SetUpdateSkill(int64_t serial, const IDnValue& slotAndLevel) {
    const std::shared_ptr<EntitySaveData> entity = GetEntityData(serial);
    if (!entity) return Log::Error("SetUpdateSkill no find :" + std::to_string(serial));
    // The record serves only the log text, so a form without one still gets its skill level.
    const EntityRecord* record = entity->getRecord();
    Log::Info("name:" + (record ? record->getName() : "") + " entityID :" + std::to_string(serial) +
              "id : " + std::to_string(slotAndLevel.ID()) + " lv : " + std::to_string(slotAndLevel.Value()));
    entity->SetSkillLv(slotAndLevel.ID(), slotAndLevel.Value());
    SetNotify(true);
}

void SaveData_Entity::SetUpdateEntity(const SNnValue& form) {
    const std::shared_ptr<EntitySaveData> entity = GetEntityData(form.SN());
    if (!entity) return Log::Error("SetUpdateEntity no find :" + std::to_string(form.SN()));
    Log::Info("SetUpdateEntity : " + std::to_string(form.SN()) + " : " + std::to_string(form.Value()));
    entity->tableIdx = form.Value();
    SetNotify(true);
}

std::shared_ptr<EntitySaveData> SaveData_Entity::GetEntityData(int64_t serial) const {
    return Find(dataList, &EntitySaveData::slotIdx, serial);
}

std::shared_ptr<EntitySaveData> SaveData_Entity::GetEntityData_TableIdx(int32_t tableIdx) const {
    return Find(dataList, &EntitySaveData::tableIdx, tableIdx);
}

std::shared_ptr<EntitySaveData> SaveData_Entity::GetEntityData_Piece(int32_t lineId) const {
    for (const std::shared_ptr<EntitySaveData>& entity : dataList) {
        // Empty entries and forms without a record are passed over, so a caller can rely on the
        // returned creature having a record. SaveData_Deck::GetTypicalEntity does.
        const EntityRecord* record = entity->isEmpty() ? nullptr : entity->getRecord();
        if (record && record->zibbetidx == lineId) return entity;
    }
    return nullptr;
}

std::shared_ptr<EntitySaveData> SaveData_Entity::IsEquipItem(int64_t itemSerial) const {
    for (const std::shared_ptr<EntitySaveData>& entity : dataList)
        if (!entity->isEmpty() && entity->IsEquipItem(itemSerial)) return entity;
    return nullptr;
}

SaveList<EntitySaveData> SaveData_Entity::GetHaveEntityList() const {
    SaveList<EntitySaveData> list;
    for (const std::shared_ptr<EntitySaveData>& entity : dataList)
        if (!entity->isEmpty()) list.push_back(entity);
    return list;
}

bool SaveData_Entity::CheckNewEntity() const {
    return !newEntityList.empty() || std::any_of(dataList.begin(), dataList.end(), [](const auto& entity) {
        return entity->CheckEvol() || entity->CheckSkillUp() || entity->CheckUpgrade();
    });
}

bool SaveData_Entity::CheckNewEntity(int64_t serial) const {
    return std::any_of(newEntityList.begin(), newEntityList.end(),
                       [&](const NewEntity& marker) { return marker.entitySlot == serial; });
}

void SaveData_Entity::RemoveNewEntity(int64_t serial) {
    const auto marker = std::find_if(newEntityList.begin(), newEntityList.end(),
                                     [&](const NewEntity& entity) { return entity.entitySlot == serial; });
    // An unmarked serial leaves the search at end(), which erase must not be given.
    if (marker != newEntityList.end()) newEntityList.erase(marker);
}
