/*
 * Supplies the turn battle's own idle, move, jump and hit reactions, and puts them together with
 * the shared states into one state machine per creature. Orders come in as move messages that hold
 * a target; the states pass it to the creature's mover and then watch the mover or the animation
 * to see when they are done. States that change the animation speed set it back to 1 in End, since
 * the next state uses the same animation object.
 */
#include "battle/turn/Turn2D_EntityStates.h"

#include "battle/creature/EntityAni.h"
#include "battle/creature/EntityData.h"
#include "battle/creature/EntityMove.h"
#include "battle/turn/Turn2D_EntityState_Hit.h"
#include "core/rules/Define.h"

namespace {
constexpr float kMoveSpeed = 45, kJumpSpeed = 70;  // the mover multiplies them by the game speed once more
constexpr float kMoveAniSpeed = 3, kFlinchAniSpeed = 2;

const EntityMsg_move* AsMove(const EntityState::Msg& msg) {
    // Yields null for an empty message or one of another kind, so a state can be entered without
    // an order.
    return dynamic_cast<const EntityMsg_move*>(msg.get());
}

bool IsHit(const EntityState::Msg& msg) {
    return msg && msg->getState() == eENTITY_MSG::behit;
}
}  // namespace

Quat FacingOf(eTEAM team) {
    return team == eTEAM::user ? Quat::AboutUp(180) : Quat();
}

std::unique_ptr<EntityFsm> Turn2D_EntityCreate_Battle::CreateFsm(Entity* entity) const {
    return EntityFsm::With<Turn2D_EntityState_Idle, Turn2D_EntityState_Jump, Turn2D_EntityState_Move,
                           Turn2D_EntityState_Hit, EntityState_HitReady, EntityState_HitEnd,
                           Turn2D_EntityState_BeHit, NpcState_Death>(entity);
}

// Idle

void Turn2D_EntityState_Idle::Enter(const Msg& msg) {
    EntityState::Enter(msg);
    m_entity->PlayAni("idle", true);
    m_entity->SetRot(FacingOf(m_entity->getData()->getTeam()));
}

void Turn2D_EntityState_Idle::Update() {
    // This request carries no target, so Move only plays its animation and lets the mover finish
    // the way it is already on.
    if (!m_entity->getMove()->isStop()) SetState(eENTITY_STATE::move);
}

void Turn2D_EntityState_Idle::SetMsg(const Msg& msg) {
    // A shot that arrives late must not cancel an order that the creature has just been given.
    EntityFsm& fsm = *m_entity->getFsm();
    if (IsHit(msg) && Entity::IsLife(m_entity) && fsm.nextState == eENTITY_STATE::none)
        fsm.SetState(eENTITY_STATE::behit);
}

// Move and jump

void Turn2D_EntityState_Move::Enter(const Msg& msg) {
    EntityState::Enter(msg);
    m_entity->getAni()->SetSpeed(kMoveAniSpeed);
    m_entity->PlayAni("move", true);
    if (const EntityMsg_move* order = AsMove(msg)) {
        // The speed is fixed on entry: at a game speed of 2 the mover is given 45 * 2 = 90.
        m_entity->getMove()->SetMoveSpeed(kMoveSpeed * Define::m_timeScale);
        m_entity->getMove()->Move(order->target);
    }
}

void Turn2D_EntityState_Move::Update() {
    if (m_entity->getMove()->isStop()) SetState(eENTITY_STATE::idle);
}

void Turn2D_EntityState_Move::End() {
    m_entity->getAni()->SetSpeed(1);
}

void Turn2D_EntityState_Jump::Enter(const Msg& msg) {
    EntityState_Jump::Enter(msg);
    if (const EntityMsg_move* order = AsMove(msg)) {
        m_entity->getMove()->SetMoveSpeed(kJumpSpeed * Define::m_timeScale);
        m_entity->getMove()->Jump(order->target, 1);
    }
}

// Being hit

void Turn2D_EntityState_BeHit::Enter(const Msg&) {
    Flinch();
}

void Turn2D_EntityState_BeHit::SetMsg(const Msg& msg) {
    if (IsHit(msg)) Flinch();
}

// Serves both the first hit and those that follow. Clearing the flag makes a new hit wait for its
// own animation to end, even if the last one had already been found stopped.
void Turn2D_EntityState_BeHit::Flinch() {
    m_isEndAction = false;
    m_entity->getMove()->Stop();
    m_entity->getAni()->SetSpeed(kFlinchAniSpeed);
    m_entity->PlayAni("hit", false);
}

void Turn2D_EntityState_BeHit::Update() {
    if (m_entity->getAni()->IsPlay()) return;
    // It takes two updates with a stopped animation to leave: the first turns the flag from false
    // to true and stays, the second finds it true and asks for idle.
    if (std::exchange(m_isEndAction, true)) SetState(eENTITY_STATE::idle);
}

void Turn2D_EntityState_BeHit::End() {
    m_entity->getAni()->SetSpeed(1);
}
