/*
 * Keeps a team as places that hold only creature serials, and looks the creatures up in
 * SaveData_Entity on each call. Questions about the whole team go through GetEntitySaveData, so a
 * creature that is gone drops out of them without any change to the places. Neighbour buffs are
 * separate, derived state: SetInitApplyBuff must build them first, and after that ApplyBuff and
 * RemoveBuff adjust them one creature at a time.
 */
#include "state/creature/DeckSaveDataGroup.h"

#include <algorithm>

#include "state/creature/SaveData_Entity.h"
#include "tables/TableMgr.h"
#include "tables/creature/BuffTable.h"
#include "tables/creature/EntityTable.h"
#include "tables/creature/SetTable.h"
#include "tables/creature/ZibbetCampBuffTable.h"

std::shared_ptr<EntitySaveData> DeckSaveData::GetEntityData() const {
    return SaveData_Entity::Instance()->GetEntityData(entitySlot);
}

void AddSetCount(std::vector<FieldSetCount>& counts, eSET_TYPE setType) {
    // Keeps one line for each family, in order of first appearance: families A, B, A give A 2 and
    // B 1.
    for (FieldSetCount& line : counts)
        if (line.setType == setType) return void(++line.count);
    counts.push_back({setType, 1});
}

std::vector<const BuffRecord*> GetFieldSetBuff(const std::vector<FieldSetCount>& counts) {
    std::vector<const BuffRecord*> buffs;
    for (const SetRecord* set : TableMgr::Instance()->setTable->getRecordList()) {
        // Each table row is tested by itself, so rows of one family add up: a count of 4 meets
        // both a condition of 2 and one of 4.
        const bool isReached = std::any_of(counts.begin(), counts.end(), [&](const FieldSetCount& line) {
            return line.setType == set->setType && line.count >= set->condition;
        });
        if (!isReached) continue;
        const std::vector<const BuffRecord*> list = set->GetBuffList();
        buffs.insert(buffs.end(), list.begin(), list.end());
    }
    return buffs;
}

std::shared_ptr<DeckSaveDataGroup> DeckSaveDataGroup::Copy() const {
    auto copy = std::make_shared<DeckSaveDataGroup>(index);
    copy->SetData(*this);
    // Only the pointer is copied, so applying or removing a buff on either team afterwards shows
    // in both. If it is null, each team makes its own later.
    copy->zibbetCampBuffs = zibbetCampBuffs;
    return copy;
}

void DeckSaveDataGroup::Init() {
    dataList.clear();
    zibbetCampBuffs = nullptr;
}

void DeckSaveDataGroup::SetData(const DeckSaveDataGroup& deck) {
    SaveList<DeckSaveData> copies;  // the deck may be this one
    // Each place is cloned, so changing a place here leaves the source team alone. The index and
    // the neighbour buffs are not taken over.
    for (const std::shared_ptr<DeckSaveData>& position : deck.dataList)
        copies.push_back(std::make_shared<DeckSaveData>(*position));
    dataList = std::move(copies);
}

std::shared_ptr<DeckSaveData> DeckSaveDataGroup::GetDeckData(int32_t slot) {
    return FindOrAdd(dataList, &DeckSaveData::slot, slot);
}

std::shared_ptr<DeckSaveData> DeckSaveDataGroup::GetDeckData_EntitySlot(int64_t serial) const {
    // Places without a creature hold serial 0, so a search for 0 can match an empty place.
    return Find(dataList, &DeckSaveData::entitySlot, serial);
}

void DeckSaveDataGroup::Delete(const std::shared_ptr<DeckSaveData>& position) {
    if (!position) return;
    // The buffs must go first: RemoveBuff finds the creature through entitySlot, which the next
    // line clears.
    RemoveBuff(*position);
    position->entitySlot = 0;
}

void DeckSaveDataGroup::Delete(int32_t slot) {
    // Uses Find and not GetDeckData, so clearing a missing place does not create it. The neighbour
    // buffs stay as they were until SetInitApplyBuff runs again.
    if (const std::shared_ptr<DeckSaveData> position = Find(dataList, &DeckSaveData::slot, slot))
        position->entitySlot = 0;
}

// Buffs of neighbours

