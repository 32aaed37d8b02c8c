/*
 * Holds a creature's raw numbers and derives the rest on demand from the tables, the account and
 * the inventory. Level is not stored: it follows from exp, so every change of level goes through
 * exp. The account's level caps skill levels when they are read, not when they are stored.
 * Equipment is kept as serials: GetItemSaveDataList resolves them to items, and both the set
 * bonuses and the item modifiers start from that list. The Check methods compare these values with
 * costs and change nothing.
 */
#include "state/creature/EntitySaveData.h"

#include <algorithm>

#include "base/Stat.h"
#include "engine/core/Log.h"
#include "engine/data/Format.h"
#include "protocol/common_generated.h"
#include "state/account/SaveData_User.h"
#include "state/item/SaveData_Inven.h"
#include "tables/TableMgr.h"
#include "tables/creature/BuffTable.h"
#include "tables/creature/EntityTable.h"
#include "tables/creature/ExpTable.h"
#include "tables/creature/SetTable.h"
#include "tables/item/ItemTable.h"
#include "tables/item/UpgradeTable.h"
#include "tables/stage/DefZibbetTable.h"

namespace {
// Readers stop at these first slots, while SetData and SetEquipSlot fill all five.
constexpr int32_t kUsedEquipSlots = 3;

const ExpTable& Exp() {
    return *TableMgr::Instance()->expTable;
}
}  // namespace

std::vector<EquipSetCount> GetEquipSetCount(const SaveList<ItemSaveData>& worn) {
    std::vector<EquipSetCount> counts;
    for (const std::shared_ptr<ItemSaveData>& item : worn) {
        const ItemRecord* record = item->getRecord();
        if (!record) continue;
        // Adds to the set's line, or starts a new one at the end. The order of first appearance
        // matters, because GetEquipSetBuff searches from the back.
        const auto line = std::find_if(counts.begin(), counts.end(),
                                       [&](const auto& c) { return c.setInfo == record->setInfo; });
        if (line != counts.end())
            ++line->count;
        else
            counts.push_back({record->setInfo, 1});
    }
    return counts;
}

std::vector<const BuffRecord*> GetEquipSetBuff(const std::vector<EquipSetCount>& counts) {
    // Searches backwards, so with two pieces of set A followed by two of set B only B gives
    // bonuses.
    const auto line = std::find_if(counts.rbegin(), counts.rend(), [](const auto& c) { return c.count > 1; });
    std::vector<const BuffRecord*> buffs;
    if (line == counts.rend()) return buffs;
    if (const SetRecord* set = TableMgr::Instance()->setTable->GetRecord(line->setInfo))
        for (int32_t i = 0; i <= line->count - 2; ++i)
            if (const BuffRecord* buff = set->GetBuffRecord(i)) buffs.push_back(buff);
    return buffs;
}

void AddEquipBuff(std::vector<EntityBuffStat>& buffs, const ItemRecord* item, eBUFF_TARGET target,
                  int32_t level) {
    const BuffRecord* buff = item ? item->getBuffRecord() : nullptr;
    if (!buff) return;
    // A piece without a target suits every creature; the others must match the one asked for. An
    // item without a buff adds nothing.
    for (const BuffPieceRecord& piece : buff->dataList)
        if (piece.target == eBUFF_TARGET::none || piece.target == target) buffs.emplace_back(piece, level);
}

void EntitySaveData::SetData(const nsProtocol_HTTP::ZibbetCommon& zibbet) {
    slotIdx = zibbet.ZSN();
    tableIdx = zibbet.ZibbetID();
    exp = zibbet.Exp();
    grade = zibbet.Grade();
    equipItemSlot = {zibbet.EquipISN1(), zibbet.EquipISN2(), zibbet.EquipISN3(), zibbet.EquipISN4(),
                     zibbet.EquipISN5()};
    skillLevel = {zibbet.SkillLeval1(), zibbet.SkillLeval2(), zibbet.SkillLeval3(), zibbet.SkillLeval4(),
                  zibbet.SkillLeval5()};
    Log::Info(Format("SkillLv 1:{0} 2:{1} 3:{2} 4:{3} 5:{4}", skillLevel[0], skillLevel[1], skillLevel[2],
                     skillLevel[3], skillLevel[4]));
}

void EntitySaveData::SetExp(int64_t value) {
    // AddExp sums in 64 bits, so a sum that is too large stops at INT32_MAX here instead of
    // wrapping, and a negative one becomes 0.
    exp = static_cast<int32_t>(std::clamp<int64_t>(value, 0, INT32_MAX));
}

