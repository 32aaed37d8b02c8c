/*
 * Ends a guild raid: it sends the damage dealt as the score, and rolls that number up once the
 * victory show is over. Opening leads to `ResetData`, which reads the report and sends the
 * request. The answer, kept in `m_result`, then decides whether the reward text shows and which
 * way the enter button leaves.
 */
#include "screens/battle/result/UIResultGuildRaidDlg.h"

#include "core/SettingData.h"
#include "net/requests/GuildRequests.h"
#include "protocol/WireValue.h"
#include "tables/stage/StageTable.h"
#include "ui/Screen.h"

namespace {
const Registered<UIScoreIncrease> registeredScore;
const Registered<UIResultGuildRaidDlg> registered;
}  // namespace

void UIScoreIncrease::Widgets(Binder& bind) {
    bind("textCount", m_textCount)("speed", m_speed);
}

void UIScoreIncrease::Open(float value, const std::string& msg) {
    Open();
    Log::Info(Format("Total Damage:{0}", value));
    m_preValue = m_time = 0;
    m_msg = msg;
    m_value = value;
    m_isStart = true;
    SetText(m_textCount, Util::GetGoldText(0));
}

void UIScoreIncrease::UpdateLogic() {
    if (m_score >= m_value) m_isStart = false;
    if (!m_isStart) return;
    m_time += Time::Delta() * m_speed;
    // The step itself grows with `m_time`, so the number speeds up until the cap stops it. From 0
    // to 1000 at a speed of 10 and 0.02 s a frame, the steps are 200, 400 and 600, and the text
    // reads 200, 600, 1000.
    m_score = std::min(m_value, m_score + std::lerp(m_preValue, m_value, Clamp01(m_time)));
    const std::string number = Util::GetGoldText(m_score);
    SetText(m_textCount, m_msg.empty() ? number : Format(m_msg, number));
}

void UIResultGuildRaidDlg::Widgets(Binder& bind) {
    UIResultDlg::Widgets(bind);
    bind("scoreIncrese", scoreIncrese)("textReward", textReward);
}

void UIResultGuildRaidDlg::Open() {
    UIResultDlg::Open();
    ResetData();
}

void UIResultGuildRaidDlg::OpenSample() {
    ShowSample(eSTAGE_TYPE::guild_raid, true);
}

void UIResultGuildRaidDlg::ResetData() {
    scoreIncrese->Close();
    SetImgActive(textReward, false);
    // Must come before the score is taken, since it fills `m_report`.
    StartTimer();
    const int64_t score = ToWireScore(m_report.player.GetTotalDmg());
    SendEnd(std::make_shared<PacketData_GuildRaidEnd>(m_stageRecord->index, score));
}

void UIResultGuildRaidDlg::UpdateLogic() {
    UIResultDlg::UpdateLogic();
    scoreIncrese->UpdateLogic();
}

void UIResultGuildRaidDlg::EffectFinished() {
    LoopEffect(true);
    // An answer that is still on its way does not hide the text; only a failed one does.
    SetImgActive(textReward, m_result != eRESULT::failed);
    scoreIncrese->Open(m_report.player.GetTotalDmg(), GetText(kTextPoints));
    SetBtnActives(false, false, true);
}

void UIResultGuildRaidDlg::OnClick_Enter() {
    if (m_result != eRESULT::succ) return FadeToLobby();
    Manager* manager = Manager::Instance();
    manager->settingData->SetOpenStage(m_stageRecord);
    manager->OpenLobbyScene();
}
