#pragma once
#include <memory>
#include <set>
#include <vector>

#include "base/Subject.h"

enum class ePOTENCY_TYPE;
enum class eSTAT;

/// A buff or debuff that a skill gives for a while: turns in the turn battle, seconds in the lane battle.
class BuffStat {
public:
    BuffStat(ePOTENCY_TYPE type, eSTAT stat, float value, float duration)
        : m_potencyType(type), m_stat(stat), m_value(value), m_duration(duration) {}

    ePOTENCY_TYPE getPotencyType() const { return m_potencyType; }
    eSTAT getStat() const { return m_stat; }
    /// A debuff counts negative.
    float getValue() const;
    float getDuration() const { return m_duration; }
    void SetDuration(float duration) { m_duration = duration > 0 ? duration : 0; }
    void AddDuration(float amount) { SetDuration(m_duration + amount); }

private:
    ePOTENCY_TYPE m_potencyType;
    eSTAT m_stat;
    float m_value;
    float m_duration;
};

/// The timed buffs of a creature, oldest first. Buffs of the same stat add up.
class BuffStatGroup : public Subject {
public:
    float GetStat(eSTAT stat) const;
    bool IsHasStat(eSTAT stat) const;
    const std::vector<std::shared_ptr<BuffStat>>& getBuffStatList() const { return m_buffList; }
    int getCount() const { return static_cast<int>(m_buffList.size()); }

    /// A `noHeal` replaces an earlier one that would not outlast it.
    void AddBuff(const BuffStat& buff);
    void RemoveBuff(const BuffStat* buff);
    void RemoveBuff(int index);
    /// Takes turns or seconds off every buff, and removes those that have run out.
    void CountDown(float amount);

    /// Returns true for the first time only. A passive skill gives its timed buffs once in a battle, whatever
    /// the creature becomes and wherever it goes.
    bool AddPassive(int32_t skillIdx) { return m_passives.insert(skillIdx).second; }

    /// Tells the observers of changes. In a lane battle it also counts down, in real time.
    void UpdateLogic() override;

private:
    std::vector<std::shared_ptr<BuffStat>> m_buffList;
    std::set<int32_t> m_passives;  ///< the passive skills that have given theirs
};
