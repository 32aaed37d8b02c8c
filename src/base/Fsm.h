#pragma once
#include <map>
#include <memory>
#include <utility>

#include "base/PlayState.h"
#include "engine/core/EnumName.h"
#include "engine/core/Log.h"

/// A message for a state. Messages that carry data derive from it.
template <class TMsg>
class FsmMsg {
public:
    explicit FsmMsg(TMsg state) : m_state(state) {}
    virtual ~FsmMsg() = default;
    TMsg getState() const { return m_state; }

private:
    TMsg m_state;
};

template <class TState, class TMsg>
class FsmState {
public:
    using Msg = std::shared_ptr<FsmMsg<TMsg>>;

    explicit FsmState(TState state) : m_state(state) {}
    virtual ~FsmState() = default;
    TState getState() const { return m_state; }

    virtual void Enter(const Msg& msg) { SetMsg(msg); }
    virtual void Update() {}
    virtual void End() {}
    virtual void SetMsg(const Msg&) {}

private:
    TState m_state;
};

/// A state machine. The change that SetState requests happens in the next Update, which ends the old state,
/// enters the new one with the message and updates it. Setting the current state again runs its End and
/// Enter.
template <class TState, class TMsg>
class Fsm {
public:
    using State = FsmState<TState, TMsg>;
    using Msg = typename State::Msg;

    virtual ~Fsm() = default;

    virtual void Clear() {
        m_stateList.clear();
        m_curState = m_nextState = nullptr;
        m_msg = nullptr;
        curState = nextState = TState{};
    }
    virtual void AddFsm(std::shared_ptr<State> state) {
        TState key = state->getState();
        if (!m_stateList.emplace(key, std::move(state)).second) Log::Error(EnumName(key));
    }
    virtual void SetState(TState key, Msg msg = nullptr) {
        auto found = m_stateList.find(key);
        if (found == m_stateList.end()) return Log::Error(EnumName(key));
        nextState = key;
        m_nextState = found->second;
        m_msg = std::move(msg);
    }
    virtual void Update() {
        if (m_nextState) {
            if (auto old = m_curState) old->End();
            curState = std::exchange(nextState, TState{});
            m_curState = std::exchange(m_nextState, nullptr);
            Msg msg = std::exchange(m_msg, nullptr);
            if (auto state = m_curState) state->Enter(msg);
        }
        if (auto state = m_curState) state->Update();
    }
    /// Delivers the message to the current state immediately.
    virtual void SetMsg(const Msg& msg) {
        if (auto state = m_curState) state->SetMsg(msg);
    }

    TState curState{};
    TState nextState{};  ///< the requested state; the enum's first value means none

protected:
    std::map<TState, std::shared_ptr<State>> m_stateList;
    std::shared_ptr<State> m_curState, m_nextState;
    Msg m_msg;
};

/// The state machine that drives a battle.
class PlayFsm : public Fsm<ePLAY_STATE, ePLAY_MSG> {};
