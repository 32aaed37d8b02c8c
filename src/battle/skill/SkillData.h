#pragma once
#include <cstdint>

/// A skill in a battle.
struct SkillData {
    SkillData(int32_t slot, int32_t tableIdx, int32_t level, float cooltime)
        : slot(slot), tableIdx(tableIdx), level(level), cooltime(cooltime) {}

    int32_t slot;
    int32_t tableIdx;
    int32_t level;
    float cooltime;         ///< turns until it is ready
    bool isEnable = false;  ///< whoever made it decides
    int32_t useCount = 0;
};
