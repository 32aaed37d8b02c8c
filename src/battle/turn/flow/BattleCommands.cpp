/*
 * Wraps single steps of the battle, such as moves, skills, dialogs and labels, as commands that
 * pass the work on to creatures or the interface.
 */
#include "battle/turn/flow/BattleCommands.h"

#include <algorithm>

#include "battle/creature/EntityData.h"
#include "battle/turn/PlayTurnPosGroup.h"
#include "screens/battle/UITurnPlayScene.h"
#include "screens/battle/shows/UIActiveSkillDlg.h"
#include "ui/base/UIPopup.h"

// Does nothing for the dead. The spawn position travels in the move message, and `how` picks the
// state that receives it.
void SendHome(Entity* entity, eENTITY_STATE how) {
    if (!Entity::IsLife(entity)) return;
    EntityFsm& fsm = *entity->getFsm();
    fsm.SetState(how, fsm.GetMsgMove(entity->getData()->getSpawnPos()));
}

Command_EntityMove::Command_EntityMove(PlayTurnPosGroup* group) : m_group(group) {}

void Command_EntityMove::Execute() {
    // Without a group nothing is ordered, and IsFinished reports true at once.
    if (!m_group) return;
    for (Entity* entity : m_group->getEntityList()) SendHome(entity, eENTITY_STATE::jump);
}

bool Command_EntityMove::IsFinished() {
    return !m_group || std::ranges::none_of(m_group->getEntityList(), [](Entity* entity) {
        return Entity::IsLife(entity) && entity->getFsm()->IsState(eENTITY_STATE::move);
    });
}

void Command_UseSkill::Execute() {
    // Only asks for the ready state; the attack itself is left to the creature's state machine.
    if (Entity::IsLife(m_entity)) m_entity->getFsm()->SetState(eENTITY_STATE::atk_ready);
}

UIDialog* Command_ActionSkillDlg::Open(UIPopup& popup) {
    // Null tells the caller that no dialog was opened, for want of a creature or of the dialog
    // itself.
    auto* dialog = m_entity ? popup.GetDlg<UIActiveSkillDlg>("UI/Dlg/UIActiveSkillDlg") : nullptr;
    if (dialog) dialog->Open(m_entity);
    return dialog;
}

void Command_FieldEffectLabel::Execute() {
    if (UITurnPlayScene* hud = UITurnPlayScene::Instance()) hud->ShowFieldEfText(m_setType);
}
