/*
 * Ends a tower battle: opening sends the outcome to the server, and the enter button leads on to
 * the battle result or back to the lobby.
 */
#include "screens/battle/result/UITowerResultDlg.h"

#include <memory>

#include "net/requests/TowerRequests.h"
#include "screens/battle/result/BattleReport.h"
#include "state/social/PvpCharInfo.h"
#include "state/social/SaveData_Pvp.h"
#include "tables/stage/StageTable.h"
#include "ui/Screen.h"

namespace {
const Registered<UITowerResultDlg> registered;
}  // namespace

void UITowerResultDlg::Open() {
    UIResultDlg::Open();
    ResetData();
}

void UITowerResultDlg::OpenSample() {
    ShowSample(eSTAGE_TYPE::tower, true);
}

void UITowerResultDlg::ResetData() {
    StartTimer();
    // Built after `StartTimer`, which reads the outcome, and kept in a member so that
    // `OnClick_Enter` can pass it on with its answer.
    m_towerPacket = std::make_shared<PacketData_EndTower>(m_stageRecord->index, m_isClear, ePVP_TYPE::tower);
    SendEnd(m_towerPacket);
}

void UITowerResultDlg::OnClick_Enter() {
    if (m_result == eRESULT::succ && (m_isClear || m_report.player.GetMvpInfo()))
        OpenBattleResult(m_towerPacket);
    else
        FadeToLobby();
}