void EntitySaveData::SetLevel(int32_t level) {
    // Replaces the experience by the table's value for that level, so progress within the old
    // level is lost.
    exp = Exp().GetExp(eEXP_KIND::entity, level);
}

int32_t EntitySaveData::SetSkillLv(int32_t slot, int32_t level) {
    if (slot >= 0 && slot < 5)
        skillLevel[slot] = level;
    else
        Log::Error("no code : " + std::to_string(slot));
    // The stored level is not capped, only the returned one. With an account at level 10, a level
    // of 12 is stored, but this and GetSkillLv give 10 until the account rises. A wrong slot
    // stores nothing and still returns the capped level.
    return std::min(level, GetMaxLevel());
}

void EntitySaveData::SetEquipSlot(int32_t slot, int64_t serial) {
    if (slot >= 0 && slot < 5)
        equipItemSlot[slot] = serial;
    else
        Log::Error("SetEquipSlot : " + std::to_string(slot));
}

const EntityRecord* EntitySaveData::getRecord() const {
    return TableMgr::Instance()->entityTable->GetRecord(tableIdx);
}

const DefZibbetRecord* EntitySaveData::getDefRecord() const {
    return TableMgr::Instance()->defZibbetTable->GetRecord(tableIdx);
}

// Level and stats

int32_t EntitySaveData::GetLevel() const {
    return Exp().GetLevel(eEXP_KIND::entity, exp);
}

int32_t EntitySaveData::GetMaxLevel() {
    return SaveData_User::Instance()->GetLevel();
}

int32_t EntitySaveData::GetNextLevel(int32_t addExp) const {
    // The sum is made in 64 bits and limited before the cast, since exp may already be near the
    // top of its range.
    const int64_t total = std::min<int64_t>(int64_t{exp} + addExp, INT32_MAX);
    return Exp().GetLevel(eEXP_KIND::entity, static_cast<int32_t>(total));
}

int32_t EntitySaveData::GetCurExp() const {
    return Exp().GetCurExp(eEXP_KIND::entity, exp);
}

int32_t EntitySaveData::GetMaxExp() const {
    return Exp().GetMaxExp(eEXP_KIND::entity, GetLevel());
}

int32_t EntitySaveData::GetMaxExp(int32_t level) const {
    int32_t need = 0;
    // Adds up the spans of the levels from the current one to just below the target, then takes
    // off what is already earned. At level 3 with 40 earned and spans of 100 and 150, level 5
    // needs 250 - 40 = 210. A target at or below the current level gives 0.
    for (int32_t l = GetLevel(); l < level; ++l) need += Exp().GetMaxExp(eEXP_KIND::entity, l);
    return need > 0 ? need - GetCurExp() : 0;
}

float EntitySaveData::GetStat(eSTAT stat) const {
    const EntityRecord* record = getRecord();
    return record ? StatData::GetStatData(stat, GetLevel(), record->statList) : 0;
}

float EntitySaveData::GetStat_Defence(eSTAT stat) const {
    const DefZibbetRecord* record = getDefRecord();
    return record ? StatData::GetStatData(stat, GetLevel(), record->m_StatList) : 0;
}

// Skills

const SkillRecord* EntitySaveData::GetSkill(int32_t slot) const {
    const EntityRecord* record = getRecord();
    const SkillLv* entry = record ? record->GetSkillLv(slot) : nullptr;
    return entry ? entry->getRecord() : nullptr;
}

const SkillRecord* EntitySaveData::GetOpenSkill() const {
    // Slots count from 0, so the grade is also the index of the first locked slot: grade 2 has
    // slots 0 and 1 open and gets slot 2 next. At the top grade there is none.
    return grade < GetMaxGrade ? GetSkill(grade) : nullptr;
}

int32_t EntitySaveData::GetSkillLv(int32_t slot) const {
    if (slot < -1 || slot > 4) Log::Error("no code : " + std::to_string(slot));
    // Slot -1 is accepted without a log entry and counts as level 1. Other slots outside 0 to 4
    // also give 1, but are logged. The account's level caps the result in each case.
    return std::min(slot >= 0 && slot < 5 ? skillLevel[slot] : 1, GetMaxLevel());
}

// Equipment

int64_t EntitySaveData::GetItemSlot(int32_t index) const {
    if (index >= 0 && index < kUsedEquipSlots) return equipItemSlot[index];
    Log::Error("none _index" + std::to_string(index));
    // The same value as an equipment slot has by default.
    return -1;
}

