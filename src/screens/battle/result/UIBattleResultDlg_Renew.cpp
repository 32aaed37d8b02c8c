/*
 * Presents a finished stage or tower floor and lets the player leave, repeat it or climb on. Real
 * and sample results both go through Show, which stores the report, the stage and the packet
 * before ResetData picks a page. The countdown and the buttons work on the same stageRecord, and
 * every new battle is started through m_start. Leaving sets a flag that stops the countdown.
 */
#include "screens/battle/result/UIBattleResultDlg_Renew.h"

#include "core/SettingData.h"
#include "net/requests/StageRequests.h"
#include "net/requests/TowerRequests.h"
#include "screens/battle/result/ResultSample.h"
#include "screens/battle/result/UIBattleResultContentBase.h"
#include "screens/battle/result/UIDamageResultDlg.h"
#include "screens/battle/widgets/UIAutoBattle.h"
#include "state/stage/SaveData_Stage.h"
#include "tables/stage/StageTable.h"
#include "ui/Screen.h"
#include "ui/cutscene/UICutSceneDlg.h"
#include "ui/displays/UIShowEntityRT.h"
#include "ui/displays/UIShowExp.h"

namespace {
const Registered<UIBattleResultDlg_Renew> registered;
}  // namespace

void UIBattleResultDlg_Renew::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("page", ContentList)("summary", summary)("isTowerSample", isTowerSample);
    bind("textChapter", TextChapter)("textStageName", TextStageName)("textZibbetAddExp", TextZibbetAddExp);
    bind("btnBattleDamage", BtnBattleDamage)("btnRetry", BtnRetry)("btnEnter", BtnEnter);
    bind("autoBattle", AutoBattle)("btnAutoBattleCancel", BtnAutoBattleCancel);
    bind("showEntity", ShowEntityRT)("showZibbetExp", ShowExp_ZibbetMvp);
    bind.Handler("Tower_Next", [this] { Tower_Next(); });
}

void UIBattleResultDlg_Renew::OnCreate() {
    UIDialog::OnCreate();
    SetBtn(BtnBattleDamage, [this] { OnClick_BattleDamage(); });
    SetBtn(BtnRetry, [this] { OnClick_Retry(); });
    SetBtn(BtnEnter, [this] { OnClick_Enter(); });
    SetBtn(BtnAutoBattleCancel, [this] { ResetAutoBattle(); });
}

void UIBattleResultDlg_Renew::Open(std::shared_ptr<PacketData> packet) {
    Show(BattleReport::Current(), std::move(packet));
}

void UIBattleResultDlg_Renew::OpenSample() {
    const BattleReport report = ResultSample::Report(isTowerSample ? eSTAGE_TYPE::tower : eSTAGE_TYPE::easy);
    if (isTowerSample)
        Show(report, ResultSample::TowerEnd(report));
    else
        Show(report, ResultSample::StageEnd(report));
}

// The fields must be set before ResetData runs, since the page choice, the texts and the repeat
// test read them.
void UIBattleResultDlg_Renew::Show(BattleReport report, std::shared_ptr<PacketData> packet) {
    Open();
    m_report = std::move(report);
    // Taken from m_report because the parameter has just been moved from.
    stageRecord = m_report.stage;
    packetData = std::move(packet);
    // OnClick_Enter sets this flag and only this line clears it. Left true, it would keep the
    // countdown still on the next showing.
    m_isLeaving = false;
    SoundMgr::Instance()->PlayBgm("Sound/bgm/battle_result_bgm");
    SetButtonActive(true);
    SetImgActive(summary, stageRecord && packetData);
    if (stageRecord && packetData) return ResetData();

    // The tutorial goes on in front of this screen and leads to the lobby by itself.
    UICutSceneDlg* tutorial = Manager::Instance()->getCutSceneDlg();
    if (IsOpen(tutorial)) tutorial->SetSortLast();
    SetButtonActive(false);
    // Has to follow the call above, which hides this button too. With no tutorial open, it is the
    // player's way out.
    SetImgActive(BtnEnter, !IsOpen(tutorial));
}

// Needs a stage and a packet. Show calls it only when both are there.
void UIBattleResultDlg_Renew::ResetData() {
    OpenContent();
    const bool isRaid = stageRecord->stageType == eSTAGE_TYPE::raid;
    // Chapter 3, stage 7 reads "3-7", while a raid gets an empty text.
    SetText(TextChapter, isRaid ? "" : Format("{0}-{1}", stageRecord->chapter, stageRecord->stage));
    SetText(TextStageName, stageRecord->getName());
    if (IsRepeating())
        AutoBattle->Open(Guard([this] { RetryStage(); }));
    else
        AutoBattle->Close();
}

// Pages that don't fit are closed as well, so one left open by an earlier result disappears. If
// two pages accepted the type, both would open and curContent would keep the later one.
void UIBattleResultDlg_Renew::OpenContent() {
    for (UIBattleResultContentBase* page : ContentList) {
        if (!page) continue;
        if (page->IsOpenType(stageRecord->stageType)) {
            curContent = page;
            page->Open(packetData, this);
        } else {
            page->Close();
        }
    }
}

bool UIBattleResultDlg_Renew::IsRepeating() const {
    return Manager::Instance()->settingData->isAutoBattle && UIAutoBattle::IsOpen(stageRecord);
}

void UIBattleResultDlg_Renew::UpdateLogic() {
    UIDialog::UpdateLogic();
    if (curContent) curContent->UpdateLogic();
    if (AutoBattle->isOpen() && !m_isLeaving) AutoBattle->UpdateLogic();
}

// Damage figures are offered only after a battle by turns. Other battles get just the retry and
// enter buttons, even when active is true.
void UIBattleResultDlg_Renew::SetButtonActive(bool active) {
    SetImgActive(BtnBattleDamage, active && m_report.isTurnBattle);
    SetImgActive(BtnRetry, active);
    SetImgActive(BtnEnter, active);
}

void UIBattleResultDlg_Renew::OnClick_BattleDamage() {
    UIPopup::Instance()->OpenDlg(UIDamageResultDlg::kPath);
}

void UIBattleResultDlg_Renew::OnClick_Enter() {
    m_isLeaving = true;
    FadeToLobby(packetData ? stageRecord : nullptr);  // the tutorial's stage has no screens
}

// Serves both the cancel button and a manual retry.
void UIBattleResultDlg_Renew::ResetAutoBattle() {
    AutoBattle->CancelAuto();
    AutoBattle->Close();
}

/// The screen fades only once the start is granted, so that a refusal or a network error is seen.
void UIBattleResultDlg_Renew::OnClick_Retry() {
    // The countdown must not ask again what the player is being asked.
    if (AutoBattle->isOpen()) ResetAutoBattle();
    // A failed check leaves the result on screen, but the countdown has already been cancelled by
    // then.
    if (m_start.CheckRetry(stageRecord)) RetryStage();
}

// The countdown comes straight here, without the CheckRetry step of the button.
void UIBattleResultDlg_Renew::RetryStage() {
    m_start.Retry(stageRecord);
}

// Does nothing on the last floor. The dialog closes only when the start succeeds, so after any
// other result the player still has this screen.
void UIBattleResultDlg_Renew::Tower_Next() {
    const StageRecord* next = SaveData_Stage::GetNextStage(stageRecord);
    if (!next) return;
    m_start.Retry(next, Guard([this](eRESULT result) {
                      if (result == eRESULT::succ) Close();
                  }));
}
