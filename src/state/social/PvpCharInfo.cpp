/*
 * Turns the messages about an opponent into records that the rules for the player's own creatures
 * can work on. A ladder message brings complete creatures with their places, while an island
 * battle's answer has to be joined with the map's detailed view to get them. Only ids and
 * experience are stored; levels and table records are looked up on each call. Equipment is
 * converted to ordinary items for the set rules, and the team's creatures are counted by set type
 * for the field buffs.
 */
#include "state/social/PvpCharInfo.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "protocol/island_generated.h"
#include "state/item/ItemSaveData.h"
#include "state/social/CragmereRecords.h"
#include "tables/TableMgr.h"
#include "tables/creature/BuffTable.h"
#include "tables/creature/EntityTable.h"
#include "tables/creature/ExpTable.h"
#include "tables/creature/TamerTable.h"
#include "tables/item/ItemTable.h"

using nsProtocol_HTTP::CampBuffCommon;

namespace {
std::vector<PvpZibbetEquipInfo> Equipment(MessageList<nsProtocol_HTTP::PvPZibbetEquipInfo> items) {
    std::vector<PvpZibbetEquipInfo> list;
    for (const nsProtocol_HTTP::PvPZibbetEquipInfo* item : items) list.emplace_back(*item);
    return list;
}

// A template, because the two creature messages are separate generated types that merely share
// these accessor names.
template <class Wire>
std::array<int32_t, 5> SkillLevels(const Wire& zibbet) {
    return {zibbet.SkillLeval1(), zibbet.SkillLeval2(), zibbet.SkillLeval3(), zibbet.SkillLeval4(),
            zibbet.SkillLeval5()};
}
}  // namespace

PvpZibbetEquipInfo::PvpZibbetEquipInfo(const nsProtocol_HTTP::PvPZibbetEquipInfo& item)
    : itemId(item.ItemID()),
      exp(item.Exp()),
      optionID{item.OptionID1(), item.OptionID2(), item.OptionID3(), item.OptionID4()},
      optionStat{item.OptionStat1(), item.OptionStat2(), item.OptionStat3(), item.OptionStat4()} {}

int32_t PvpZibbetEquipInfo::GetLevel() const {
    return TableMgr::Instance()->expTable->GetLevel(eEXP_KIND::item, exp);
}

PvpZibbetInfo::PvpZibbetInfo(const nsProtocol_HTTP::PvPZibbetInfo& zibbet)
    : zibbetId(zibbet.ZibbetID()),
      pos(zibbet.PvPZibbetPos()),
      exp(zibbet.Exp()),
      grade(zibbet.Grade()),
      skillLvList(SkillLevels(zibbet)),
      equipInfoList(Equipment(zibbet.EquipItem())) {}

// This message has no place in it, so pos stays 0 until CragmereUser fills it in.
PvpZibbetInfo::PvpZibbetInfo(const nsProtocol_HTTP::BattleZibbetInfo& zibbet)
    : zibbetId(zibbet.ZibbetID()),
      exp(zibbet.Zibbetexp()),
      grade(zibbet.Grade()),
      skillLvList(SkillLevels(zibbet)),
      equipInfoList(Equipment(zibbet.EquipItem())) {}

const EntityRecord* PvpZibbetInfo::getRecord() const {
    return TableMgr::Instance()->entityTable->GetRecord(zibbetId);
}

int32_t PvpZibbetInfo::GetLevel() const {
    return TableMgr::Instance()->expTable->GetLevel(eEXP_KIND::entity, exp);
}

// Slots 0 to 4 are valid. Slot -1 quietly gives level 1, and other values are logged and give 1
// too, so callers always get a usable level. Whether the grade unlocks the skill is a separate
// question for IsEnableSkill.
int32_t PvpZibbetInfo::GetSkillLv(int32_t slot) const {
    if (slot >= 0 && slot < 5) return skillLvList[slot];
    if (slot != -1)
        Log::Error("null == skilllv : " + std::to_string(slot) + " [ zibbetid: " + std::to_string(zibbetId));
    return 1;
}

