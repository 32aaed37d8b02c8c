#pragma once
#include <array>
#include <string>

#include "protocol/MessageList.h"
#include "state/creature/CampBuffData.h"
#include "state/creature/DeckSaveDataGroup.h"
#include "state/creature/EntitySaveData.h"

struct TamerRecord;
namespace nsProtocol_HTTP {
struct BattleZibbetInfo;
struct PvPCharInfo;
struct PvPZibbetEquipInfo;
struct PvPZibbetInfo;
struct S2C_Battle_Map_Start;
}  // namespace nsProtocol_HTTP

/// An item that another player's creature wears.
struct PvpZibbetEquipInfo {
    explicit PvpZibbetEquipInfo(const nsProtocol_HTTP::PvPZibbetEquipInfo& item);
    int32_t GetLevel() const;

    int32_t itemId;
    int32_t exp;
    std::array<int32_t, 4> optionID;
    std::array<int32_t, 4> optionStat;
};

/// Another player's creature. It follows the rules of the player's own ones.
class PvpZibbetInfo {
public:
    PvpZibbetInfo() = default;
    explicit PvpZibbetInfo(const nsProtocol_HTTP::PvPZibbetInfo& zibbet);
    explicit PvpZibbetInfo(const nsProtocol_HTTP::BattleZibbetInfo& zibbet);  ///< leaves its place unset

    const EntityRecord* getRecord() const;
    int32_t GetLevel() const;
    bool IsEnableSkill(int32_t slot) const { return slot < grade; }
    int32_t GetSkillLv(int32_t slot) const;
    /// Returns its equipment as items, numbered from 0 on.
    SaveList<ItemSaveData> GetItemSaveDataList() const;
    std::vector<EquipSetCount> GetSetCountData() const { return GetEquipSetCount(GetItemSaveDataList()); }
    std::vector<const BuffRecord*> GetSetBuffList() const { return GetEquipSetBuff(GetSetCountData()); }
    std::vector<EntityBuffStat> GetEquipBuffList(eBUFF_TARGET target) const;
    std::vector<EntityBuffStat> GetEquipBuffList() const;  ///< returns those that are meant for no target

    int32_t zibbetId = 0;
    int32_t pos = 0;  ///< on the field, from 1
    int32_t exp = 0;
    int32_t grade = 0;
    std::array<int32_t, 5> skillLvList{};
    std::vector<PvpZibbetEquipInfo> equipInfoList;
};

/// Another player with the team that is fought, in a ladder, the tower or on the island.
struct PvpCharInfo {
    PvpCharInfo() = default;
    explicit PvpCharInfo(const nsProtocol_HTTP::PvPCharInfo& info);

    const TamerRecord* getTamerRecord() const;
    std::shared_ptr<CampBuffData> GetCampBuffData(int32_t idx);  ///< of level 0 when the player has none
    std::vector<FieldSetCount> GetDeckFieldSetCountList() const;
    std::vector<const BuffRecord*> GetDeckBuff() const { return GetFieldSetBuff(GetDeckFieldSetCountList()); }

    int64_t slot = 0;  ///< the character's serial
    std::string charName;
    int32_t tamerId = 0;
    int32_t exp = 0;
    int32_t pvpPoint = 0;
    std::vector<PvpZibbetInfo> zibbetInfoList;
    SaveList<CampBuffData> campBuffDataList;
};

struct CragmereMapDetail;

/// Who holds the island map that is attacked. The map's detailed view says where the creatures stand, and who
/// they belong to.
struct CragmereUser : PvpCharInfo {
    explicit CragmereUser(PvpCharInfo holder) : PvpCharInfo(std::move(holder)) {}
    CragmereUser(const nsProtocol_HTTP::S2C_Battle_Map_Start& answer, const CragmereMapDetail& map);
};
