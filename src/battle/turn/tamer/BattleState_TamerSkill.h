#pragma once
// The states of a tamer skill, in their order.
#include "battle/turn/flow/Turn2D_BattleFsm.h"

class TamerAttack;
class TamerSkill;
struct SkillRecord;

/// Clears the screen and plays the tamer's cut-in.
class BattleState_TamerSkillReady : public Turn2D_BattleState {
public:
    BattleState_TamerSkillReady(Turn2D_SceneLogic& logic, Turn2D_BattleFsm& fsm)
        : Turn2D_BattleState(logic, fsm, eBATTLE_STATE_TURN::tamerSkillReady) {}
    void Enter(const Msg& msg) override;
    void Update() override;
};

/// Finds the targets, or lets the player pick them.
class BattleState_TamerSkillSelect : public Turn2D_BattleState {
public:
    BattleState_TamerSkillSelect(Turn2D_SceneLogic& logic, Turn2D_BattleFsm& fsm)
        : Turn2D_BattleState(logic, fsm, eBATTLE_STATE_TURN::tamerSkillSelect) {}
    void Enter(const Msg& msg) override;
    void Update() override;

private:
    void RandomTarget(TamerAttack& attack, const SkillRecord& skill);
};

/// Spends a use and runs the skill.
class BattleState_TamerSkillUse : public Turn2D_BattleState {
public:
    BattleState_TamerSkillUse(Turn2D_SceneLogic& logic, Turn2D_BattleFsm& fsm)
        : Turn2D_BattleState(logic, fsm, eBATTLE_STATE_TURN::tamerSkillUse) {}
    void Enter(const Msg& msg) override;
    void Update() override;

private:
    TamerSkill* m_tamerSkill = nullptr;  ///< belongs to the logic's list
};

/// Brings the screen back and decides what follows.
class BattleState_TamerSkillEnd : public Turn2D_BattleState {
public:
    BattleState_TamerSkillEnd(Turn2D_SceneLogic& logic, Turn2D_BattleFsm& fsm)
        : Turn2D_BattleState(logic, fsm, eBATTLE_STATE_TURN::tamerSkillEnd) {}
    void Enter(const Msg& msg) override;
    void Update() override;

private:
    void NextState();
};
