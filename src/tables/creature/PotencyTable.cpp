/*
 * Reads the effects of skills and works out the numbers that their descriptions show. GetDest
 * gives the value at a level and GetIncValue the gain per level, both divided by ten.
 */
#include "tables/creature/PotencyTable.h"

#include "base/Stat.h"
#include "core/GameText.h"
#include "tables/base/TableBody.h"

template class TTableBase<PotencyRecord>;

void PotencyRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("target", target)("calType", calType)("succRate", succRate)("potencyType", potencyType, "e_type|type");
    a("stat", stat, "e_stat|stat")("factor_1", factor_1)("factor_2", factor_2)("factor_3", factor_3);
    a("duration", duration)("durationLv", durationLv)("dStat", dStat, "e_dtype");
}

float PotencyRecord::GetDest(int32_t lv) const {
    // Level 1 and below give the bare factor_1. With factors 100 and 50, level 3 makes 100 + 50 *
    // 2 = 200, shown as 20.
    const float value = factor_1 + factor_2 * static_cast<float>(std::max(0, lv - 1));
    return static_cast<float>(ShownNumber(value / 10));
}

float PotencyRecord::GetIncValue() const {
    return static_cast<float>(ShownNumber(factor_2 * 0.1f));
}
