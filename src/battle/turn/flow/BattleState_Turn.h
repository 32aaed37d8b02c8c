#pragma once
// The states of one action, in their order. The final attack of a tamer reuses those with virtual steps.
#include "battle/turn/flow/Turn2D_BattleFsm.h"

struct SkillData;

/// Works out the order of the creatures.
class BattleState_TurnStart : public Turn2D_BattleState {
public:
    BattleState_TurnStart(Turn2D_SceneLogic& logic, Turn2D_BattleFsm& fsm)
        : Turn2D_BattleState(logic, fsm, eBATTLE_STATE_TURN::turnStart) {}
    void Enter(const Msg& msg) override;
    void Update() override;
};

/// Chooses creature, skill and targets, and lets the creature run up.
class BattleState_TurnAttackReady : public Turn2D_BattleState {
public:
    BattleState_TurnAttackReady(Turn2D_SceneLogic& logic, Turn2D_BattleFsm& fsm)
        : Turn2D_BattleState(logic, fsm, eBATTLE_STATE_TURN::turnAttackReady) {}
    void Enter(const Msg& msg) override;
    void Update() override;

protected:
    virtual void SetEntity();
    virtual void SetSkill(Entity& entity);
    virtual void SetTutorial();

    EntityRef m_entity;

private:
    void SetTarget(Entity& entity);
    void SetPosition(Entity& entity);
    Vec3 CenterPoint(Entity& entity) const;
    /// Ends an action that lacks something.
    void Abandon(const std::string& reason);
};

/// Base of the states that go on with the creature and the skill that were chosen.
class BattleState_Acting : public Turn2D_BattleState {
protected:
    using Turn2D_BattleState::Turn2D_BattleState;
    virtual void SetEntity() = 0;
    /// Takes the creature with its skill. The texts are logged if one of them is missing.
    void Take(Entity* entity, const std::string& noEntity, const std::string& noSkill);

    EntityRef m_entity;
    std::shared_ptr<SkillData> m_skillData;
};

/// Waits for the cut-in of an active skill and for the attack itself.
class BattleState_TurnAttack : public BattleState_Acting {
public:
    BattleState_TurnAttack(Turn2D_SceneLogic& logic, Turn2D_BattleFsm& fsm)
        : BattleState_Acting(logic, fsm, eBATTLE_STATE_TURN::turnAttack) {}
    void Enter(const Msg& msg) override;
    void Update() override;
    void End() override { SetShowHpBar(true); }

protected:
    void SetEntity() override;
};

/// Books the skill and lets the creature jump back.
class BattleState_TurnAttackEnd : public BattleState_Acting {
public:
    BattleState_TurnAttackEnd(Turn2D_SceneLogic& logic, Turn2D_BattleFsm& fsm)
        : BattleState_Acting(logic, fsm, eBATTLE_STATE_TURN::turnAttackEnd) {}
    void Enter(const Msg& msg) override;
    void Update() override;

protected:
    virtual Entity* Actor() const;
    void SetEntity() override;

private:
    void BookSkill();
};

/// Lets timed buffs act if the turn is over.
class BattleState_TurnDeBuff : public Turn2D_BattleState {
public:
    BattleState_TurnDeBuff(Turn2D_SceneLogic& logic, Turn2D_BattleFsm& fsm)
        : Turn2D_BattleState(logic, fsm, eBATTLE_STATE_TURN::turnDebuff) {}
    void Enter(const Msg& msg) override;
    void Update() override;

protected:
    /// Goes on once those who have no health left have fallen.
    void AwaitDeaths();
    virtual void Next();

private:
    void AtNextUpdate(std::function<void()> step);
    void CheckDeaths();

    Command_TimeCheck m_timeCheck{0};
};

/// Plays the fusion and the evolution that the player has asked for.
class BattleState_TurnEvo : public Turn2D_BattleState {
public:
    BattleState_TurnEvo(Turn2D_SceneLogic& logic, Turn2D_BattleFsm& fsm);
    void Enter(const Msg&) override { m_flowCommand.Execute(); }
};

/// Counts the turn if it is over, and decides what follows the action.
class BattleState_TurnEnd : public Turn2D_BattleState {
public:
    BattleState_TurnEnd(Turn2D_SceneLogic& logic, Turn2D_BattleFsm& fsm)
        : Turn2D_BattleState(logic, fsm, eBATTLE_STATE_TURN::turnEnd) {}
    void Enter(const Msg& msg) override;
};
