#pragma once
#include "base/Command.h"
#include "base/Fsm.h"
#include "battle/creature/Entity.h"

class Turn2D_SceneLogic;

enum class eBATTLE_STATE_TURN {
    // One action, in its order.
    turnStart,
    turnAttackReady,
    turnAttack,
    turnAttackEnd,
    turnDebuff,
    turnEvo,
    turnEnd,
    // A tamer skill between two actions.
    tamerSkillReady,
    tamerSkillSelect,
    tamerSkillUse,
    tamerSkillEnd,
};
enum class eBATTLE_MSG {};

/// Runs the fight of one wave, one action at a time.
class Turn2D_BattleFsm : public Fsm<eBATTLE_STATE_TURN, eBATTLE_MSG> {
public:
    template <class... States>
    void AddStates(Turn2D_SceneLogic& logic) {
        (AddFsm(std::make_shared<States>(logic, *this)), ...);
    }
    /// Starts the tamer skill if the player has asked for it, and else the next creature's action.
    void StartNextAction(const Turn2D_SceneLogic& logic);

    float mpBeforeAttack = 0;  ///< of the attacker's team
};

/// Base of the states of an action, with the steps that several of them share.
class Turn2D_BattleState : public FsmState<eBATTLE_STATE_TURN, eBATTLE_MSG> {
public:
    void Update() override;

protected:
    Turn2D_BattleState(Turn2D_SceneLogic& logic, Turn2D_BattleFsm& fsm, eBATTLE_STATE_TURN state)
        : FsmState(state), m_logic(logic), m_fsm(fsm) {}

    /// Returns the living of both sides, the player's first.
    EntityList Everybody() const;
    /// Counts a finished turn for auto skills, evolutions and cool-downs.
    static void CheckTurnEntity(const EntityList& entities);
    /// Queues the end of each evolution whose time is up.
    static void CheckEvoDegEntity(const EntityList& entities, QueueCommand& queue);
    /// Lets those without health die. Returns whether there were any.
    static bool CheckDeathEntity(const EntityList& entities);
    /// Lets the timed buffs act once. Returns whether any of them changed something.
    static bool ApplyBuff(const EntityList& entities);

    void SetShowHpBar(bool show) const;
    void SetIdleDepth() const;
    /// Tidies the field after a skill: the dead fall, and the screen shows what has changed.
    void SettleField() const;
    static void RedrawCoolTimes();
    static void RedrawEvolveButton();

    Turn2D_SceneLogic& m_logic;
    Turn2D_BattleFsm& m_fsm;
    FlowCommand m_flowCommand;
    QueueCommand m_queueCommand;
};