SaveList<ItemSaveData> PvpZibbetInfo::GetItemSaveDataList() const {
    SaveList<ItemSaveData> items;
    for (const PvpZibbetEquipInfo& equip : equipInfoList) {
        items.push_back(std::make_shared<ItemSaveData>());
        // The item is already in the list here, hence the - 1: the first gets number 0, the second
        // 1. Only the first two of the four options are handed on.
        items.back()->SetData(static_cast<int64_t>(items.size()) - 1, equip.itemId, equip.exp,
                              equip.optionID[0], equip.optionStat[0], equip.optionID[1], equip.optionStat[1],
                              1);
    }
    return items;
}

std::vector<EntityBuffStat> PvpZibbetInfo::GetEquipBuffList(eBUFF_TARGET target) const {
    std::vector<EntityBuffStat> buffs;
    for (const PvpZibbetEquipInfo& equip : equipInfoList) {
        const ItemRecord* record = TableMgr::Instance()->itemTable->GetRecord(equip.itemId);
        AddEquipBuff(buffs, record, target, equip.GetLevel());
    }
    return buffs;
}

std::vector<EntityBuffStat> PvpZibbetInfo::GetEquipBuffList() const {
    return GetEquipBuffList(eBUFF_TARGET::none);
}

PvpCharInfo::PvpCharInfo(const nsProtocol_HTTP::PvPCharInfo& info)
    : slot(info.CSN()),
      charName(flatbuffers::GetString(info.CharName())),
      tamerId(info.TamerID()),
      exp(info.Exp()),
      pvpPoint(info.PvPPoint()) {
    for (const nsProtocol_HTTP::PvPZibbetInfo* zibbet :
         MessageList<nsProtocol_HTTP::PvPZibbetInfo>(info.Zibbet()))
        zibbetInfoList.emplace_back(*zibbet);
    Append(campBuffDataList, MessageList<CampBuffCommon>(info.CampBuffCommon()));
}

const TamerRecord* PvpCharInfo::getTamerRecord() const {
    return TableMgr::Instance()->tamerTable->GetRecord(tamerId);
}

std::shared_ptr<CampBuffData> PvpCharInfo::GetCampBuffData(int32_t idx) {
    // An idx that is not found is added, so a mere question can lengthen the list. That is why the
    // method is not const.
    return FindOrAdd(campBuffDataList, &CampBuffData::idx, idx);
}

std::vector<FieldSetCount> PvpCharInfo::GetDeckFieldSetCountList() const {
    std::vector<FieldSetCount> counts;
    for (const PvpZibbetInfo& zibbet : zibbetInfoList) {
        // Ids of 0 or less have no creature behind them, and an id without a table record is left
        // out of the count.
        const EntityRecord* record = zibbet.zibbetId > 0 ? zibbet.getRecord() : nullptr;
        if (record) AddSetCount(counts, record->setType);
    }
    return counts;
}

// The map's m_TamerID must be filled in before this runs, since the detail answer does not bring
// it. The holder's slot, exp and pvpPoint stay 0.
CragmereUser::CragmereUser(const nsProtocol_HTTP::S2C_Battle_Map_Start& answer,
                           const CragmereMapDetail& map) {
    charName = map.m_Name;
    tamerId = map.m_TamerID;
    for (const auto* wire : MessageList<nsProtocol_HTTP::BattleZibbetInfo>(answer.ZibbetInfo())) {
        // The creature's table id links the two messages, not its serial, so this relies on ids
        // being unique within the defending team.
        const auto place =
            std::find_if(map._fileUserDatas.begin(), map._fileUserDatas.end(),
                         [&](const auto& user) { return user.m_ZibbetIdx == wire->ZibbetID(); });
        // A creature without a known place is dropped before it is added. If the answer lists 12
        // and 30, and the map knows only 12 on place 3, the team is 12 on place 3.
        if (place == map._fileUserDatas.end()) continue;
        zibbetInfoList.emplace_back(*wire);
        zibbetInfoList.back().pos = place->m_Pos;
    }
    Append(campBuffDataList, MessageList<CampBuffCommon>(answer.CampBuffCommon()));
}
