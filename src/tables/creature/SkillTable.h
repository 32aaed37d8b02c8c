#pragma once
#include "base/CreatureEnums.h"
#include "tables/base/TTableBase.h"

class Skeleton;

enum class eSKILL_TYPE { normal, active, passive, special, auto_, critical, tamerskill };
enum class eSKILL_TARGET { self, friend_, team, enemy, all };
enum class eSKILL_FIND_TARGET {
    none,
    near,
    far,
    target,
    forward,
    around,
    random,
    once,
    line,
    row,
    all,
    select,
    select_row,
    select_line,
    team,
    nearall,
    hit_2d_near,
};
enum class eTAMER_SKILL_TYPE {
    none,
    potencyApply,
    randomPos,
    changeEntity,
    changeEntity_Random,
    changeWave,
    changePos,
    finalAttack,
    evo,
    nockback,
    mpspeedup,
    resetcoolTime,
    resetDeck,
    towerDamage,
};

/// A skill of a creature, or of a tamer.
struct SkillRecord : RecordBase {
    int32_t actionIdx = 0;  ///< what is seen and heard of it, and when it hits
    eSKILL_TYPE skillType{};
    eSKILL_TARGET skillTarget{};
    eSKILL_FIND_TARGET skillFindTarget{};
    float coolTime = 0;
    float needMp = 0;  ///< the MP that it costs the team
    float atkDis = 5;  ///< its reach, for a creature of size 1
    float atkAngle = 360;
    ePIERCE pierce = ePIERCE::nonpierce;
    float delayTime = 0;
    int32_t nt = 1, nt_lv = 1;  ///< the number of projectiles, and what each level adds
    std::string icon;
    int32_t nameIdx = 0;
    int32_t destIdx = 0;    ///< its placeholders stand for the first potency, then the first buff
    int32_t upDestIdx = 0;  ///< what a level adds
    std::vector<int32_t> potencyList;
    std::vector<int32_t> buffPotencyList;  ///< potencies; buffs when the skill is passive

    // Only tamer skills use these.
    eTAMER_SKILL_TYPE tamerSkillType{};
    std::vector<int32_t> valueList;  ///< six, which each type reads in its own way
    std::string effectPath;
    int32_t count = 0;      ///< uses in a battle
    int32_t areaCount = 0;  ///< how many targets chance picks
    int32_t battleDes = 0;

    void Fields(Archive& a) override;

    std::string getName() const;
    std::string getBattleDest() const;
    std::string GetDest(int32_t lv) const;
    std::string GetUpDest(int32_t lv) const;
    /// Returns the gold that raises a skill of that level.
    static int32_t GetGoldCost(int32_t lv);

    // Returns the name of the effect animation to play, given the direction that the creature faces.
    static std::string GetAniName(const std::string& name, bool isInverse);
    static void SetAniSkin(Skeleton* skeleton, bool isInverse);
};

class SkillTable : public TTableBase<SkillRecord> {
public:
    using TTableBase::TTableBase;

    /// The sheet "Tamer" has the tamers' skills, any other those of creatures.
    void LoadExcel(const std::string& sheetName, Sheet& rows) override;
};
