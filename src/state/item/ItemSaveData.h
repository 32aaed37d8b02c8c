#pragma once
#include <cstdint>
#include <vector>

enum class eATTRI;
enum class eSET_TYPE;
enum class eSTAT;
enum class eSTAT_USE_TYPE;
struct ItemRecord;
struct TitleRecord;
namespace nsProtocol_HTTP {
struct ItemCommon;
}

/// An option that an item has rolled.
struct ItemTitleData {
    int32_t slot = 0;
    int32_t tableIdx = 0;   ///< 0 or less: no option
    int32_t statValue = 0;  ///< the value; that of a rate is in thousandths

    static bool IsEmpty(const ItemTitleData* title) { return !title || title->tableIdx <= 0; }
    const TitleRecord* getRecord() const;
    /// Returns what it adds to that stat.
    float GetStat(eSTAT stat) const;
    float GetStat() const;
    float GetStat_UI() const;  ///< as a screen shows it: rates in percent
};

/// An item of the player: a stack, or one piece of equipment.
class ItemSaveData {
public:
    explicit ItemSaveData(int64_t serial = 0) : slot(serial) {}
    explicit ItemSaveData(const nsProtocol_HTTP::ItemCommon& item) { SetData(item); }
    /// The copy's options are renumbered by position, and the skill level is not copied.
    ItemSaveData(const ItemSaveData& other);
    ItemSaveData& operator=(const ItemSaveData&) = delete;

    void SetData(int64_t serial, int32_t table, int32_t newExp, int32_t newCount);
    void SetData(int64_t serial, int32_t table, int32_t newExp, int32_t option1, int32_t stat1,
                 int32_t option2, int32_t stat2, int32_t newCount);
    void SetData(const nsProtocol_HTTP::ItemCommon& item);
    void SetExp(int64_t value);
    void AddExp(int32_t add) { SetExp(int64_t{exp} + add); }
    void SetLevel(int32_t level);
    int32_t SetSkillLv(int32_t skillSlot, int32_t level);

    static bool IsEmpty(const ItemSaveData* item) { return !item || item->isEmpty(); }
    bool isEmpty() const { return tableIdx <= 0 || count <= 0; }
    const ItemRecord* getRecord() const;

    int32_t GetMaxLv() const;
    int32_t GetLevel() const { return GetNextLevel(0); }
    int32_t GetNextLevel(int32_t addExp) const;  ///< the level with so much more experience
    int32_t GetCurExp() const;  ///< the experience within the level; all of it at the highest level
    int32_t GetMaxExp() const;
    int32_t GetNeedMaxExp() const;  ///< the width of the level's bar
    bool IsMaxGrade_TamerEquip() const;
    int32_t GetSkillLv(int32_t skillSlot) const;

    const ItemTitleData* GetTitleData(int32_t optionSlot) const;
    float GetStat(eSTAT stat) const;
    /// Returns what its options add for a creature of that attribute and family.
    float GetTitleStat(eSTAT stat, eATTRI attri, eSET_TYPE setType, eSTAT_USE_TYPE calType) const;

    int64_t slot = 0;  ///< the serial
    int32_t tableIdx = 0;
    int32_t exp = 0;
    std::vector<ItemTitleData> titleDataList;
    int32_t count = 0;
    int32_t skillLevel_1 = 1;

private:
    mutable const ItemRecord* m_itemRecord = nullptr;  ///< the record that was looked up last
};
