#pragma once
#include <array>
#include <cstdint>
#include <memory>

class ItemSaveData;
struct ItemRecord;
struct SkillData;
struct SkillRecord;
struct TamerRecord;
namespace nsProtocol_HTTP {
struct TamerCommon;
}

/// A character of the player's own. It wears two items, which carry its skills.
class TamerSaveData {
public:
    explicit TamerSaveData(int32_t tableIdx) : tableIdx(tableIdx) {}
    explicit TamerSaveData(const nsProtocol_HTTP::TamerCommon& tamer);

    const TamerRecord* getRecord() const;
    bool isEmpty() const { return tableIdx <= 0; }

    int64_t GetItemSlot(int32_t index) const;
    void SetEquipSlot(int32_t socket, int64_t serial);
    bool IsEquipItem_Socket(int32_t socket) const;
    bool IsEquipItem(int64_t serial) const;
    std::shared_ptr<ItemSaveData> GetItemSaveData(int32_t socket) const;

    /// Returns the worn item whose skill goes into a turn or a lane battle. If none has one, it returns the
    /// first that is worn.
    const ItemRecord* GetSkillItem(bool isLane) const;
    const SkillRecord* GetSkillRecord() const;
    const SkillRecord* GetDefSkillRecord() const;  ///< for the lane battle
    std::shared_ptr<SkillData> CreateSkillData(int32_t socket) const;

    int32_t tableIdx;
    std::array<int64_t, 2> equipItemSlot{-1, -1};  ///< serials; 0 or less is an empty socket

private:
    const ItemRecord* GetItemRecord(int32_t socket) const;
};
