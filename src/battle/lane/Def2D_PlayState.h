#pragma once
#include "base/Command.h"
#include "base/Fsm.h"

class Def2D_SceneLogic;

/// Base of the phases of a lane battle: ready, play and result.
class Def2D_PlayState : public FsmState<ePLAY_STATE, ePLAY_MSG> {
public:
    void Update() override { m_command.Update(); }

protected:
    Def2D_PlayState(Def2D_SceneLogic& logic, ePLAY_STATE state) : FsmState(state), m_logic(logic) {}

    Def2D_SceneLogic& m_logic;
    QueueCommand m_command;
};

/// Loads the timetable, builds the towers and plays the opening, which ends this state.
class Def2D_PlayState_Ready : public Def2D_PlayState {
public:
    explicit Def2D_PlayState_Ready(Def2D_SceneLogic& logic) : Def2D_PlayState(logic, ePLAY_STATE::ready) {}
    void Enter(const Msg& msg) override;
    void End() override;
};

/// Runs the spawner until a tower has fallen.
class Def2D_PlayState_Play : public Def2D_PlayState {
public:
    explicit Def2D_PlayState_Play(Def2D_SceneLogic& logic) : Def2D_PlayState(logic, ePLAY_STATE::play) {}
    void Update() override;
};

class Def2D_PlayState_Result : public Def2D_PlayState {
public:
    explicit Def2D_PlayState_Result(Def2D_SceneLogic& logic) : Def2D_PlayState(logic, ePLAY_STATE::result) {}
    void Enter(const Msg& msg) override;
};
