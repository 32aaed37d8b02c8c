/*
 * Fills one slot for each member of the report's team with its own damage and the team's total.
 * Both ways of opening end in Show, which differs only in the report it is given.
 */
#include "screens/battle/result/UIDamageResultDlg.h"

#include "screens/battle/result/ResultSample.h"
#include "state/creature/EntitySaveData.h"
#include "tables/base/TableEnums.h"
#include "ui/Screen.h"

namespace {
const Registered<UIDamageResultDlg> registered;
}  // namespace

void UIDamageResultDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("attachSlot", attachSlot);
}

void UIDamageResultDlg::OnCreate() {
    UIDialog::OnCreate();
    m_zibbetList = {nullptr, attachSlot, "UI/Slot/UIEntitySlot_Damage"};
}

void UIDamageResultDlg::Open() {
    UIDialog::Open();
    ResetData();
    SoundMgr::Instance()->Play("Sound/fx/pop_up");
}

void UIDamageResultDlg::OpenSample() {
    // The base version is called by name, because this class's own Open would fill the list from
    // the current battle.
    UIDialog::Open();
    Show(ResultSample::Report(eSTAGE_TYPE::easy));
}

void UIDamageResultDlg::Show(const BattleReport& report) {
    m_zibbetList.Fill(report.GetTeam(), [&](UIEntitySlot_Result& cell, const auto& creature) {
        cell.Open(creature, report.player.GetDmg(creature->slotIdx), report.player.GetTotalDmg());
    });
}
