#pragma once
#include "base/Command.h"
#include "base/Fsm.h"

class Turn2D_SceneLogic;

/// Base of the phases of a turn battle: ready, then wave and play for each wave, then result.
class Turn2D_PlayState : public FsmState<ePLAY_STATE, ePLAY_MSG> {
public:
    void Update() override { m_command.Update(); }

protected:
    Turn2D_PlayState(Turn2D_SceneLogic& logic, ePLAY_STATE state) : FsmState(state), m_logic(logic) {}
    void AddWait(float seconds, std::function<void()> then = {});

    Turn2D_SceneLogic& m_logic;
    QueueCommand m_command;
};

/// Builds the player's team and brings it on.
class Turn2D_PlayState_Ready : public Turn2D_PlayState {
public:
    explicit Turn2D_PlayState_Ready(Turn2D_SceneLogic& logic) : Turn2D_PlayState(logic, ePLAY_STATE::ready) {}
    void Enter(const Msg& msg) override;
    void End() override;

private:
    void OpenHud();
    void AddFieldEffects();
    void EndWaveEffect();
    void OpenWave();
};

/// Builds the next enemies and brings them on.
class Turn2D_PlayState_Wave : public Turn2D_PlayState {
public:
    explicit Turn2D_PlayState_Wave(Turn2D_SceneLogic& logic) : Turn2D_PlayState(logic, ePLAY_STATE::wave) {}
    void Enter(const Msg& msg) override;
    void Update() override;
};

/// Runs the battle's states, which end it.
class Turn2D_PlayState_Play : public Turn2D_PlayState {
public:
    explicit Turn2D_PlayState_Play(Turn2D_SceneLogic& logic) : Turn2D_PlayState(logic, ePLAY_STATE::play) {}
    void Enter(const Msg& msg) override;
    void Update() override;
};

class Turn2D_PlayState_Result : public Turn2D_PlayState {
public:
    explicit Turn2D_PlayState_Result(Turn2D_SceneLogic& logic)
        : Turn2D_PlayState(logic, ePLAY_STATE::result) {}
    void Enter(const Msg& msg) override;
};
