/*
 * Fills two slot lists with the teams of a duel and marks the best fighter among both. A derived
 * class sets m_report first and then calls ShowTeams, which reads the damage of either side from
 * it.
 */
#include "screens/battle/result/UIDuelResultDlg.h"

#include "state/social/PvpCharInfo.h"
#include "tables/creature/EntityTable.h"
#include "ui/Screen.h"
#include "ui/widgets/UITweenText.h"

void UIDuelResultDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("attach_L", attach_L)("attach_R", attach_R)("btnEnter", btnEnter);
}

void UIDuelResultDlg::OnCreate() {
    UIDialog::OnCreate();
    m_slotList_L = {nullptr, attach_L, "UI/Slot/UIEntitySlot_PvpDam_L"};
    m_slotList_R = {nullptr, attach_R, "UI/Slot/UIEntitySlot_PvpDam_R"};
    SetBtn(btnEnter, [this] { OnClick_Enter(); });
}

void UIDuelResultDlg::ShowTeams(const SaveList<EntitySaveData>& team, const PvpCharInfo* opponent) {
    const BattleDmgInfo* mvp = m_report.GetMvpInfo_Pvp();
    const auto open = [mvp](UIEntitySlot_Result& cell, const auto& creature, const BattleDmgInfoGroup& side,
                            int64_t key) {
        cell.Open(creature, side.GetDmg(key), side.GetTotalDmg());
        // Compares addresses, not amounts, so equal damage never marks a second creature. The test
        // for null keeps a missing best fighter from matching anything.
        cell.SetMpv(mvp && side.GetDmgInfo(key) == mvp);
    };
    m_slotList_L.Fill(team, [&](UIEntitySlot_Result& cell, const auto& creature) {
        open(cell, creature, m_report.player, creature->slotIdx);
    });
    // The left list is already filled here, so a missing opponent affects only the right one.
    if (!opponent) return m_slotList_R.CloseSlotList();
    m_slotList_R.Fill(opponent->zibbetInfoList,
                      [&](UIEntitySlot_Result& cell, const PvpZibbetInfo& creature) {
                          // The opponent's creatures are looked up by pos in the enemy group, the
                          // player's own by slotIdx in the player group.
                          open(cell, creature, m_report.enemy, creature.pos);
                          if (const EntityRecord* record = creature.getRecord())
                              SetText(cell.textName, record->getName());
                      });
}
