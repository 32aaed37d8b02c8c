/*
 * Shows the notices around a season on the island: its winner, the defenders of lost or taken
 * territories, and the player's own reward. The winner and the reward are read from
 * SaveData_Cragmere whenever their dialogs fill themselves, and a dialog closes at once if there
 * is nothing to show. The two notices about defenders share one list, which OpenWith fills. A
 * claim goes through OnClickGet, whether it comes from the button or from closing the dialog.
 */
#include "screens/social/island/IslandNotices.h"

#include "net/requests/IslandRequests.h"
#include "screens/social/OtherPlayers.h"
#include "screens/social/island/IslandLookups.h"
#include "screens/social/island/UIStageReadyDlg_Cragmere.h"
#include "state/creature/SaveData_Tamer.h"
#include "state/device/SaveData_Deck.h"
#include "tables/event/EventContentTable.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTextOwnWins = 5000042;
constexpr int32_t kTextSouls = 5000048;
constexpr int32_t kTextWins = 5000053;
constexpr int32_t kTextTerritory = 5100000;
constexpr int32_t kTextWithBonus = 5122001;

const Registered<UICragmereWinDlg> registeredWinner;
const Registered<UICragmereDefenceFailDlg> registeredLoss;
const Registered<UICragmereResultPosDlg> registeredConquest;
const Registered<UICragmereRewardDlg> registeredReward;
}  // namespace

// The winner

void UICragmereWinDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("driveIcon", m_DriveIcon)("textLand", m_DriveTitle)("textDrive", m_DriveName);
    bind("user", m_User)("noUser", m_NotUser)("userIcon", m_userIcon)("textUser", m_userName);
    bind("textWins", m_win)("textSouls", m_zibsoul);
}

void UICragmereWinDlg::Open() {
    UIDialog::Open();
    ResetData();
}

void UICragmereWinDlg::ResetData() {
    const BattlWinData* winner = SaveData_Cragmere::Instance()->getWinData();
    if (!winner) return Close();
    // If a table lacks the territory, its three widgets keep what they showed before, and the
    // winner is still filled in below.
    if (const CragmereDriveRecord* drive = Island::GetDrive(winner->m_mapId)) {
        SetIcon(m_DriveIcon, drive->m_Icon);
        SetText(m_DriveTitle, Format(GetText(kTextTerritory), winner->m_mapId));
        SetText(m_DriveName, drive->getName());
    }
    // An m_csn of 0 means that there is no player to name: noUser replaces user, and the player's
    // fields stay untouched.
    SetImgActive(m_NotUser, winner->m_csn == 0);
    SetImgActive(m_User, winner->m_csn != 0);
    if (winner->m_csn == 0) return;
    SetIcon(m_userIcon, Island::GetTamerIcon(winner->m_tamerId));
    SetText(m_userName, OtherPlayers::Name(winner->m_charName));
    SetText(m_win, Format(GetText(kTextWins), winner->m_winCnt));
    SetText(m_zibsoul, Format(GetText(kTextSouls), Util::GetGoldText_T1(winner->m_zibSoul)));
}

// Territories lost and taken

void UICragmereDefendersDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("list", list);
}

void UICragmereDefendersDlg::OnCreate() {
    UIDialog::OnCreate();
    m_zibbetList = {list, "UI/Slot/UIEntityRenewSlot"};
}

void UICragmereDefendersDlg::OpenSample() {
    OpenWith(SaveData_Deck::Instance()->GetSelectDeckGroup(eSTAGE_TYPE::easy)->GetEntitySaveData());
}

void UICragmereDefendersDlg::OpenWith(const SaveList<EntitySaveData>& defenders) {
    Open();
    m_zibbetList.Fill(defenders);
    SoundMgr::Instance()->Play("Sound/fx/pop_up");
}

void UICragmereResultPosDlg::Open(std::function<void()> closeAction) {
    CloseCallBack = std::move(closeAction);
    OpenWith(UIStageReadyDlg_Cragmere::GetDefenceTeam()->GetEntitySaveData());
}

void UICragmereResultPosDlg::OnClick_Close() {
    UIDialog::OnClick_Close();
    // The exchange empties CloseCallBack before the action runs, so closing again, even from
    // within the action, does not repeat it. The action also comes before Init, while the defence
    // team still holds its creatures.
    if (auto action = std::exchange(CloseCallBack, {})) action();
    UIStageReadyDlg_Cragmere::GetDefenceTeam()->Init();
    SaveData_Deck::Instance()->SetNotify(true);
}

// The season's reward

std::string UICragmereRewardDlg::getRewardZibSoul(int32_t souls) {
    const EventContentRecord* event =
        TableMgr::Instance()->eventContentTable->getRecord(eSTAGE_TYPE::cragmere, eITEM_TYPE::zibsoul);
    // The rate is whole percent. In floating point an exact bonus could be rounded up once more.
    const int64_t percent = event ? std::lround(event->getValue() * 100) : 0;
    // Rounds up in whole numbers: at 15 percent, 3400 souls give (51000 + 99) / 100 = 510, and
    // 3401 give (51015 + 99) / 100 = 511. The 64-bit percent widens the product, so a large count
    // does not overflow.
    const int64_t bonus = (souls * percent + 99) / 100;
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
    // Reset here and not in ResetData, so that a refresh while a request is pending does not
    // permit a second claim.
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
    SetIcon(m_icon, Island::GetTamerIcon(SaveData_Tamer::Instance()->select));
    SetText(m_winText, Format(GetText(kTextOwnWins), wins));
    SetText(m_getZibsoul, getRewardZibSoul(souls));
}

void UICragmereRewardDlg::OnClickGet() {
    // Keeps what Send returns, so after a false the player can press again. The dialog closes on
    // any result, not just on success.
    if (!m_isClaimed) m_isClaimed = Send(PacketData_CragmereReward{}, [this](eRESULT) { Close(); });
}

void UICragmereRewardDlg::OnClick_Close() {
    UIDialog::OnClick_Close();
    const BattleReward* reward = SaveData_Cragmere::Instance()->m_battleReward.get();
    // After a press of the button the reward can still read as unclaimed here, as its answer may
    // be outstanding. m_isClaimed then keeps OnClickGet from sending again.
    if (reward && reward->m_reciveReward == 0) OnClickGet();
}
