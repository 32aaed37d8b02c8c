#pragma once
#include <cstdint>

enum class eBUFF_TARGET;
enum class eSTAT;
enum class eSTAT_USE_TYPE;
struct BuffPieceRecord;

/// A stat modifier that lasts a whole battle: from equipment, sets, passive skills, the team or the stage.
class EntityBuffStat {
public:
    EntityBuffStat(eSTAT stat, eSTAT_USE_TYPE useType, float value, eBUFF_TARGET target, int32_t targetInfo)
        : m_statType(stat),
          m_statValue(value),
          m_statUseType(useType),
          m_target(target),
          m_targetInfo(targetInfo) {}
    EntityBuffStat(const BuffPieceRecord& piece, int32_t level);

    eSTAT getStatType() const { return m_statType; }
    eSTAT_USE_TYPE getStatUseType() const { return m_statUseType; }
    float getStatValue() const { return m_statValue; }  ///< a rate of 0.1 is a tenth more
    eBUFF_TARGET getTarget() const { return m_target; }
    /// Returns the species, attribute or family that the modifier targets.
    int32_t getTargetInfo() const { return m_targetInfo; }

private:
    eSTAT m_statType;
    float m_statValue;
    eSTAT_USE_TYPE m_statUseType;
    eBUFF_TARGET m_target;
    int32_t m_targetInfo;
};
