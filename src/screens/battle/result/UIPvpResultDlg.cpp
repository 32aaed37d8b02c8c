/*
 * Shows an arena battle's coins, both tamers and both teams. Open stores the report and the
 * packet, then ResetData takes the opponent from the manager and Show draws everything. The sample
 * calls Show itself with an invented opponent.
 */
#include "screens/battle/result/UIPvpResultDlg.h"

#include "net/requests/LadderRequests.h"
#include "screens/battle/result/ResultSample.h"
#include "screens/battle/result/UIShowTamer_Pvp.h"
#include "state/social/PvpCharInfo.h"
#include "state/social/SaveData_Pvp.h"
#include "tables/event/EventContentTable.h"
#include "ui/Screen.h"
#include "ui/widgets/UITweenText.h"

namespace {
const Registered<UIPvpResultDlg> registered;

// The parts are fractions of 1: 0.9294118 is 237 of 255, which makes this a red of 237, 52, 57.
constexpr Color kEventColor{0.9294118f, 0.2039216f, 0.2235294f, 1};
}  // namespace

void UIPvpResultDlg::Widgets(Binder& bind) {
    UIDuelResultDlg::Widgets(bind);
    bind("showTamer", showTamer)("showTamer_Enmemy", showTamer_Enmemy);
    bind("textPvpWealth", textPvpWealth)("objEvent", objEvent);
}

void UIPvpResultDlg::Open(std::shared_ptr<PacketData_PvpEnd> packet) {
    Open();
    m_report = BattleReport::Current();
    m_packet = std::move(packet);
    ResetData();
}

void UIPvpResultDlg::OpenSample() {
    Open();
    m_report = ResultSample::Report(eSTAGE_TYPE::pvp);
    m_packet = std::make_shared<PacketData_PvpEnd>(0, true, ePVP_TYPE::pvp);
    m_packet->pvpWealth = ResultSample::kCoins;
    const PvpCharInfo opponent = ResultSample::Opponent(m_report);
    // Goes past ResetData, which would take the manager's opponent instead. The local opponent
    // lives only until this function ends.
    Show(&opponent);
    showTamer->SetWinner(true);
    showTamer_Enmemy->SetWinner(false);
}

void UIPvpResultDlg::ResetData() {
    // Without a packet there is nothing to draw, and Show reads the packet without testing it.
    if (m_packet) Show(Manager::Instance()->getPvpCharInfo().get());
}

void UIPvpResultDlg::Show(const PvpCharInfo* opponent) {
    showTamer->Open(m_packet->pvpType);
    if (opponent) showTamer_Enmemy->Open(m_packet->pvpType, *opponent, m_packet->enemyRank);
    // The event arena shows no tier for either side.
    if (m_packet->pvpType == ePVP_TYPE::event_pvp) {
        showTamer->SetTier(false);
        showTamer_Enmemy->SetTier(false);
    }

    SetText(textPvpWealth, Format("{0}", m_packet->pvpWealth));
    const auto* event = TableMgr::Instance()->eventContentTable->getRecord(eSTAGE_TYPE::pvp, eITEM_TYPE::pvp);
    // The record may be null, so it is tested before its time span is asked.
    const bool hasBonus = event && event->m_systemTime.IsEnableSystemTime();
    SetImgActive(objEvent, hasBonus);
    if (hasBonus) SetTextColor(textPvpWealth, kEventColor);

    ShowTeams(SaveData_Pvp::Instance()->GetDeckGroup()->GetEntitySaveData(), opponent);
}
