/*
 * Declares achievements in two steps: the table finds the group for a clear type, and the group
 * finds the level.
 */
#pragma once
#include "base/AssetKind.h"
#include "tables/event/QuestTable.h"

/// A level of an achievement.
struct AchieveRecord : Record {
    int32_t level = 0;
    int32_t clearAmount = 0;
    int32_t destIdx = 0;
    eASSET_KIND rewardKind{};
    int32_t rewardValue = 0;

    void Fields(Archive& a) override;

    std::string getDest() const;
};

struct AchieveRecordGroup : Record {
    eQUEST_CLEAR clearType{};
    // The highest level in dataList. LoadExcel raises it row by row from 0, and it is stored with
    // the group, not worked out again on loading.
    int32_t maxLv = 0;
    std::vector<AchieveRecord> dataList;

    void Fields(Archive& a) override;

    /// Returns null at the highest level and above.
    const AchieveRecord* GetRecord(int32_t level) const;
    int32_t getMaxLv() const { return maxLv; }
};

/// What can be achieved by doing something often.
class AchieveTable : public TableBase {
public:
    explicit AchieveTable(const ClassFileSave& fileSave) : TableBase(fileSave, "Table/AchieveTable") {}

    void Load() override;

    const std::vector<AchieveRecordGroup>& getGroupList() const { return m_recordList; }
    const AchieveRecordGroup* GetGroup(eQUEST_CLEAR clearType) const;
    int32_t GetMaxLevel(eQUEST_CLEAR clearType) const;

    bool Write() override;
    void LoadExcel(const std::string& sheetName, Sheet& rows) override;

private:
    // LoadExcel adds one group for each clearType, in the order in which the sheet first names
    // them.
    std::vector<AchieveRecordGroup> m_recordList;
};
