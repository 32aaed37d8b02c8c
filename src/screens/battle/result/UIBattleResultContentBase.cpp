/*
 * Gives the pages of the battle result screen their slot lists and fills the page of a tower
 * floor. OnCreate prepares the lists from the bound widgets, and Open then stores the dialog and
 * the packet before ResetData draws from both.
 */
#include "screens/battle/result/UIBattleResultContentBase.h"

#include "net/requests/TowerRequests.h"
#include "screens/battle/result/BattleRewards.h"
#include "screens/battle/result/UIBattleResultDlg_Renew.h"
#include "state/creature/EntitySaveData.h"
#include "state/stage/SaveData_Stage.h"
#include "tables/stage/StageTable.h"
#include "ui/Screen.h"
#include "ui/displays/UIShowEntityRT.h"
#include "ui/displays/UIShowExp.h"

namespace {
const Registered<UIBattleResultContent_Tower> registered;
}  // namespace

void UIBattleResultContentBase::Widgets(Binder& bind) {
    bind("rewards", Attach_Reward).Maybe("team", Attach_Zibbet);
}

void UIBattleResultContentBase::OnCreate() {
    // Clicks go through virtual handlers, which do nothing until a page overrides them.
    slotList_Reward = {Attach_Reward, "UI/Slot/UIRewardSlot_Renew",
                       [this](UIRewardSlot_Renew* cell) { OnClick_Reward(cell); }};
    // A page may lack a team area, since Widgets binds it with Maybe; its cell list then stays
    // unset.
    if (!Attach_Zibbet) return;
    slotList_Zibbet = {Attach_Zibbet, "UI/Slot/UIZibbetSlot_result",
                       [this](UIEntitySlot_Result* cell) { OnClick_Zibbet(cell); }};
}

// A page calls this before it draws, as its ResetData reads the report and the shared widgets
// through baseDlg.
void UIBattleResultContentBase::Open(const std::shared_ptr<PacketData>&, UIBattleResultDlg_Renew* dialog) {
    Open();
    baseDlg = dialog;
}

void UIBattleResultContentBase::ResetReward(const BattleRewards& rewards) {
    slotList_Reward.Fill(rewards.GetLayout());
}

void UIBattleResultContent_Tower::Widgets(Binder& bind) {
    UIBattleResultContentBase::Widgets(bind);
    m_times.Widgets(bind);
    bind("btnNextFloor", btnNextFloor);
}

bool UIBattleResultContent_Tower::IsOpenType(eSTAGE_TYPE type) const {
    return type == eSTAGE_TYPE::tower;
}

void UIBattleResultContent_Tower::Open(const std::shared_ptr<PacketData>& packet,
                                       UIBattleResultDlg_Renew* dialog) {
    UIBattleResultContentBase::Open(packet, dialog);
    towerData = std::dynamic_pointer_cast<PacketData_EndTower>(packet);
    // The cast gives null for a missing packet or one of another kind; ResetData must not run
    // then, because it dereferences towerData.
    if (!towerData) return Log::Info("PacketData_EndTower == null");
    ResetReward(BattleRewards(*towerData));
    ResetData();
}

void UIBattleResultContent_Tower::ResetData() {
    const BattleReport& report = baseDlg->getReport();
    const SaveList<EntitySaveData> team = report.GetTeamByDamage();
    if (!team.empty()) baseDlg->ShowEntityRT->Open(team.front()->tableIdx);
    baseDlg->ShowExp_ZibbetMvp->Close();
    m_times.Show(*towerData, *report.stage);
    // A victory without a next stage shows the button disabled; a defeat hides it.
    SetImgActive(btnNextFloor, report.isClear);
    SetBtnEnable(btnNextFloor, SaveData_Stage::GetNextStage(report.stage) != nullptr);
}
