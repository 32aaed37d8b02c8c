/*
 * Computes creature stats, combat power, costs and limits, largely from constants read with EtcInt
 * and EtcFloat. GetEffectedStatValue collects equipment, set buffs and passive skills into one
 * StatChange and applies it at the end; GetEntityTotalAtk weighs three such stats and adds the
 * skill levels. Nothing is cached, so each call works from the current data.
 */
#include <algorithm>

#include "base/Stat.h"
#include "core/rules/Define.h"
#include "engine/core/Log.h"
#include "state/creature/EntitySaveData.h"
#include "state/device/SaveData_Deck.h"
#include "state/item/SaveData_Inven.h"
#include "tables/TableMgr.h"
#include "tables/base/Etc.h"
#include "tables/base/TableEnums.h"
#include "tables/creature/BuffTable.h"
#include "tables/creature/SkillTable.h"
#include "tables/item/ItemTable.h"

namespace {
/// A curve that grows by the second constant with each level above 1.
float Curve(int32_t base, int32_t lv) {
    // The growth constant must directly follow the base constant, since it is read at base + 1.
    // With constants 10 and 2, level 4 gives 10 + 2 * 3 = 16. Levels below 1 count as level 1.
    return EtcFloat(base) + EtcFloat(base + 1) * static_cast<float>(std::max(0, lv - 1));
}

/// What changes a stat: amounts are added before rates, which are added up, multiply it.
struct StatChange {
    // Rates are fractions: 0.3 means 30 percent more.
    float add = 0, rate = 0;

    void Add(const BuffPieceRecord& piece, eSTAT stat, int32_t lv) {
        add += piece.GetStatValue(stat, lv, eSTAT_USE_TYPE::add);
        rate += piece.GetStatValue(stat, lv, eSTAT_USE_TYPE::rate);
    }
};

void AddPassiveSkills(StatChange& change, const EntitySaveData& entity, eSTAT stat) {
    for (int32_t slot = 0; slot < Define::maxSkillCnt; ++slot) {
        const int32_t lv = entity.GetSkillLv(slot);
        // Skills not learned or not enabled add nothing, and the test below leaves out those that
        // are not passive.
        if (lv <= 0 || !entity.IsEnableSkill(slot)) continue;
        const SkillRecord* skill = entity.GetSkill(slot);
        if (!skill || skill->skillType != eSKILL_TYPE::passive) continue;
        for (int32_t buffIdx : skill->buffPotencyList) {
            if (const BuffRecord* buff = TableMgr::Instance()->buffTable->GetRecord(buffIdx))
                for (const BuffPieceRecord& piece : buff->dataList) change.Add(piece, stat, lv);
            else
                Log::Error("null == _buffRecord");
        }
    }
}
}  // namespace

float Define::GetEffectedBaseStatValue(const EntitySaveData& entity, eSTAT stat, bool isDefence) {
    return isDefence ? entity.GetStat_Defence(stat) : entity.GetStat(stat);
}

// Gives (base + adds) * (1 + rates). With a base of 100, adds of 20 and 10 and rates of 0.1 and
// 0.2, the value is 130 + 0.3 * 130 = 169. Because rates are summed before they multiply, the
// order of the sources does not matter.
float Define::GetEffectedStatValue(const EntitySaveData& entity, eSTAT stat,
                                   const SaveList<ItemSaveData>* changeItemList, bool isDefence) {
    const EntityRecord* record = entity.getRecord();
    // A preview list replaces the worn items both in GetEquipStat and in the buff loop below.
    const SaveList<ItemSaveData> items = changeItemList ? *changeItemList : entity.GetItemSaveDataList();
    const float base = GetEffectedBaseStatValue(entity, stat, isDefence) +
                       SaveData_Inven::GetEquipStat(items, stat, eSTAT_USE_TYPE::add, record);

    StatChange change;
    change.rate = SaveData_Inven::GetEquipStat(items, stat, eSTAT_USE_TYPE::rate, record);
    for (const std::shared_ptr<ItemSaveData>& item : items) {
        // Empty entries, items without a record and items without a buff are passed over.
        const ItemRecord* itemRecord = item ? item->getRecord() : nullptr;
        const BuffRecord* buff = itemRecord ? itemRecord->getBuffRecord() : nullptr;
        if (!buff) continue;
        const int32_t lv = item->GetLevel();
        change.add += CalEquipItemEffect(stat, record, buff, lv, eSTAT_USE_TYPE::add);
        change.rate += CalEquipItemEffect(stat, record, buff, lv, eSTAT_USE_TYPE::rate);
    }
    // Set buffs count at level 1, and a piece applies only if IsEnableBuff accepts this creature.
    for (const BuffRecord* buff : entity.GetSetBuffList())
        if (buff)
            for (const BuffPieceRecord& piece : buff->dataList)
                if (piece.IsEnableBuff(record)) change.Add(piece, stat, 1);
    AddPassiveSkills(change, entity, stat);

    const float value = base + change.add;
    return value + change.rate * value;
}

