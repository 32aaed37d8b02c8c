/*
 * Ends a lane battle in the base's frame, but sends the request only after the delay. No effect
 * object is created, so the base's UpdateLogic never reaches its automatic step and the buttons
 * come with the answer.
 */
#include "screens/battle/result/UIResultDefDlg.h"

#include "net/requests/StageRequests.h"
#include "screens/battle/result/BattleReport.h"
#include "screens/battle/result/ResultSample.h"
#include "state/social/PvpCharInfo.h"
#include "tables/stage/StageTable.h"
#include "ui/Screen.h"

namespace {
const Registered<UIResultDefDlg> registered;
}  // namespace

void UIResultDefDlg::Open() {
    UIResultDlg::Open();
    ResetData();
}

void UIResultDefDlg::OpenSample() {
    // Skips this class's Open, which would start the timer and lead to a real request.
    UIDialog::Open();
    m_stageRecord = ResultSample::Report(eSTAGE_TYPE::defence).stage;
    m_isClear = true;
    ShowOutcome(true);
    OnResult(eRESULT::succ);
}

void UIResultDefDlg::StartEffect() {
    ShowOutcome(m_isClear);
    SendStageEnd();
}

void UIResultDefDlg::OnResult(eRESULT result) {
    m_result = result;
    EffectFinished();
    // Must follow EffectFinished, which shows this group after a defeat.
    SetImgActive(failedBtnParent, false);
}

void UIResultDefDlg::OnClick_Enter() {
    if (m_result == eRESULT::succ && m_isClear) return OpenBattleResult(m_packet);
    FadeToLobby();
    if (m_result != eRESULT::succ) Close();
}
