#pragma once
#include <map>
#include <optional>
#include <string>

#include "base/EntityRef.h"
#include "battle/skill/Potency.h"
#include "battle/skill/SkillData.h"
#include "engine/core/Math.h"

class TamerAttack;
enum class ePOTENCY_TARGET;
enum class ePOTENCY_TYPE;
struct ActionAtk;
enum class eSTAT;

/// Turns skills into effects: it rolls each row, finds the row's target and hands it to the handler of its
/// kind. Target lists are taken by value, because a hit may change the list that it came from.
class UsePotency {
public:
    UsePotency();

    // The rows of a hit. `atk` gives the hit effects and the knock-back of the turn battle, and may be null.
    void UseSkill(EntityList targets, Entity* owner, const SkillRef& skill, const ActionAtk* atk);
    void UseSkill(Entity* target, Entity* owner, const SkillRef& skill, const ActionAtk* atk);
    /// The rows of a shot's hit, with the values that the shot took along. Its owner may be dead or gone.
    void UseSkill(Entity* target, Entity* owner, const SkillRef& skill, float atkValue, eATTRI kind,
                  const ActionAtk* atk, Vec3 ownerPos);

    /// The rows that act when the attack ends: first those for the targets, then those for the owner.
    void UseBuffSkill(EntityList targets, Entity* owner, const SkillRef& skill);
    void UseBuffSkill(Entity* target, Entity* owner, const SkillRef& skill, float atkValue, eATTRI kind,
                      ePOTENCY_TARGET filter);

    /// The splash of a shot: only the first damage row, without rolls.
    void UsePotency_Damage(EntityList targets, Entity* owner, const SkillRef& skill, float atkValue,
                           eATTRI kind);

    static bool IsSuccRate(int32_t percent);

    /// Ends a turn for the creature's timed buffs. Returns true if one of them healed or hurt it.
    bool UseBuff(Entity* entity);
    bool UseBuffStat(Entity* entity, eSTAT stat, float value);

    // Tamer skills have no owner and roll nothing.
    void UseSkill_TamerSkill(const TamerAttack* attack, eTEAM ownerTeam);
    void UseSkill_TamerSkill(EntityList targets, const SkillRef& skill, float atkValue);
    void UseSkill_TamerSkill(Entity* target, const SkillRef& skill, float atkValue, eATTRI kind,
                             const std::string& effectPath);
    /// Gives a team the MP of the skill's last MP row.
    void UseSkill_TamerSkill(eTEAM team, const SkillRef& skill);
    /// The tamer skill of the lane battle.
    void UseSKill_TamerSkillDef(const SkillRef& skill);

private:
    /// What the rows of one use have done.
    struct Outcome {
        Entity* target = nullptr;  ///< the target of the last row that acted, or null
        float mpGain = 0, mpDrain = 0;
    };
    Outcome UseRows(const std::vector<int32_t>& rows, Entity& target, Entity* owner, const SkillData& skill,
                    float atkValue, eATTRI kind, std::optional<ePOTENCY_TARGET> filter);
    static void MoveTeamMp(const Outcome& outcome);
    /// Null, with a line in the log, for an unknown kind.
    Potency* GetHandler(const PotencyRecord& row) const;

    std::map<ePOTENCY_TYPE, std::unique_ptr<Potency>> m_potency;
};
