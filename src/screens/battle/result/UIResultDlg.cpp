/*
 * Runs the end of a battle for the dialogs derived from it: outcome words, effect, request and
 * buttons. Open resets the screen and fetches the stage, StartTimer reads the report and queues
 * the effect, and a derived class decides when to send. UpdateLogic then waits for both the effect
 * and the result before it shows the buttons, and after a victory it moves on by itself.
 */
#include "screens/battle/result/UIResultDlg.h"

#include "core/SettingData.h"
#include "core/effects/Effect.h"
#include "net/requests/StageRequests.h"
#include "screens/battle/result/ResultSample.h"
#include "screens/battle/result/UIBattleResultDlg_Renew.h"
#include "state/device/SaveData_Deck.h"
#include "state/social/PvpCharInfo.h"
#include "state/stage/SaveData_Stage.h"
#include "tables/base/Etc.h"
#include "tables/stage/StageTable.h"
#include "ui/Screen.h"

namespace {
const Registered<UIResultPvPDlg> registeredPvp;
const Registered<UIResultRaidDlg> registeredRaid;

// Applied once, when a duel's effect is created.
constexpr float kPvpEffectScale = 0.7f;

void LeaveFor(SettingData::eLOBBY_STATE screen) {
    Manager::Instance()->settingData->lobbyState = screen;
    FadeToLobby();
}
}  // namespace

void UIResultDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("btnNext", btnNext)("btnRetry", btnRetry)("btnEnter", btnEnter)("failedBtnParent", failedBtnParent);
    bind("btnMove_equip", btnMove_equip)("btnMove_gacha", btnMove_gacha)("btnMove_zibbet", btnMove_zibbet);
    bind("attachEffect", attachEffect)("backImg", backImg)("clearWords", clearWords)("overWords", overWords);
}

void UIResultDlg::OnCreate() {
    UIDialog::OnCreate();
    SetBtn(btnEnter, [this] { OnClick_Enter(); });
    SetBtn(btnNext, [this] { OnClick_Next(); });
    SetBtn(btnRetry, [this] { OnClick_Retry(); });
    SetBtn(btnMove_equip, [this] { OnClick_MoveEquip(); });
    SetBtn(btnMove_gacha, [this] { OnClick_MoveGacha(); });
    SetBtn(btnMove_zibbet, [this] { OnClick_MoveZibbet(); });
}

void UIResultDlg::Open() {
    Reset();
    m_stageRecord = Manager::Instance()->getStageRecord();
    SoundMgr::Instance()->StopBgm();
}

// Uses no timer and sends nothing. Reset leaves m_result at none, so UpdateLogic does not move on
// from a sample.
void UIResultDlg::ShowSample(eSTAGE_TYPE type, bool isClear) {
    Reset();
    m_report = ResultSample::Report(type);
    m_stageRecord = m_report.stage;
    PlayOutcome(isClear);
    EffectFinished();
}

void UIResultDlg::Reset() {
    // Named with its class on purpose: a plain Open() is virtual and would lead back into Reset
    // without end.
    UIDialog::Open();
    // UpdateLogic takes none as "no answer yet". A value left from an earlier battle would end the
    // wait too soon.
    m_result = eRESULT::none;
    SetImgActive(backImg, false);
    SetImgActive({clearWords, overWords, failedBtnParent}, false);
    SetBtnActives(false, false, false);
}

// The outcome is read now, although the effect starts only after the delay. The delay passes only
// while UpdateLogic updates m_command.
void UIResultDlg::StartTimer() {
    m_report = BattleReport::Current();
    m_isClear = m_report.isClear;
    const float delay = EtcFloat(kEtcResultDelaySeconds);
    m_command.Add(std::make_shared<Command_TimeCheck>(delay, [this] { StartEffect(); }));
}

void UIResultDlg::SendEnd(const std::shared_ptr<PacketData>& packet, void (UIResultDlg::*done)(eRESULT)) {
    packet->isReportRefusal = true;
    // The call through a pointer to a virtual method reaches the override, so a derived OnResult
    // runs here too.
    packet->SetResultAction(Guard([this, done](eRESULT result, PacketData&) { (this->*done)(result); }));
    // If the request cannot be sent, the failure is reported right here, so that UpdateLogic is
    // not left waiting for an answer.
    if (!SendRequest(packet)) (this->*done)(eRESULT::failed);
}

void UIResultDlg::SendStageEnd() {
    const auto team = SaveData_Deck::Instance()->GetSelectDeckGroup(*m_stageRecord);
    // Kept as a member because OnClick_Enter later passes the same packet, with its answer, to the
    // result dialog.
    m_packet = std::make_shared<PacketData_StageEnd>(m_stageRecord->index, m_isClear, team->GetSlotList());
    SendEnd(m_packet);
}

