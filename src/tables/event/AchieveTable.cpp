/*
 * Keeps the levels of achievements in groups, one for each clear type. LoadExcel builds the groups
 * from the sheet, Write saves them and Load reads them back. A lookup goes from GetGroup to the
 * GetRecord of that group. The pointers returned lead into m_recordList, so they no longer hold
 * after LoadExcel or a successful Load.
 */
#include "tables/event/AchieveTable.h"

#include <algorithm>

#include "core/GameText.h"
#include "engine/core/Log.h"
#include "tables/base/ClassFileSave.h"
#include "tables/import/SheetRow.h"

void AchieveRecord::Fields(Archive& a) {
    a("level", level)("clearAmount", clearAmount)("destIdx", destIdx);
    a("rewardKind", rewardKind)("rewardValue", rewardValue);
}

std::string AchieveRecord::getDest() const {
    return GetText(destIdx);
}

void AchieveRecordGroup::Fields(Archive& a) {
    a("clearType", clearType)("maxLv", maxLv)("dataList", dataList);
}

const AchieveRecord* AchieveRecordGroup::GetRecord(int32_t level) const {
    // maxLv itself is shut out although dataList holds it: with levels 0 to 3, level 2 is found
    // and level 3 gives null.
    if (level < maxLv)
        for (const AchieveRecord& record : dataList)
            if (record.level == level) return &record;
    return nullptr;
}

void AchieveTable::Load() {
    // The groups are read into a local list first, so a failed load keeps the present ones.
    std::vector<AchieveRecordGroup> groups;
    if (m_fileSave.LoadRes(m_path, groups)) m_recordList = std::move(groups);
}

const AchieveRecordGroup* AchieveTable::GetGroup(eQUEST_CLEAR clearType) const {
    for (const AchieveRecordGroup& group : m_recordList)
        if (group.clearType == clearType) return &group;
    Log::Error("don't have index : " + EnumName(clearType));
    return nullptr;
}

int32_t AchieveTable::GetMaxLevel(eQUEST_CLEAR clearType) const {
    const AchieveRecordGroup* group = GetGroup(clearType);
    return group ? group->maxLv : 0;
}

bool AchieveTable::Write() {
    return m_fileSave.Save(m_fileSave.GetResPath(m_path), m_recordList);
}

void AchieveTable::LoadExcel(const std::string&, Sheet& rows) {
    m_recordList.clear();
    rows.EachRow([&](SheetRow& row) {
        auto type = row.Get<eQUEST_CLEAR>("clearType");
        auto group = std::find_if(m_recordList.begin(), m_recordList.end(),
                                  [&](const AchieveRecordGroup& g) { return g.clearType == type; });
        if (group == m_recordList.end()) {
            // emplace may move the groups to new memory, so the iterator is taken anew from its
            // result.
            group = m_recordList.emplace(group);
            group->clearType = type;
        }
        AchieveRecord& record = group->dataList.emplace_back();
        record.Fields(row);
        group->maxLv = std::max(group->maxLv, record.level);
    });
}
