#pragma once
#include <vector>

#include "core/Enums.h"
#include "engine/data/Archive.h"

/// A stat and how it grows.
struct StatData : Record {
    eSTAT stat{};
    float data = 0;     ///< the base value
    float dataLv = 0;   ///< more for each level
    float starLv = 0;   ///< for each star
    float strenLv = 0;  ///< for each step of strengthening

    StatData() = default;
    StatData(eSTAT stat, float data, float dataLv = 0, float starLv = 0, float strenLv = 0)
        : stat(stat), data(data), dataLv(dataLv), starLv(starLv), strenLv(strenLv) {}

    void Fields(Archive& a) override;

    /// 0 when the list has no line for that stat.
    static float GetStatData(eSTAT stat, int32_t level, const std::vector<StatData>& list);
};
