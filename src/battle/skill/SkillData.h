#pragma once
#include <cstdint>
#include <memory>

enum class eSKILL_TYPE;
struct ActionRecord;
struct SkillRecord;

/// A skill of a creature or a tamer during a battle.
struct SkillData {
    SkillData(int32_t slot, int32_t tableIdx, int32_t level, float cooltime)
        : slot(slot), tableIdx(tableIdx), level(level), cooltime(cooltime) {}

    // Null if the table has no such record.
    const SkillRecord* getSkillRecord() const;
    const ActionRecord* getActionRecord() const;
    bool IsType(eSKILL_TYPE type) const;
    int32_t getLevel() const { return level; }

    bool isUseEnable() const { return cooltime <= 0; }
    /// Starts the full cool-down and counts the use.
    void Use();
    // Tamer skills are limited by their uses.
    bool isUseEnable_Count() const { return getLeftUseCount() > 0; }
    int32_t getLeftUseCount() const;

    int32_t slot;
    int32_t tableIdx;
    int32_t level;
    float cooltime;         ///< turns until it is ready
    bool isEnable = false;  ///< set by the code that creates the skill
    int32_t useCount = 0;

private:
    mutable const SkillRecord* m_skillRecord = nullptr;
    mutable const ActionRecord* m_actionRecord = nullptr;
};

/// Skills are shared: a shot may outlive the creature that fired it.
using SkillRef = std::shared_ptr<SkillData>;
