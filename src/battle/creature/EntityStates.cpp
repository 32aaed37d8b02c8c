/*
 * Holds small states that start a clip or halt the mover on entry and then wait for one of the two
 * to finish. The jump passes through take-off, flight and landing, where the clip ends the first
 * and last phase and the mover ends the middle one. Death closes the creature only after its clip
 * has run out.
 */
#include "battle/creature/EntityStates.h"

#include "battle/creature/Entity.h"
#include "core/Manager.h"
#include "core/SceneLogic.h"

namespace {
constexpr float kGachaSpeed = 0.2f;
}

void EntityState_HitReady::Enter(const Msg& msg) {
    EntityState::Enter(msg);
    m_entity->getMove()->Stop();
}

void EntityState_Jump::Enter(const Msg& msg) {
    EntityState::Enter(msg);
    SetPhase(eSTATE::start);
}

void EntityState_Jump::SetPhase(eSTATE phase) {
    m_state = phase;
    switch (phase) {
        case eSTATE::start:
            return m_entity->PlayAni("jump-start", false);
        case eSTATE::jump:
            return m_entity->PlayAni("jump-ing", true);
        case eSTATE::end:
            return m_entity->PlayAni("jump-end", false);
    }
}

void EntityState_Jump::Update() {
    switch (m_state) {
        case eSTATE::start:
            if (!m_entity->getAni()->IsPlay()) SetPhase(eSTATE::jump);
            break;
        case eSTATE::jump:
            // The flight clip loops and has no end to wait for. If no move was started, isStop is
            // already true and the flight lasts a single update.
            if (m_entity->getMove()->isStop()) SetPhase(eSTATE::end);
            break;
        case eSTATE::end:
            if (!m_entity->getAni()->IsPlay()) SetState(eENTITY_STATE::idle);
            break;
    }
}

void NpcState_Death::Enter(const Msg& msg) {
    EntityState::Enter(msg);
    m_entity->getMove()->Stop();
    m_entity->PlayAni("die", false);
    m_entity->getModel()->Clear();
    if (SceneLogic* logic = Manager::Ask(&Manager::getLogic)) logic->SetDeathNpc(m_entity);
}

void NpcState_Death::Update() {
    if (!m_entity->getAni()->IsPlay()) m_entity->Close();
}

void EntityState_Idle_UI::Enter(const Msg& msg) {
    EntityState::Enter(msg);
    m_entity->PlayAni("idle", true);
}

void EntityState_Idle_GachaUI::Enter(const Msg& msg) {
    m_entity->getAni()->SetSpeed(kGachaSpeed);
    EntityState_Idle_UI::Enter(msg);
}

void EntityState_Idle_GachaUI::Update() {
    // Set again on each update, so a speed given from elsewhere does not last.
    m_entity->getAni()->SetSpeed(kGachaSpeed);
}
