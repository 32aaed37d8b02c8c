#pragma once
#include <vector>

#include "engine/data/Archive.h"

class SheetRow;
enum class eSTAT;

/// A stat and how it grows.
struct StatData : Record {
    eSTAT stat{};
    float data = 0;     ///< the base value
    float dataLv = 0;   ///< what each level adds
    float starLv = 0;   ///< what each star adds
    float strenLv = 0;  ///< what each step of strengthening adds

    StatData() = default;
    StatData(eSTAT stat, float data, float dataLv = 0, float starLv = 0, float strenLv = 0)
        : stat(stat), data(data), dataLv(dataLv), starLv(starLv), strenLv(strenLv) {}

    void Fields(Archive& a) override;

    // Returns the stat from its first line in the list, or 0 if it has none. Levels, stars and steps below 1
    // count as 1.
    static float GetStatData(eSTAT stat, int32_t level, const std::vector<StatData>& list);
    static float GetStatData(eSTAT stat, const std::vector<StatData>& list, int32_t level, int32_t star,
                             int32_t strengthen);

    /// Reads the columns "stat_1", "statData_1" and "dataLv_1" for line 1.
    static StatData LoadExcel_1(SheetRow& row, int line);
    /// Appends the lines of the columns "e_stat_1", "statValue_1", "statLv_1", "statStar_1" and "statStren_1"
    /// to those of `count`.
    static void LoadExcel_2(SheetRow& row, std::vector<StatData>& list, int count);
};
