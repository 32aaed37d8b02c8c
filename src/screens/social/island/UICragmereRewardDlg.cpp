/*
 * Shows the wins and souls of a finished season and claims them. Open clears the claim flag and
 * fills the texts from the reward in SaveData_Cragmere, or closes if there is none. The get button
 * and the close button both end in OnClickGet, where m_isClaimed keeps a second press from sending
 * again.
 */
#include "screens/social/island/UICragmereRewardDlg.h"

#include "net/requests/IslandRequests.h"
#include "state/creature/SaveData_Tamer.h"
#include "tables/creature/TamerTable.h"
#include "tables/event/EventContentTable.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTextOwnWins = 5000042;
constexpr int32_t kTextWithBonus = 5122001;

const Registered<UICragmereRewardDlg> registered;
}  // namespace

std::string UICragmereRewardDlg::getRewardZibSoul(int32_t souls) {
    const EventContentRecord* event =
        TableMgr::Instance()->eventContentTable->getRecord(eSTAGE_TYPE::cragmere, eITEM_TYPE::zibsoul);
    // The rate is whole percent. In floating point an exact bonus could be rounded up once more.
    const int64_t percent = event ? std::lround(event->getValue() * 100) : 0;
    // Adding 99 before the division rounds up: 3401 souls at 10 percent give 34109 / 100 = 341,
    // while 3400 give exactly 340. The product is 64-bit because percent is.
    const int64_t bonus = (souls * percent + 99) / 100;
    // Without an event, or with no souls, the bonus is 0 and the bare number is shown.
    return bonus == 0 ? Format("{0}", souls) : Format(GetText(kTextWithBonus), souls, bonus);
}

void UICragmereRewardDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("userIcon", m_icon)("textWins", m_winText)("textSouls", m_getZibsoul)("btnGet", m_btnGet);
}

void UICragmereRewardDlg::OnCreate() {
    UIDialog::OnCreate();
    SetBtn(m_btnGet, [this] { OnClickGet(); });
}

void UICragmereRewardDlg::Open() {
    UIDialog::Open();
    // The same dialog can be opened again, so an earlier claim must not block this one.
    m_isClaimed = false;
    ResetData();
}

void UICragmereRewardDlg::OpenSample() {
    constexpr int32_t kWins = 12, kSouls = 3400;
    UIDialog::Open();
    ShowResult(kWins, kSouls);
}

void UICragmereRewardDlg::ResetData() {
    const BattleReward* reward = SaveData_Cragmere::Instance()->m_battleReward.get();
    if (!reward) return Close();
    ShowResult(reward->m_winCnt, reward->m_beforZibSoul);
}

void UICragmereRewardDlg::ShowResult(int32_t wins, int32_t souls) {
    SetIcon(m_icon, GetTamerIcon(SaveData_Tamer::Instance()->select));
    SetText(m_winText, Format(GetText(kTextOwnWins), wins));
    SetText(m_getZibsoul, getRewardZibSoul(souls));
}

void UICragmereRewardDlg::OnClickGet() {
    if (m_isClaimed) return;
    PacketData_CragmereReward request;
    request.isReportRefusal = true;
    // The flag takes Send's own result, so a request that did not go out can be tried again. The
    // answer closes the dialog whatever its result.
    m_isClaimed = Send(std::move(request), [this](eRESULT) { Close(); });
}

void UICragmereRewardDlg::OnClick_Close() {
    UIDialog::OnClick_Close();
    const BattleReward* reward = SaveData_Cragmere::Instance()->m_battleReward.get();
    // A reward already marked as received is not requested again.
    if (reward && reward->m_reciveReward == 0) OnClickGet();
}