std::shared_ptr<ItemSaveData> EntitySaveData::GetItemSaveData(int32_t slot) const {
    return SaveData_Inven::Instance()->GetSaveData_ItemSlot(GetItemSlot(slot));
}

SaveList<ItemSaveData> EntitySaveData::GetItemSaveDataList() const {
    SaveList<ItemSaveData> items;
    for (int32_t slot = 0; slot < kUsedEquipSlots; ++slot) {
        std::shared_ptr<ItemSaveData> item = GetItemSaveData(slot);
        // Empty slots are dropped, so an index into the list is not a slot number.
        if (!ItemSaveData::IsEmpty(item.get())) items.push_back(std::move(item));
    }
    return items;
}

bool EntitySaveData::IsEquipItem(int64_t serial) const {
    // Searches the slots in use only; a serial in the fourth or fifth slot does not count as worn.
    return std::find(equipItemSlot.begin(), equipItemSlot.begin() + kUsedEquipSlots, serial) !=
           equipItemSlot.begin() + kUsedEquipSlots;
}

std::vector<EntityBuffStat> EntitySaveData::GetEquipBuffList(eBUFF_TARGET target) const {
    std::vector<EntityBuffStat> buffs;
    for (const std::shared_ptr<ItemSaveData>& item : GetItemSaveDataList())
        AddEquipBuff(buffs, item->getRecord(), target, item->GetLevel());
    return buffs;
}

// Pieces

bool EntitySaveData::IsSuperUltimate() const {
    const EntityRecord* record = getRecord();
    return record && record->evolutionGrade > GetMaxEvolution;
}

const ItemRecord* EntitySaveData::GetCommonPieceRecord() const {
    const EntityRecord* record = getRecord();
    if (!record) return nullptr;
    // Forms beyond GetMaxEvolution use the common piece of grade 4, whatever grade their record
    // has; the others use their record's grade.
    const int32_t pieceGrade = IsSuperUltimate() ? 4 : static_cast<int32_t>(record->grade);
    const ItemRecord* piece = TableMgr::Instance()->itemTable->GetItemRecord_CommonPiece(pieceGrade);
    if (!piece) Log::Error("CommonPiece ItemRecord == null");
    return piece;
}

int32_t EntitySaveData::GetHavePiece() const {
    const EntityRecord* record = getRecord();
    return record ? SaveData_Inven::Instance()->GetHaveCount(record->zibbetidx) : 0;
}

int32_t EntitySaveData::GetHaveCommonPiece() const {
    const ItemRecord* piece = GetCommonPieceRecord();
    return piece ? SaveData_Inven::Instance()->GetHaveCount(piece->index) : 0;
}

int32_t EntitySaveData::GetUpNeedPiece() const {
    // The cost is listed under the grade to be reached: grade 2 reads the entry for 3. At the top
    // grade it stays on the current entry, so the lookup does not go past it.
    return TableMgr::Instance()->upgradeTable->GetEntityCount(grade < GetMaxGrade ? grade + 1 : grade);
}

bool EntitySaveData::CheckUpgrade() const {
    // Counts only the species' own pieces; common pieces do not make this true.
    return grade < GetMaxGrade && GetHavePiece() >= GetUpNeedPiece();
}

bool EntitySaveData::CheckSkillUp() const {
    // Looks only at unlocked slots, and the limit of 5 keeps a larger grade inside the skill
    // array. One skill below the creature's level is enough.
    for (int32_t slot = 0; slot < std::min(grade, 5); ++slot)
        if (GetSkillLv(slot) < GetLevel()) return true;
    return false;
}

bool EntitySaveData::CheckEvol() const {
    const EntityRecord* record = getRecord();
    // The last ordinary form and those beyond it do not evolve, nor does a record that names no
    // next form.
    if (!record || record->evolutionGrade >= GetMaxEvolution || record->evolutionIdx <= 0) return false;
    // Items and amounts are paired by index, so entries without a partner are ignored. With no
    // pairs at all, the result is true.
    const size_t needs = std::min(record->evolutionItemIdx.size(), record->evolutionItemCount.size());
    for (size_t i = 0; i < needs; ++i) {
        const auto item = SaveData_Inven::Instance()->GetSaveData_ItemIdx(record->evolutionItemIdx[i]);
        // An item that the player does not have counts as 0, and a single shortage is enough to
        // refuse.
        if ((item ? item->count : 0) < record->evolutionItemCount[i]) return false;
    }
    return true;
}
