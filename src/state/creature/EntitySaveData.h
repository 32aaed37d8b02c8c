#pragma once
#include <array>
#include <cstdint>
#include <memory>
#include <vector>

#include "base/SaveList.h"
#include "state/creature/EntityBuffStat.h"

class ItemSaveData;
enum class eBUFF_TARGET;
enum class eSTAT;
struct BuffRecord;
struct DefZibbetRecord;
struct EntityRecord;
struct ItemRecord;
struct SkillRecord;
namespace nsProtocol_HTTP {
struct ZibbetCommon;
}

/// How many worn items belong to an equipment set.
struct EquipSetCount {
    int32_t setInfo = 0;
    int32_t count = 0;
};

std::vector<EquipSetCount> GetEquipSetCount(const SaveList<ItemSaveData>& worn);
/// Returns the bonuses of the last set with two or more worn pieces: the first for two pieces, one more for
/// each further piece.
std::vector<const BuffRecord*> GetEquipSetBuff(const std::vector<EquipSetCount>& counts);

/// Appends the item's modifiers for creatures of that target, and those for all creatures.
void AddEquipBuff(std::vector<EntityBuffStat>& buffs, const ItemRecord* item, eBUFF_TARGET target,
                  int32_t level);

/// A creature of the player.
class EntitySaveData {
public:
    static constexpr int32_t GetMaxGrade = 5;
    static constexpr int32_t GetMaxEvolution = 5;  ///< the last form before the super-ultimate ones

    explicit EntitySaveData(int64_t serial = 0) : slotIdx(serial) {}
    explicit EntitySaveData(const nsProtocol_HTTP::ZibbetCommon& zibbet) { SetData(zibbet); }

    void SetData(const nsProtocol_HTTP::ZibbetCommon& zibbet);
    void SetExp(int64_t value);
    void AddExp(int32_t add) { SetExp(int64_t{exp} + add); }
    void SetLevel(int32_t level);
    int32_t SetSkillLv(int32_t slot, int32_t level);
    void SetEquipSlot(int32_t slot, int64_t serial);

    static bool IsEmpty(const EntitySaveData* entity) { return !entity || entity->isEmpty(); }
    bool isEmpty() const { return tableIdx <= 0; }
    const EntityRecord* getRecord() const;
    const DefZibbetRecord* getDefRecord() const;

    int32_t GetLevel() const;
    static int32_t GetMaxLevel();                ///< the account's level, which also caps its skills
    int32_t GetNextLevel(int32_t addExp) const;  ///< the level with so much more experience
    int32_t GetCurExp() const;                   ///< the experience within the level
    int32_t GetMaxExp() const;                   ///< the experience that the level spans
    int32_t GetMaxExp(int32_t level) const;      ///< the experience that is missing to that level
    float GetStat(eSTAT stat) const;
    float GetStat_Defence(eSTAT stat) const;

    // These take a skill slot, counted from 0. Each grade unlocks one slot.
    const SkillRecord* GetSkill(int32_t slot) const;
    bool IsEnableSkill(int32_t slot) const { return slot < grade; }
    const SkillRecord* GetOpenSkill() const;  ///< what the next grade opens
    int32_t GetSkillLv(int32_t slot) const;

    // These take an equipment slot. Three of the five slots are in use.
    int64_t GetItemSlot(int32_t index) const;
    std::shared_ptr<ItemSaveData> GetItemSaveData(int32_t slot) const;
    SaveList<ItemSaveData> GetItemSaveDataList() const;
    bool IsEquipItem(int64_t serial) const;
    std::vector<EquipSetCount> GetSetCountData() const { return GetEquipSetCount(GetItemSaveDataList()); }
    std::vector<const BuffRecord*> GetSetBuffList() const { return GetEquipSetBuff(GetSetCountData()); }
    std::vector<EntityBuffStat> GetEquipBuffList(eBUFF_TARGET target) const;

    // These concern ranking up, which costs pieces of the creature's own species or common pieces.
    bool IsSuperUltimate() const;
    const ItemRecord* GetCommonPieceRecord() const;
    int32_t GetHavePiece() const;
    int32_t GetHaveCommonPiece() const;
    int32_t GetHaveTotalPiece() const { return GetHavePiece() + GetHaveCommonPiece(); }
    int32_t GetUpNeedPiece() const;

    // These return whether the player can afford an improvement now.
    bool CheckUpgrade() const;
    bool CheckSkillUp() const;
    bool CheckEvol() const;

    int64_t slotIdx = 0;  ///< the serial
    int32_t tableIdx = 0;
    int32_t exp = 0;
    int32_t grade = 0;
    /// Item serials. A serial that matches no item means an empty slot.
    std::array<int64_t, 5> equipItemSlot{-1, -1, -1, -1, -1};
    std::array<int32_t, 5> skillLevel{1, 1, 1, 1, 1};
};
