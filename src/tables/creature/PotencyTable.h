#pragma once
#include "tables/base/TTableBase.h"

enum class eSTAT;

enum class ePOTENCY_TARGET { target, self, zibbet, friend_ };
enum class ePOTENCY_TYPE { damage, buff, debuff, heal, position };

/// One effect of a skill.
struct PotencyRecord : RecordBase {
    ePOTENCY_TARGET target{};
    int32_t calType = 0;   ///< how its value is calculated, 1 to 7
    int32_t succRate = 0;  ///< in percent
    ePOTENCY_TYPE potencyType{};
    eSTAT stat{};          ///< the stat that it changes
    float factor_1 = 0;    ///< its strength
    float factor_2 = 0;    ///< what each level adds to its strength
    float factor_3 = 0;    ///< stored, but not used
    float duration = 0;    ///< turns; seconds in a lane battle
    float durationLv = 0;  ///< stored, but not used
    eSTAT dStat{};         ///< the state that it brings, like stun

    void Fields(Archive& a) override;

    // Returns the value as descriptions show it: per mille becomes percent.
    float GetDest(int32_t lv) const;
    float GetIncValue() const;
};

class PotencyTable : public TTableBase<PotencyRecord> {
public:
    using TTableBase::TTableBase;
};
