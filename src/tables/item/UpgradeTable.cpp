/*
 * Reads upgrade costs and adds up the piece counts of grades 1 to 5 once per load, so that
 * creation costs can be looked up later.
 */
#include "tables/item/UpgradeTable.h"

#include "engine/core/Log.h"
#include "tables/base/TableBody.h"

template class TTableBase<UpgradeRecord>;

void UpgradeRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("gold", gold)("needDataList", needDataList);
}

void UpgradeRecord::LoadExcel(SheetRow& row) {
    RecordBase::LoadExcel(row);
    for (std::string n : {"1", "2", "3", "4"}) {
        UpgradeNeedData need;
        need.itemIdx = row.Get<int32_t>("Type" + n);
        need.itemCnt = row.Get<int32_t>("Value" + n);
        // Skipped pairs leave no gap: if only pair 2 is filled, it becomes needDataList[0], the
        // entry that the piece counts are read from.
        if (need.itemIdx > 0 || need.itemCnt > 0) needDataList.push_back(need);
    }
}

void UpgradeTable::OnLoad() {
    m_entityCreateList.clear();
    int32_t sum = 0;
    for (int32_t grade = 1; grade <= 5; ++grade) {
        const UpgradeRecord* record = m_recordList.GetRecord(grade);
        // Such a grade gets no entry and adds nothing to later sums.
        if (!record || record->needDataList.empty()) continue;
        sum += record->needDataList[0].itemCnt;
        // Stores the running sum: counts of 10, 20 and 30 give 10, 30 and 60.
        m_entityCreateList[grade] = sum;
    }
}

int32_t UpgradeTable::GetEntityCreateNeedCount(int32_t grade) const {
    auto count = m_entityCreateList.find(grade);
    if (count != m_entityCreateList.end()) return count->second;
    Log::Error(" no have : " + std::to_string(grade));
    return 0;
}

int32_t UpgradeTable::GetEntityCount(int32_t index) const {
    const UpgradeRecord* record = GetRecord(index);
    if (!record) return 0;
    if (!record->needDataList.empty()) return record->needDataList[0].itemCnt;
    Log::Error("_record.needDataList.Count <= 0 : " + std::to_string(index));
    return 0;
}
