/*
 * Draws the battle's creatures as markers along one axis. Each update hides all markers, then
 * hands them out again to the creatures that are active, so a marker belongs to no creature for
 * longer than a frame.
 */
#include "screens/battle/widgets/UIMinimapDlg.h"

#include "battle/creature/EntityData.h"
#include "battle/creature/EntityMgr.h"
#include "tables/creature/EntityTable.h"
#include "ui/Screen.h"

namespace {
const Registered<UIMinimapDlg> registered;
}  // namespace

SceneObject& UIMinimapDlg::Markers::Next() {
    // A copy is made only when all the earlier ones are in use; the list grows to the largest
    // number needed at once.
    if (used == made.size()) made.push_back(model->Copy(parent));
    return *made[used++];
}

void UIMinimapDlg::Widgets(Binder& bind) {
    bind("resPlayer", m_player.model)("resEnemy", m_enemy.model)("attach", m_player.parent);
    bind("rate", m_rate)("center", m_center);
    m_enemy.parent = Object();
}

void UIMinimapDlg::UpdateLogic() {
    for (Markers* markers : {&m_player, &m_enemy}) {
        SetImgActive(markers->made, false);
        markers->used = 0;
    }
    for (const auto& entry : EntityMgr::Instance()->getPool()->getActiveList()) {
        const Entity* entity = entry.model;
        if (!entity || !entity->isOpen() || entity->getData()->getEntityRecord()->attri == eATTRI::none)
            continue;
        SceneObject& marker = (entity->getData()->getTeam() == eTEAM::monster ? m_enemy : m_player).Next();
        marker.SetActive(true);
        // Only x counts. With a centre of 10 and a rate of 2, a creature at 15 is drawn at 10.
        marker.SetLocalPosition((Vec3(entity->getPos().x, 0, 0) - m_center) * m_rate);
    }
}
