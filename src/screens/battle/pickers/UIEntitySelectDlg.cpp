/*
 * Collects the two halves of a substitution: a place on the field, marked through the base dialog,
 * and an owned creature picked from a list. Open fills the list with Candidates and closes the
 * dialog if there are none. Nothing reaches the tamer attack until OnClick_OK finds both halves
 * chosen.
 */
#include "screens/battle/pickers/UIEntitySelectDlg.h"

#include "battle/creature/EntityData.h"
#include "battle/skill/TamerAttack.h"
#include "battle/turn/PlayTurnPosGroup.h"
#include "state/creature/SaveData_Entity.h"
#include "tables/creature/EntityTable.h"
#include "ui/Screen.h"

namespace {
const Registered<UIEntitySelectDlg> registered;

/// Returns the player's creatures but for those on the field, whatever form they have taken there.
SaveList<EntitySaveData> Candidates(PlayTurnPosGroup& side) {
    SaveList<EntitySaveData> bench = SaveData_Entity::Instance()->GetHaveEntityList();
    // The save slot is tried first, as it still matches after a creature has changed form. Only if
    // no owned creature has that slot is one with the same record index removed.
    for (Entity* entity : side.getEntityList())
        if (entity && !Remove(bench, &EntitySaveData::slotIdx, entity->getData()->GetSlotIdx()))
            Remove(bench, &EntitySaveData::tableIdx, entity->getData()->getEntityRecord()->index);
    // Creatures without a record, or whose record is not to be shown, can't be offered. The null
    // test has to come first.
    std::erase_if(bench,
                  [](const auto& owned) { return !owned->getRecord() || !owned->getRecord()->isShow; });
    return bench;
}
}  // namespace

void UIEntitySelectDlg::Widgets(Binder& bind) {
    UITargetSelectDlg::Widgets(bind);
    bind("list", list);
}

void UIEntitySelectDlg::OnCreate() {
    UITargetSelectDlg::OnCreate();
    // A tap in the list only moves the selection, so the player can change his mind until OK.
    m_entitySlotList = {list, "UI/Slot/UIEntitySlot",
                        [this](UIEntitySlot* slot) { m_entitySlotList.SetSelect(slot); }};
}

void UIEntitySelectDlg::Open(eSKILL_TARGET target, eSKILL_FIND_TARGET selectType, TamerAttack* attack,
                             std::shared_ptr<TargetSelectCon> selectCond) {
    UITargetSelectDlg::Open(target, selectType, attack, std::move(selectCond));
    // The choice from the last use must not carry over to the new list.
    m_entitySlotList.SetSelect(nullptr);
    if (!SkillWithValues()) return;
    // Without a group for the player's side the list is empty, and the dialog closes below.
    m_entitySlotList.Fill(m_user.group ? Candidates(*m_user.group) : SaveList<EntitySaveData>{});
    if (m_entitySlotList.GetOpenSlotCount() == 0) Close();
}

void UIEntitySelectDlg::OpenSample() {
    UITargetSelectDlg::OpenSample();
    m_entitySlotList.FillCount(7, [](UIEntitySlot& slot, int) { slot.OpenSample(); });
}

void UIEntitySelectDlg::OnClick_OK() {
    const UIEntitySlot* candidate = m_entitySlotList.getSelect();
    // With either half missing, OK does nothing and the dialog stays open.
    if (!candidate || m_user.selected.empty()) return;
    // Old targets are dropped so that the attack holds just the creature to be replaced. Only the
    // first marked place counts, even if a whole row is marked.
    m_tamerAttack->ClearTarget();
    m_tamerAttack->AddTarget(m_user.EntityAt(m_user.selected.front()->posIdx));
    m_tamerAttack->SetChangeEntity(candidate->getSaveData());
    Close();
}
