/*
 * Computes stats that grow linearly and reads their lines from sheets. Both GetStatData methods
 * end in the longer one, the shorter passing 1 for star and strengthening so that these add
 * nothing. LoadExcel_1 likewise leaves their growth at 0, while LoadExcel_2 reads it.
 */
#include "tables/base/StatData.h"

#include <algorithm>

#include "base/Stat.h"
#include "tables/import/SheetRow.h"

void StatData::Fields(Archive& a) {
    a("stat", stat)("data", data)("dataLv", dataLv)("starLv", starLv)("strenLv", strenLv);
}

float StatData::GetStatData(eSTAT stat, int32_t level, const std::vector<StatData>& list) {
    return GetStatData(stat, list, level, 1, 1);
}

float StatData::GetStatData(eSTAT stat, const std::vector<StatData>& list, int32_t level, int32_t star,
                            int32_t strengthen) {
    // The base value already covers the first step, so growth counts from the second.
    auto steps = [](int32_t value) { return static_cast<float>(std::max(0, value - 1)); };
    // With data 100, dataLv 10, starLv 20 and strenLv 5, level 3, star 2 and strengthening 1 give
    // 100 + 20 + 20 + 0 = 140.
    for (const StatData& line : list)
        if (line.stat == stat)
            return line.data + line.dataLv * steps(level) + line.starLv * steps(star) +
                   line.strenLv * steps(strengthen);
    return 0;
}

StatData StatData::LoadExcel_1(SheetRow& row, int line) {
    const std::string n = std::to_string(line);
    return {row.Get<eSTAT>("stat_" + n), row.Get<float>("statData_" + n), row.Get<float>("dataLv_" + n)};
}

void StatData::LoadExcel_2(SheetRow& row, std::vector<StatData>& list, int count) {
    for (int i = 1; i <= count; ++i) {
        const std::string n = std::to_string(i);
        const auto stat = row.Get<eSTAT>("e_stat_" + n);
        // A group without a stat is skipped before its numbers are read, and later groups still
        // count.
        if (stat != eSTAT::none)
            list.emplace_back(stat, row.Get<float>("statValue_" + n), row.Get<float>("statLv_" + n),
                              row.Get<float>("statStar_" + n), row.Get<float>("statStren_" + n));
    }
}
