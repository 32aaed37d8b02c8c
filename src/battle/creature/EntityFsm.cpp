/*
 * Passes state changes on to the creature's machine and reuses one move message.
 */
#include "battle/creature/EntityFsm.h"

#include "battle/creature/Entity.h"

void EntityState::SetState(eENTITY_STATE state) {
    m_entity->getFsm()->SetState(state);
}

std::shared_ptr<EntityMsg_move> EntityFsm::GetMsgMove(Vec3 target) {
    // Whoever still holds the message sees the new target too.
    m_msgMove->target = target;
    return m_msgMove;
}

bool EntityFsm::IsHit() const {
    return IsState(eENTITY_STATE::atk_ready) || IsState(eENTITY_STATE::atk) ||
           IsState(eENTITY_STATE::disappear);
}
