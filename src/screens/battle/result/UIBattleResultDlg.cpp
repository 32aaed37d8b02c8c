/*
 * Shows the result of a stage or a tower floor in one dialog with two layouts. Open and OpenSample
 * first let Begin store the report and switch the marks, then store the packets and call ShowTower
 * or ShowStage. Those two dereference the packet and the stage, so Open calls them only if both
 * are there; otherwise it goes no further than Begin's marks and buttons.
 */
#include "screens/battle/result/UIBattleResultDlg.h"

#include "net/requests/StageRequests.h"
#include "net/requests/TowerRequests.h"
#include "screens/battle/result/ResultSample.h"
#include "screens/battle/result/UIDamageResultDlg.h"
#include "state/creature/EntitySaveData.h"
#include "tables/stage/StageTable.h"
#include "ui/Screen.h"
#include "ui/displays/UIShowEntityRT.h"
#include "ui/displays/UIShowExp.h"

namespace {
const Registered<UIBattleResultDlg> registered;
}  // namespace

void UIBattleResultDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("btnBattleInfo", btnBattleInfo)("btnLobby", btnLobby)("btnEnter", btnEnter);
    bind("showEntity", showEntity)("showZibbetExp", showZibbetExp)("textZibbetAddExp", textZibbetAddExp);
    bind("showTamerExp", showTamerExp)("textTamerAddExp", textTamerAddExp)("textGoldAmount", textGoldAmount);
    bind("rewards", rewardAttach)("team", zibbetAttach);
    bind("success", success)("failed", failed)("stage", stage)("tower", tower)("isTowerSample",
                                                                               isTowerSample);
    m_times.Widgets(bind);
}

void UIBattleResultDlg::OnCreate() {
    UIDialog::OnCreate();
    m_rewardSlotList = {rewardAttach, "UI/Slot/UIRewardSlot"};
    m_zibbetSlotList = {zibbetAttach, "UI/Slot/UIZibbetSlot_result"};
    SetBtn(
        btnBattleInfo, [] { UIPopup::Instance()->OpenDlg(UIDamageResultDlg::kPath); }, false);
    SetBtn(btnLobby, [] { FadeToLobby(); });
    // The stage is read at the click, so the button uses that of the latest Begin; a null one acts
    // like btnLobby.
    SetBtn(btnEnter, [this] { FadeToLobby(m_stageRecord); });
}

void UIBattleResultDlg::Open(std::shared_ptr<PacketData_EndTower> packet) {
    Begin(BattleReport::Current(), true);
    m_towerData = std::move(packet);
    if (m_towerData && m_stageRecord) ShowTower();
}

void UIBattleResultDlg::Open(std::shared_ptr<PacketData_StageEnd> packet) {
    Begin(BattleReport::Current(), false);
    m_packetData = std::move(packet);
    if (m_packetData && m_stageRecord) ShowStage();
}

void UIBattleResultDlg::OpenSample() {
    // Begin runs first because both sample packets are built from m_report.
    Begin(ResultSample::Report(isTowerSample ? eSTAGE_TYPE::tower : eSTAGE_TYPE::easy), isTowerSample);
    m_towerData = ResultSample::TowerEnd(m_report);
    m_packetData = ResultSample::StageEnd(m_report);
    isTowerSample ? ShowTower() : ShowStage();
}

void UIBattleResultDlg::Begin(BattleReport report, bool isTower) {
    Open();
    m_report = std::move(report);
    // Taken from the member, as the parameter has been moved from.
    m_stageRecord = m_report.stage;
    SetImgActive(stage, !isTower);
    SetImgActive(tower, isTower);
    SetImgActive(success, m_report.isClear);
    SetImgActive(failed, !m_report.isClear);
    SetImgActive(btnBattleInfo, m_report.isTurnBattle);
    SoundMgr::Instance()->PlayBgm("Sound/Bgm/battle_result_bgm");
}

/// Gold has a line of its own, and a defeat gives no items.
void UIBattleResultDlg::ResetReward(const BattleRewards& rewards) {
    // A copy, so the caller's lists stay whole. With 30 diamonds, 1250 gold and one item, a
    // victory shows the diamonds and the item, a defeat just the diamonds.
    std::vector<RewardData> shown = rewards.currencies;
    std::erase_if(shown, [](const RewardData& reward) { return reward.rewardKind == eASSET_KIND::gold; });
    if (m_report.isClear) shown.insert(shown.end(), rewards.items.begin(), rewards.items.end());
    m_rewardSlotList.Fill(shown);
}

void UIBattleResultDlg::ShowStage() {
    const BattleRewards rewards(*m_packetData);
    SetText(textGoldAmount, Format("+ {0}", rewards.gold));
    ResetReward(rewards);
    // GetExp gives the value of a victory, so a defeat is set to 0 here, and the gain texts cannot
    // exceed that.
    const int32_t exp = m_report.isClear ? m_report.GetExp() : 0;
    m_exp.ShowTamer(*m_packetData, exp, *showTamerExp, *textTamerAddExp);
    m_exp.ShowTeam(*m_packetData, m_report, exp, {*showEntity, *showZibbetExp, *textZibbetAddExp},
                   m_zibbetSlotList);
}

// The tower layout shows no experience, so the bar is closed and its text emptied, and m_exp gets
// no level-up to announce.
void UIBattleResultDlg::ShowTower() {
    ResetReward(BattleRewards(*m_towerData));
    showZibbetExp->Close();
    textZibbetAddExp->SetText("");
    m_times.Show(*m_towerData, *m_stageRecord);
    SaveList<EntitySaveData> team = m_report.GetTeamByDamage();
    if (!team.empty()) {
        showEntity->Open(team.front()->tableIdx);
        // The best creature is already shown large; the cells get the rest, still ordered by
        // damage.
        team.erase(team.begin());
    }
    m_zibbetSlotList.Fill(team);
}

void UIBattleResultDlg::UpdateLogic() {
    m_exp.LvUpUpdate(m_zibbetSlotList);
}