void UIResultDlg::UpdateLogic() {
    m_command.Update();
    // If the effect stops after 3 seconds and the answer comes after 5, the buttons appear after
    // 5. In the opposite case the effect is waited for.
    if (!m_effect || !m_effect->IsStop() || m_result == eRESULT::none) return;
    // A box that tells why nothing was gained would go with the scene.
    if (m_result == eRESULT::failed && UIPopup::Instance()->getDlgPool()->FindOpen<UIMsgBoxDlg>()) return;
    EffectFinished();
    if (m_isClear) OnClick_Enter();
    // Cleared last, since EffectFinished still plays the loop on it. The null pointer then ends
    // the test above early, so this step happens once per effect.
    m_effect = nullptr;
}

void UIResultDlg::StartEffect() {
    PlayOutcome(m_isClear);
}

// Kept apart from PlayOutcome so that a derived dialog can show the words without effect or sound.
void UIResultDlg::ShowOutcome(bool isClear) {
    SetImgActive(backImg, true);
    SetImgActive(clearWords, isClear);
    SetImgActive(overWords, !isClear);
}

void UIResultDlg::PlayOutcome(bool isClear) {
    ShowOutcome(isClear);
    // An existing effect is played again. A new one is made only at first or after UpdateLogic has
    // let go of the old one.
    if (!m_effect) {
        const bool isDuel = SaveData_Deck::IsPvpDeck(m_stageRecord->stageType);
        m_effect = ResUtil::CreateUI<Effect>(isDuel ? "Fx/Etc/pvpResult_eff" : "Fx/Etc/battleResult_eff",
                                             attachEffect);
        if (m_effect && isDuel) m_effect->Object()->SetLocalScale(kPvpEffectScale);
    }
    if (m_effect) m_effect->Play(isClear ? "clear_start" : "over_start", false);
    SoundMgr::Instance()->Play(isClear ? "sound/fx/stage_clear" : "sound/fx/game_over");
}

void UIResultDlg::LoopEffect(bool isClear) {
    if (m_effect) m_effect->Play(isClear ? "clear_ing" : "over_ing", true);
}

void UIResultDlg::EffectFinished() {
    const eSTAGE_TYPE type = m_stageRecord->stageType;
    // Duels offer only the enter button and get no looping effect.
    if (SaveData_Deck::IsPvpDeck(type)) return SetBtnActives(false, false, true);

    LoopEffect(m_isClear);
    const bool canRetry = type != eSTAGE_TYPE::tuto && type != eSTAGE_TYPE::cragmere;
    // A won easy stage shows next, if there is one, with retry and enter. A won raid shows retry
    // and enter, and a lost tutorial only enter.
    const bool mayGoOn = m_isClear && canRetry && type != eSTAGE_TYPE::raid;
    // GetNextStage is asked only if going on is allowed at all.
    SetBtnActives(mayGoOn && SaveData_Stage::GetNextStage(m_stageRecord), canRetry, true);
    SetImgActive(failedBtnParent, !m_isClear && type != eSTAGE_TYPE::tuto);
}

void UIResultDlg::SetBtnActives(bool next, bool retry, bool enter) {
    SetImgActive(btnNext, next);
    SetImgActive(btnRetry, retry);
    SetImgActive(btnEnter, enter);
}

// The packet may be null, in which case the dialog opens without a page.
void UIResultDlg::OpenBattleResult(std::shared_ptr<PacketData> packet) {
    UIPopup::Instance()->OpenDlg<UIBattleResultDlg_Renew>(std::move(packet));
}

void UIResultDlg::OnClick_Next() {
    // Looked up again at the click, and nothing happens if no stage follows.
    if (const StageRecord* next = SaveData_Stage::GetNextStage(m_stageRecord)) StartStage(next);
}

void UIResultDlg::StartStage(const StageRecord* stage) {
    m_start.Retry(stage, Guard([this](eRESULT result) {
                      // Any result but success keeps this screen open, so the player can still
                      // choose another button.
                      if (result == eRESULT::succ) Close();
                  }));
}

void UIResultDlg::OnClick_MoveEquip() {
    LeaveFor(SettingData::eLOBBY_STATE::equip);
}

void UIResultDlg::OnClick_MoveGacha() {
    LeaveFor(SettingData::eLOBBY_STATE::gacha);
}

void UIResultDlg::OnClick_MoveZibbet() {
    LeaveFor(SettingData::eLOBBY_STATE::zibbet);
}
