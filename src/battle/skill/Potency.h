#pragma once

#include "base/CreatureEnums.h"

class Entity;
struct PotencyRecord;
struct SkillData;
struct SkillRecord;
enum class eSTAT;

/// One row of a skill on its way to one target.
struct PotencyUse {
    Entity& target;
    Entity* owner;  ///< null for a tamer's skill, and for a shot whose creature is gone
    const SkillData& skill;
    const PotencyRecord& potency;
    float atkValue = 0;
    eATTRI kind = eATTRI::none;  ///< the attribute of the attack
    bool isCri = false;
};

/// Base of what the kinds of rows do. It calculates a row's value.
class Potency {
public:
    virtual ~Potency() = default;
    virtual void Use(const PotencyUse& use);

    /// The value of the row by its `calType`. `record` is the skill of a damage row, and null for other rows.
    float GetCalType(const PotencyUse& use, const SkillRecord* record);

    static float GetCalType_1(float atkValue, const PotencyRecord& potency, int skillLv);
    /// The damage rule.
    virtual float GetCalType_2(const PotencyUse& use, const SkillRecord* record);
    static float GetCalType_3(const Entity& target, const PotencyRecord& potency, int skillLv);
    static float GetCalType_4(const Entity& target, const PotencyRecord& potency);
    static float GetCalType_5(const PotencyRecord& potency, int skillLv);
    static float GetCalType_6(float atkValue, const PotencyRecord& potency, int skillLv);
    static float GetCalType_7(const Entity& target, const PotencyRecord& potency);

    /// Returns how much more damage the owner deals because the target suffers from that status, or from any.
    static float GetDebuffStat(const Entity& target, const Entity& owner, eSTAT stat, float damage);
    static float GetDebuffStat(const Entity& target, const Entity& owner, float damage);
    /// Returns how much less damage the target takes because of the owner's attribute and family.
    static float GetAttriBuffStat(const Entity& target, const Entity& owner, float damage);
    static float GetDecStat(const Entity& target, eSTAT stat, float damage);

protected:
    // What the damage rule did in the current use.
    bool m_isDogde = false;
    bool m_isCri = false;
};

/// Takes hp, or lengthens cool-downs.
class Potency_Damage_pe : public Potency {
public:
    void Use(const PotencyUse& use) override;
};

class Potency_Buff_pe : public Potency {
public:
    void Use(const PotencyUse& use) override;
};

class Potency_DeBuff_pe : public Potency {
public:
    void Use(const PotencyUse& use) override;
};

class Potency_Heal_pe : public Potency {
public:
    void Use(const PotencyUse& use) override;
};

/// Rows of this kind do nothing: no skill moves a creature by them.
class Potency_Position_pe : public Potency {
public:
    void Use(const PotencyUse& use) override;
};
