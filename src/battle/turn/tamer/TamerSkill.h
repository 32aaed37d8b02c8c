#pragma once
#include <map>

#include "base/Command.h"
#include "base/CreatureEnums.h"

class PlayTurnPosGroup;
class Turn2D_SceneLogic;
enum class eTAMER_SKILL_TYPE;
struct SkillRecord;

/// Returns the value that each kind of tamer skill reads in its own way, or 0 if there is none.
int32_t FirstValueOf(const SkillRecord& skill);

/// What one kind of tamer skill does in the turn battle. One object serves all uses in a battle.
class TamerSkill {
public:
    TamerSkill(Turn2D_SceneLogic& logic, eTAMER_SKILL_TYPE type) : skillType(type), m_logic(logic) {}
    virtual ~TamerSkill() = default;

    /// Starts a use. Without a side or a skill it is finished at once.
    void Init();
    virtual void Update() { m_command.Update(); }
    virtual bool IsUseable(eTEAM, const SkillRecord*) const { return true; }
    bool isFinish() const { return m_isFinish; }

    const eTAMER_SKILL_TYPE skillType;

protected:
    /// Starts the skill's work. The side's tamer attack holds its targets by then.
    virtual void Begin(PlayTurnPosGroup& side, const SkillRecord& skill) = 0;
    /// What the log says when the side or its skill is missing.
    virtual const char* NoGroupText() const { return "null _getSkillSelectGroup"; }
    virtual const char* NoSkillText() const { return "null _skillData"; }

    void Finish() { m_isFinish = true; }
    void AddStep(std::function<void()> step);
    void AddFinish();

    Turn2D_SceneLogic& m_logic;
    QueueCommand m_command;

private:
    bool m_isFinish = false;
};

class TamerSkillList {
public:
    /// Adds every kind that acts in the turn battle.
    void AddAll(Turn2D_SceneLogic& logic);
    /// Replaces an earlier one of the same kind.
    void AddTamerSkill(std::unique_ptr<TamerSkill> skill);
    /// Returns null for a kind of the lane battle.
    TamerSkill* GetTamerSkill(eTAMER_SKILL_TYPE type) const;

private:
    std::map<eTAMER_SKILL_TYPE, std::unique_ptr<TamerSkill>> m_tamerSkillList;
};