float Define::CalEquipItemEffect(eSTAT stat, const EntityRecord* entityRecord, const BuffRecord* buffRecord,
                                 int32_t lv, eSTAT_USE_TYPE useType) {
    // A missing creature record is logged, since pieces cannot be tested without it; a missing
    // buff just adds 0.
    if (!entityRecord) Log::Error("null entityRecord");
    if (!entityRecord || !buffRecord) return 0;
    float sum = 0;
    for (const BuffPieceRecord& piece : buffRecord->dataList)
        if (piece.IsEnableBuff(entityRecord)) sum += piece.GetStatValue(stat, lv, useType);
    return sum;
}

float Define::GetEntityTotalAtk(const EntitySaveData& entity, const SaveList<ItemSaveData>* changeItemList,
                                bool isDefence) {
    int32_t skills = 0;
    // Counts the skill levels in the slots below the creature's grade, so grade 3 adds up slots 0,
    // 1 and 2. The cap stops a higher grade from reading further slots.
    for (int32_t slot = 0; slot < std::min(entity.grade, EntitySaveData::GetMaxGrade); ++slot)
        skills += entity.GetSkillLv(slot);
    return GetEffectedStatValue(entity, eSTAT::atk, changeItemList, isDefence) * EtcFloat(kEtcPowerOfAttack) +
           GetEffectedStatValue(entity, eSTAT::def, changeItemList, isDefence) *
               EtcFloat(kEtcPowerOfDefence) +
           GetEffectedStatValue(entity, eSTAT::maxHp, changeItemList, isDefence) *
               EtcFloat(kEtcPowerOfHealth) +
           static_cast<float>(skills) * EtcFloat(kEtcPowerOfSkillLevel);
}

// The attributes form a ring: sol beats lun, lun beats ter and ter beats sol. Equal attributes
// give false. The target comes first in the arguments, so swapping them reverses the question.
bool Define::IsUseAttri(eATTRI target, eATTRI owner) {
    return (owner == eATTRI::sol && target == eATTRI::lun) ||
           (owner == eATTRI::lun && target == eATTRI::ter) || (owner == eATTRI::ter && target == eATTRI::sol);
}

float Define::GetMpAddSpeed(int32_t lv) {
    return Curve(kEtcMpSpeed, lv);
}

float Define::GetMpMax(int32_t lv) {
    return Curve(kEtcMpMax, lv);
}

int32_t Define::GetMpUpCost(int32_t lv) {
    // With a base of 50 and 20 per level, level 3 costs 50 + 20 * 2 = 90.
    return EtcInt(kEtcMpCost) + EtcInt(kEtcMpCostPerLevel) * std::max(0, lv - 1);
}

int32_t Define::getDefInitMp() {
    return EtcInt(kEtcLaneStartMp);
}

int32_t Define::GetStrenCost(int32_t grade) {
    // Four consecutive constants serve six grades: 0 and 1 share the first, 4 and 5 the last.
    // Grade 5 gives 5 - 1 = 4, clamped to 3.
    if (grade >= 0 && grade <= 5) return EtcInt(kEtcStrengthenGrade1 + std::clamp(grade - 1, 0, 3));
    Log::Error("Define::GetStrenCost : no code: " + std::to_string(grade));
    return 0;
}

float Define::GetMaxHeart() {
    return EtcFloat(kEtcStaminaMax);
}

float Define::GetFuillHeartTime() {
    return EtcFloat(kEtcStaminaSeconds);
}

int32_t Define::maxTeamEntityCount() {
    return EtcInt(kEtcTeamSize);
}

int32_t Define::invenMaxCnt() {
    return EtcInt(kEtcBagSize);
}

int32_t Define::GetTeamMaxCnt(eSTAGE_TYPE stageType) {
    // The PvP test comes first, so its limit of 1 wins over the stage check below.
    if (SaveData_Deck::IsPvpDeck(stageType)) return 1;
    return stageType == eSTAGE_TYPE::cragmere ? 2 : 3;
}
