/*
 * Lets a queue play creature clips, start a creature's appearance and show field effects. The clip
 * command is checked through IsFinished, the appearance through Update, and the field effect
 * finishes within Execute. A shared test for a present, open creature guards the access to its
 * animation and model.
 */
#include "core/commands/EntityCommands.h"

#include "battle/creature/Entity.h"
#include "state/creature/DeckSaveDataGroup.h"
#include "tables/creature/EntityTable.h"

namespace {
bool IsThere(const Entity* entity) {
    return entity && entity->isOpen();
}
}  // namespace

Command_ActionAni::Command_ActionAni(Entity* entity, std::string aniName, std::function<void()> startAction,
                                     std::function<void()> endAction)
    : m_entity(entity),
      m_aniName(std::move(aniName)),
      m_startAction(std::move(startAction)),
      m_endAction(std::move(endAction)) {}

void Command_ActionAni::Execute() {
    if (IsThere(m_entity)) {
        m_entity->getAni()->Play(m_aniName, false);
        m_entity->getAni()->SetActive(true);
    }
    if (m_startAction) m_startAction();
}

bool Command_ActionAni::IsFinished() {
    if (IsThere(m_entity) && m_entity->getAni()->IsPlay()) return false;
    // The end action runs on each call that returns true, so the caller must stop asking after the
    // first one.
    if (m_endAction) m_endAction();
    return true;
}

Command_Appear::Command_Appear(Entity* entity, std::function<void()> executeAction,
                               std::function<void()> endAction)
    : m_entity(entity), m_executeAction(std::move(executeAction)), m_endAction(std::move(endAction)) {}

void Command_Appear::Execute() {
    if (m_executeAction) m_executeAction();
    // If IsLife is false the state is not set, and the next Update finishes the command unless the
    // creature is in `appear` already.
    if (Entity::IsLife(m_entity)) m_entity->getFsm()->SetState(eENTITY_STATE::appear);
}

void Command_Appear::Update() {
    if (m_isFinished || (IsThere(m_entity) && m_entity->getFsm()->IsState(eENTITY_STATE::appear))) return;
    m_isFinished = true;
    if (m_endAction) m_endAction();
}

// Only the set type is copied, so the FieldSetCount need not outlive the constructor.
Command_FieldEffect::Command_FieldEffect(EntityList entities, const FieldSetCount& set)
    : m_entities(std::move(entities)), m_setType(set.setType) {}

void Command_FieldEffect::Execute() {
    for (Entity* entity : m_entities)
        if (IsThere(entity) && entity->getData()->getEntityRecord()->setType == m_setType)
            entity->getModel()->PlayFx(EntityModel::eFX_TYPE::fieldbuff, "fieldeff_" + EnumName(m_setType));
    m_isFinished = true;
}
