/*
 * Models one item with its rolled options, and derives level, experience bars and stats from it.
 * Only the total experience is stored; the level is worked out on demand from ExpTable and capped
 * by the item's record, so there is no second value to keep in step. Tamer equipment is the
 * exception for the bars, which use the record's maxExp. Options resolve their own TitleRecord,
 * which decides the stat they raise and whether the value is a rate.
 */
#include "state/item/ItemSaveData.h"

#include <algorithm>

#include "base/Stat.h"
#include "engine/core/Log.h"
#include "protocol/common_generated.h"
#include "tables/TableMgr.h"
#include "tables/creature/ExpTable.h"
#include "tables/item/ItemTable.h"
#include "tables/item/TitleTable.h"

namespace {
const ExpTable& Exp() {
    return *TableMgr::Instance()->expTable;
}
}  // namespace

const TitleRecord* ItemTitleData::getRecord() const {
    return TableMgr::Instance()->titleTable->GetRecord(tableIdx);
}

float ItemTitleData::GetStat(eSTAT stat) const {
    const TitleRecord* record = getRecord();
    // Gives 0 for another stat, so GetTitleStat can add up the options without checking which stat
    // each one raises.
    return record && record->statType == stat ? GetStat() : 0;
}

float ItemTitleData::GetStat() const {
    const TitleRecord* record = getRecord();
    const auto value = static_cast<float>(statValue);
    // A rate is stored in thousandths: 150 becomes 0.15, while a flat 150 stays 150.
    return record && record->calType == eSTAT_USE_TYPE::rate ? value * 0.001f : value;
}

float ItemTitleData::GetStat_UI() const {
    const TitleRecord* record = getRecord();
    const auto value = static_cast<float>(statValue);
    const bool isPercent =
        record && (record->calType == eSTAT_USE_TYPE::rate || record->statType == eSTAT::criRate ||
                   record->statType == eSTAT::cri_dmg);
    // Critical rate and damage are shown as percentages even when their calType is not rate. A
    // stored 150 gives 15.
    return isPercent ? value * 0.001f * 100 : value;
}

ItemSaveData::ItemSaveData(const ItemSaveData& other) : titleDataList(other.titleDataList) {
    SetData(other.slot, other.tableIdx, other.exp, other.count);
    // Options in slots 3 and 5 of the source become 0 and 1 here, so GetTitleData on the copy must
    // be asked by position.
    for (size_t i = 0; i < titleDataList.size(); ++i) titleDataList[i].slot = static_cast<int32_t>(i);
}

void ItemSaveData::SetData(int64_t serial, int32_t table, int32_t newExp, int32_t newCount) {
    slot = serial;
    tableIdx = table;
    exp = newExp;
    count = newCount;
}

void ItemSaveData::SetData(int64_t serial, int32_t table, int32_t newExp, int32_t option1, int32_t stat1,
                           int32_t option2, int32_t stat2, int32_t newCount) {
    SetData(serial, table, newExp, newCount);
    // Replaces the whole list, so pointers from GetTitleData become invalid. Both entries are made
    // even when an option id is 0; IsEmpty tells such an entry apart.
    titleDataList = {{0, option1, stat1}, {1, option2, stat2}};
}

void ItemSaveData::SetData(const nsProtocol_HTTP::ItemCommon& item) {
    SetData(item.ISN(), item.ItemID(), item.Exp(), item.OptionID1(), item.OptionStat1(), item.OptionID2(),
            item.OptionStat2(), item.ItemCnt());
}

void ItemSaveData::SetExp(int64_t value) {
    // Taking 64 bits lets AddExp pass a sum beyond the int32_t range, which is cut to the limit
    // here instead of wrapping around.
    exp = static_cast<int32_t>(std::clamp<int64_t>(value, 0, INT32_MAX));
}

void ItemSaveData::SetLevel(int32_t level) {
    exp = Exp().GetExp(eEXP_KIND::item, level);
}

