/*
 * Shows the order in which creatures act, one cell each, with speed and health. The group's Open
 * deals the creatures out to a fixed row of cells and has to run again when the order changes;
 * UpdateLogic refreshes only the contents of the shown cells.
 */
#include "screens/battle/hud/UITurnAtkSpdGroup.h"

#include "battle/creature/EntityData.h"
#include "battle/turn/Turn2D_SceneLogic.h"
#include "battle/turn/flow/AttackSpeedLogic.h"
#include "core/Util.h"
#include "screens/battle/hud/UIHealthStrip.h"
#include "tables/creature/EntityTable.h"
#include "ui/Screen.h"
#include "ui/widgets/UIImgSelect.h"

namespace {
const Registered<UITurnAtkSpdSlot> registeredSlot;
const Registered<UITurnAtkSpdGroup> registered;
}  // namespace

void UITurnAtkSpdSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("teamSelect", teamSelect)("textAtkSpd", textAtkSpd)("health", health);
}

void UITurnAtkSpdSlot::Open(Entity* entity) {
    // The group passes null when there is nobody left to show.
    if (!entity) return Close();
    UISlot::Open();
    m_entity = entity;
    SetIcon(icon, entity->getData()->getEntityRecord()->icon);
    teamSelect->SetIndex(static_cast<int>(entity->getData()->getTeam()));
    m_baseSpd = entity->getData()->GetBaseStat(eSTAT::atkSpd);
    health->Follow(entity);
    // Comes last, as it needs the creature, its base speed and the followed health strip.
    UpdateLogic();
}

void UITurnAtkSpdSlot::OpenSample() {
    UISlot::Open();
    SetIcon(icon, "Icon/Creature/Glim");
    SetText(textAtkSpd, "120");
}

void UITurnAtkSpdSlot::UpdateLogic() {
    if (!m_entity) return;
    health->Refresh();
    const float speed = m_baseSpd + m_entity->getData()->getBattleBuff()->GetStat(eSTAT::atkSpd);
    // The text is rewritten only when the sum changes: a base of 100 with a buff of 20 shows 120.
    if (std::exchange(m_atkSpd, speed) != speed) SetText(textAtkSpd, Util::GetGoldText_T1(speed));
}

void UITurnAtkSpdGroup::Widgets(Binder& bind) {
    bind("atkSpdSlot", atkSpdSlotList);
}

void UITurnAtkSpdGroup::Open() {
    UIBase::Open();
    const Turn2D_SceneLogic* logic = Turn2D_SceneLogic::instance();
    if (!logic) return;
    const EntityList &ready = logic->atkSpd->getReadyList(), &all = logic->atkSpd->getTotalList();
    // The ready list comes first, then the whole list over and over. With A, B ready out of A, B,
    // C, seven cells show A, B, A, B, C, A, B; cell 5 takes (5 - 2) % 3 = 0, which is A.
    for (size_t i = 0; i < atkSpdSlotList.size(); ++i) {
        if (i < ready.size())
            atkSpdSlotList[i]->Open(ready[i]);
        else
            atkSpdSlotList[i]->Open(all.empty() ? nullptr : all[(i - ready.size()) % all.size()].Get());
    }
}

void UITurnAtkSpdGroup::UpdateLogic() {
    for (UITurnAtkSpdSlot* slot : atkSpdSlotList)
        if (slot->IsShown()) slot->UpdateLogic();
}
