/*
 * Names the stored fields of stat lines and computes a stat at a level.
 */
#include "tables/StatData.h"

#include <algorithm>

void StatData::Fields(Archive& a) {
    a("stat", stat)("data", data)("dataLv", dataLv)("starLv", starLv)("strenLv", strenLv);
}

float StatData::GetStatData(eSTAT stat, int32_t level, const std::vector<StatData>& list) {
    // The first matching line counts: data 100 and dataLv 5 give 110 at level 3. Stars and
    // strengthening aren't included.
    for (const StatData& line : list)
        if (line.stat == stat) return line.data + line.dataLv * static_cast<float>(std::max(0, level - 1));
    return 0;
}
