/*
 * Adapts the arena page to one event, whose record replaces the weekly season as the source of
 * opening times and prizes. Open stores that record first, and the overridden IsPvpEndTime then
 * makes the inherited checks follow the event's dates. Prizes take two ways: items of the game go
 * through the base class, while a real prize first asks for an e-mail address and sends it with
 * the claim.
 */
#include "screens/social/ladder/UIEventPvpDlg.h"

#include "engine/app/App.h"
#include "net/channel/Server.h"
#include "net/requests/LadderRequests.h"
#include "screens/social/ladder/Ladders.h"
#include "screens/social/ladder/UIEventPvpRewardDlg.h"
#include "screens/social/ladder/UIInputDlg.h"
#include "tables/social/EventPvpTable.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTextPrizeClaimed = 425;
constexpr int32_t kTextClaimBy = 427;
constexpr int32_t kTextOpensOn = 604;
constexpr int32_t kTextOpenEnded = 41850;
constexpr int kLongestCountdownDays = 365;  // An event without an end has a date far in the future.

const Registered<UIEventPvpDlg> registered;

std::string WithDate(int32_t textId, DateTime date) {
    return Format(GetText(textId), date.Text());
}
}  // namespace

void UIEventPvpDlg::Widgets(Binder& bind) {
    UIPvpDlg::Widgets(bind);
    bind("PvpRewardCheck", PvpRewardCheck);
}

void UIEventPvpDlg::OnCreate() {
    UIPvpDlg::OnCreate();
    SetBtn(PvpRewardCheck, [this] { OnClick_PvpRewardList(); });
}

void UIEventPvpDlg::Open(const EventPvpRecord* record) {
    if (!record) return;
    // The record must be set before the page opens, since IsPvpEndTime treats a missing record as
    // an event that is over.
    m_eventPvpRecord = record;
    Open();
}

void UIEventPvpDlg::OpenSample() {
    Open(TableMgr::Instance()->eventPvpTable->GetEnableEventPvp());
}

// The base version is not called, as it would write the weekly countdown into the same text. The
// order of the cases matters: IsPvpEndTime is also true before the start, so the start is tested
// first. With 400 days left the event is shown as open-ended, with 30 days left as a countdown.
void UIEventPvpDlg::UpdateLogic() {
    if (!m_eventPvpRecord) return;
    const SystemTimeRecord& battles = m_eventPvpRecord->start_SystemTime;
    const DateTime now = Server::Instance()->getNowTime();
    if (now < battles.getStartDateTime())
        SetText(textResetTime, WithDate(kTextOpensOn, battles.getStartDateTime()));
    else if (IsPvpEndTime(now, false))
        SetText(textResetTime, WithDate(kTextClaimBy, m_eventPvpRecord->enable_SystemTime.getEndDateTime()));
    else if (now.AddDays(kLongestCountdownDays) < battles.getEndDateTime())
        SetText(textResetTime, GetText(kTextOpenEnded));
    else
        SetText(textResetTime, battles.GetRemainTimesString());
}

bool UIEventPvpDlg::IsPvpEndTime(DateTime now, bool isDlgOpen) {
    return Ladders::IsCupClosed(m_eventPvpRecord, now, isDlgOpen);
}

// Shows what can be won, without claiming it: game items in a dialog, a real prize on its web
// page. Another reward type does nothing.
void UIEventPvpDlg::OnClick_PvpRewardList() {
    if (!m_eventPvpRecord) return;
    if (m_eventPvpRecord->rewardType == UIEventPvpRewardDlg::kGameItems) {
        UIPopup::Instance()->OpenDlg<UIEventPvpRewardDlg>(m_eventPvpRecord);
    } else if (m_eventPvpRecord->rewardType == UIEventPvpRewardDlg::kRealPrize) {
        if (m_eventPvpRecord->urlAddress.empty()) return Log::Error("URL == null");
        App::OpenUrl(m_eventPvpRecord->urlAddress);  // It opens only http and https.
    }
}

void UIEventPvpDlg::OnClick_PvpReward() {
    // `IsRecive` is true while a reward waits to be claimed, so the address is not asked for in
    // vain.
    if (!m_eventPvpRecord || !getInfo().IsRecive) return;
    if (m_eventPvpRecord->rewardType != UIEventPvpRewardDlg::kRealPrize) return UIPvpDlg::OnClick_PvpReward();
    UIPopup::Instance()->OpenDlg<UIInputDlg>(
        Guard([this](const std::string& email) { OnClick_EventPvpReward(email); }));
}

void UIEventPvpDlg::OnClick_EventPvpReward(const std::string& email) {
    Send(PacketData_PvpReward{pvpType, email}, &UIEventPvpDlg::OnResult_EventPvpReward);
}

void UIEventPvpDlg::OnResult_EventPvpReward(eRESULT result) {
    if (result != eRESULT::succ) return;
    UIPopup::Instance()->OpenMsg_Ok(GetText(kTextPrizeClaimed));
    // ResetData shows the reward button by this flag, so the flag is cleared first.
    getInfo().IsRecive = false;
    ResetData();
}