void DeckSaveDataGroup::SetInitApplyBuff() {
    if (!zibbetCampBuffs) zibbetCampBuffs = std::make_shared<ZibbetCampBuffs>();
    // Starts from empty buffs, so that repeated calls do not count a creature twice.
    for (ZibbetCampBuff& buff : *zibbetCampBuffs) buff.Init();
    for (const std::shared_ptr<DeckSaveData>& position : dataList) ApplyBuff(*position);
}

void DeckSaveDataGroup::ApplyBuff(const DeckSaveData& position) {
    ChangeBuff(position, true);
}

void DeckSaveDataGroup::RemoveBuff(const DeckSaveData& position) {
    ChangeBuff(position, false);
}

void DeckSaveDataGroup::ChangeBuff(const DeckSaveData& position, bool isApply) {
    const std::shared_ptr<EntitySaveData> entity = position.GetEntityData();
    const EntityRecord* record = entity ? entity->getRecord() : nullptr;
    // Does nothing before SetInitApplyBuff has made the buffs, for a creature that is not owned or
    // has no record, or for a place off the field.
    if (!record || !zibbetCampBuffs || position.slot < 1 || position.slot > 9) return;
    const ZibbetCampBuffTable& table = *TableMgr::Instance()->zibbetCampBuffTable;
    if (isApply)
        table.ApplyBuff(record->buffCampidx, position.slot, *zibbetCampBuffs);
    else
        table.RemoveBuff(record->buffCampidx, position.slot, *zibbetCampBuffs);
}

std::vector<const BuffRecord*> DeckSaveDataGroup::GetZibbetCampBuff(int32_t slot) const {
    std::vector<const BuffRecord*> buffs;
    if (slot < 1 || slot > 9 || !zibbetCampBuffs) return buffs;
    // Places count from 1 and the array from 0, so place 5 reads element 4. Ids without a record
    // in the buff table are left out.
    for (int32_t id : (*zibbetCampBuffs)[slot - 1].buffList)
        if (const BuffRecord* buff = TableMgr::Instance()->buffTable->GetRecord(id)) buffs.push_back(buff);
    return buffs;
}

// The team as a whole

std::vector<FieldSetCount> DeckSaveDataGroup::GetFieldSetCountList() const {
    std::vector<FieldSetCount> counts;
    for (const std::shared_ptr<EntitySaveData>& entity : GetEntitySaveData())
        if (const EntityRecord* record = entity->getRecord()) AddSetCount(counts, record->setType);
    return counts;
}

bool DeckSaveDataGroup::IsAllAtti(eATTRI attribute) const {
    const SaveList<EntitySaveData> team = GetEntitySaveData();
    // An empty team passes, and so does a creature without a table record. IsAllEvolutionGrade
    // treats both the same way.
    return std::all_of(team.begin(), team.end(), [&](const auto& entity) {
        const EntityRecord* record = entity->getRecord();
        return !record || record->attri == attribute;
    });
}

bool DeckSaveDataGroup::IsAllEvolutionGrade(int32_t grade) const {
    const SaveList<EntitySaveData> team = GetEntitySaveData();
    return std::all_of(team.begin(), team.end(), [&](const auto& entity) {
        const EntityRecord* record = entity->getRecord();
        return !record || record->evolutionGrade >= grade;
    });
}

SaveList<EntitySaveData> DeckSaveDataGroup::GetEntitySaveData() const {
    SaveList<EntitySaveData> team;
    // Skips places without an owned creature, so an index into the result is not a place number.
    for (const std::shared_ptr<DeckSaveData>& position : dataList)
        if (std::shared_ptr<EntitySaveData> entity = position->GetEntityData())
            team.push_back(std::move(entity));
    return team;
}

std::vector<int64_t> DeckSaveDataGroup::GetSlotList() const {
    std::vector<int64_t> serials;
    for (const std::shared_ptr<EntitySaveData>& entity : GetEntitySaveData())
        serials.push_back(entity->slotIdx);
    return serials;
}

int32_t DeckSaveDataGroup::GetEntityCount() const {
    const SaveList<EntitySaveData> team = GetEntitySaveData();
    // Creatures without a valid table index are not counted, so this can be less than the size of
    // GetSlotList.
    return static_cast<int32_t>(
        std::count_if(team.begin(), team.end(), [](const auto& entity) { return !entity->isEmpty(); }));
}
