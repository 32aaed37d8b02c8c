#pragma once
#include "base/Fsm.h"
#include "engine/core/Math.h"

class Entity;

enum class eENTITY_STATE {
    none,
    appear,
    idle,
    move,
    behit,
    atk_ready,
    atk,
    atk_end,
    death,
    stun,
    disappear,
    victory,
    lose,
    jump,
    nuckback
};
enum class eENTITY_MSG { animation, move, behit, behit_end };

class EntityMsg : public FsmMsg<eENTITY_MSG> {
public:
    using FsmMsg::FsmMsg;
    Vec3 target;
};

/// Tells the states `move` and `jump` where to go.
class EntityMsg_move : public EntityMsg {
public:
    EntityMsg_move() : EntityMsg(eENTITY_MSG::move) {}
};

/// Base of a creature's states. The creature owns them, so it outlives them.
class EntityState : public FsmState<eENTITY_STATE, eENTITY_MSG> {
public:
    EntityState(Entity* entity, eENTITY_STATE state) : FsmState(state), m_entity(entity) {}

protected:
    /// Orders the creature's next state.
    void SetState(eENTITY_STATE state);

    Entity* const m_entity;
};

/// The state machine of a creature.
class EntityFsm : public Fsm<eENTITY_STATE, eENTITY_MSG> {
public:
    explicit EntityFsm(Entity* entity) : m_entity(entity) {}

    /// A machine with one state of each of these classes.
    template <class... States>
    static std::unique_ptr<EntityFsm> With(Entity* entity) {
        auto fsm = std::make_unique<EntityFsm>(entity);
        (fsm->AddFsm(std::make_shared<States>(entity)), ...);
        return fsm;
    }

    /// Returns the creature's one move message, with a new target.
    std::shared_ptr<EntityMsg_move> GetMsgMove(Vec3 target);
    /// Returns whether the state is the current or the pending one.
    bool IsState(eENTITY_STATE state) const { return curState == state || nextState == state; }
    bool HasState(eENTITY_STATE state) const { return m_stateList.contains(state); }
    /// Returns whether the creature is busy with an attack.
    bool IsHit() const;

    Entity* const m_entity;
    const std::shared_ptr<EntityMsg> msgbeHit = std::make_shared<EntityMsg>(eENTITY_MSG::behit);

private:
    const std::shared_ptr<EntityMsg_move> m_msgMove = std::make_shared<EntityMsg_move>();
};
