#pragma once
#include "battle/creature/Entity.h"
#include "battle/turn/tamer/TamerSkill.h"
#include "tables/creature/SkillTable.h"

/// Applies the skill's potencies to its targets.
class TamerSkill_ApplyPotency : public TamerSkill {
public:
    explicit TamerSkill_ApplyPotency(Turn2D_SceneLogic& logic)
        : TamerSkill(logic, eTAMER_SKILL_TYPE::potencyApply) {}
    void Update() override { Finish(); }

protected:
    void Begin(PlayTurnPosGroup& side, const SkillRecord& skill) override;
};

/// Lets the player replace a creature by another owned one. Its value is the newcomer's health in percent.
class TamerSkill_ChangeEntity : public TamerSkill {
public:
    explicit TamerSkill_ChangeEntity(Turn2D_SceneLogic& logic)
        : TamerSkill(logic, eTAMER_SKILL_TYPE::changeEntity) {}
    bool IsUseable(eTEAM team, const SkillRecord* skill) const override;

protected:
    void Begin(PlayTurnPosGroup& side, const SkillRecord& skill) override;
};

/// Turns the target into any creature. Its values are the odds of the evolution grades from 2 on.
class TamerSkill_ChangeEntity_Random : public TamerSkill {
public:
    explicit TamerSkill_ChangeEntity_Random(Turn2D_SceneLogic& logic)
        : TamerSkill(logic, eTAMER_SKILL_TYPE::changeEntity_Random) {}
    bool IsUseable(eTEAM team, const SkillRecord* skill) const override;

protected:
    void Begin(PlayTurnPosGroup& side, const SkillRecord& skill) override;
};

/// Base of the skills that move creatures to other places.
class TamerSkill_Positions : public TamerSkill {
protected:
    using TamerSkill::TamerSkill;
    const char* NoGroupText() const override { return "Null  m_logic.getSkillSelectGroup"; }
    const char* NoSkillText() const override { return "Null  getSkillSelectGroup.getTamerSkill"; }
};

/// Lets the player swap creatures for as many seconds as its value says.
class TamerSkill_ChangePos : public TamerSkill_Positions {
public:
    explicit TamerSkill_ChangePos(Turn2D_SceneLogic& logic)
        : TamerSkill_Positions(logic, eTAMER_SKILL_TYPE::changePos) {}

protected:
    void Begin(PlayTurnPosGroup& side, const SkillRecord& skill) override;
};

/// Throws as many creatures as its value says onto random places.
class TamerSkill_ChangePos_Random : public TamerSkill_Positions {
public:
    explicit TamerSkill_ChangePos_Random(Turn2D_SceneLogic& logic)
        : TamerSkill_Positions(logic, eTAMER_SKILL_TYPE::randomPos) {}

protected:
    void Begin(PlayTurnPosGroup& side, const SkillRecord& skill) override;

private:
    /// Appends the destinations of the group's nine places.
    void Shuffle(PlayTurnPosGroup& group, int32_t swaps, std::vector<int32_t>& destinations);

    EntityList m_effectTargetList;
};

/// Brings the player's team back afresh and sets the wave: the first for value 1, the same for 2, the last
/// for 3. The enemies on the field stay.
class TamerSkill_WaveChange : public TamerSkill {
public:
    explicit TamerSkill_WaveChange(Turn2D_SceneLogic& logic)
        : TamerSkill(logic, eTAMER_SKILL_TYPE::changeWave) {}

protected:
    void Begin(PlayTurnPosGroup& side, const SkillRecord& skill) override;

private:
    void ChangeWave(PlayTurnPosGroup& side, const SkillRecord& skill);
    void ResetHud(PlayTurnPosGroup& side) const;
};

/// Evolves the targets to the grade that its value names.
class TamerSkill_Evo : public TamerSkill {
public:
    explicit TamerSkill_Evo(Turn2D_SceneLogic& logic) : TamerSkill(logic, eTAMER_SKILL_TYPE::evo) {}
    bool IsUseable(eTEAM team, const SkillRecord* skill) const override;

protected:
    void Begin(PlayTurnPosGroup& side, const SkillRecord& skill) override;
    const char* NoGroupText() const override {
        return "BattleState_TamerSkillEvo[null == getSkillSelectGroup]";
    }
    const char* NoSkillText() const override { return "BattleState_TamerSkillEvo[null == SkillData]"; }
};