int32_t ItemSaveData::SetSkillLv(int32_t skillSlot, int32_t level) {
    if (skillSlot == 0)
        skillLevel_1 = level;
    else
        Log::Error("no code : " + std::to_string(skillSlot));
    // The field keeps the level as given; the cap applies to the returned value and again in
    // GetSkillLv.
    return std::min(level, GetMaxLv());
}

const ItemRecord* ItemSaveData::getRecord() const {
    // Comparing the index refreshes the cached record after tableIdx changes. A failed lookup
    // leaves null, so the next call tries again.
    if (!m_itemRecord || m_itemRecord->index != tableIdx)
        m_itemRecord = TableMgr::Instance()->itemTable->GetRecord(tableIdx);
    return m_itemRecord;
}

int32_t ItemSaveData::GetMaxLv() const {
    const ItemRecord* record = getRecord();
    return record ? record->getMaxLv() : 1;
}

int32_t ItemSaveData::GetNextLevel(int32_t addExp) const {
    const int64_t total = std::min<int64_t>(int64_t{exp} + addExp, INT32_MAX);
    // The cap comes before the lower bound, so the result is at least 1 whatever the table or
    // record gives.
    return std::max(1, std::min(Exp().GetLevel(eEXP_KIND::item, static_cast<int32_t>(total)), GetMaxLv()));
}

int32_t ItemSaveData::GetCurExp() const {
    const ItemRecord* record = getRecord();
    if (record && record->itemType == eITEM_TYPE::tamerEquip) return exp;  // it fills one bar for each grade
    // Below the highest level this is the part earned within the level; at the highest level it is
    // the total.
    return GetLevel() < GetMaxLv() ? Exp().GetCurExp(eEXP_KIND::item, exp) : exp;
}

int32_t ItemSaveData::GetMaxExp() const {
    const ItemRecord* record = getRecord();
    if (record && record->itemType == eITEM_TYPE::tamerEquip) return record->maxExp;
    return Exp().GetMaxExp_Equip(eEXP_KIND::item, GetLevel());
}

int32_t ItemSaveData::GetNeedMaxExp() const {
    const int32_t next = Exp().GetMaxExp_Equip(eEXP_KIND::item, GetLevel() + 1);
    const int32_t current = Exp().GetMaxExp_Equip(eEXP_KIND::item, GetLevel());
    // Subtracts neighbouring limits: 300 for the next level and 100 for this one give a bar of
    // 200. If the limit does not rise, the next one is returned as it is, which avoids a zero or
    // negative difference.
    return next > current ? next - current : next;
}

bool ItemSaveData::IsMaxGrade_TamerEquip() const {
    const ItemRecord* record = getRecord();
    return record && record->maxExp <= 0;
}

int32_t ItemSaveData::GetSkillLv(int32_t skillSlot) const {
    if (skillSlot != 0 && skillSlot != -1) Log::Error("no code : " + std::to_string(skillSlot));
    // Slot -1 is accepted without an error and counts as level 1; other unknown slots give the
    // same after logging.
    return std::min(skillSlot == 0 ? skillLevel_1 : 1, GetMaxLv());
}

const ItemTitleData* ItemSaveData::GetTitleData(int32_t optionSlot) const {
    for (const ItemTitleData& title : titleDataList)
        if (title.slot == optionSlot) return &title;
    return nullptr;
}

float ItemSaveData::GetStat(eSTAT stat) const {
    const ItemRecord* record = getRecord();
    return record ? StatData::GetStatData(stat, GetLevel(), record->statList) : 0;
}

float ItemSaveData::GetTitleStat(eSTAT stat, eATTRI attri, eSET_TYPE setType, eSTAT_USE_TYPE calType) const {
    float sum = 0;
    for (const ItemTitleData& title : titleDataList) {
        if (ItemTitleData::IsEmpty(&title)) continue;
        const TitleRecord* record = title.getRecord();
        // Rates and flat values have different units, so one call sums only the options of the
        // requested calType.
        if (record && record->IsEnableAttri(attri, setType) && record->calType == calType)
            sum += title.GetStat(stat);
    }
    return sum;
}
