/*
 * Fills a dialog with the winner data that SaveData_Cragmere holds: first the territory, then the
 * player who won it. Open puts the dialog up and leaves the rest to ResetData, which can therefore
 * refresh an open dialog too, and which closes it when there is no winner data.
 */
#include "screens/social/island/UICragmereWinDlg.h"

#include "screens/social/island/Island.h"
#include "state/social/SaveData_Cragmere.h"
#include "tables/creature/TamerTable.h"
#include "tables/social/CragmereDriveInfoTable.h"
#include "ui/OtherPlayers.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTextSouls = 5000048;
constexpr int32_t kTextWins = 5000053;

const Registered<UICragmereWinDlg> registered;
}  // namespace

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
    if (const CragmereDriveRecord* drive = Island::GetDrive(winner->m_mapId)) {
        SetIcon(m_DriveIcon, drive->m_Icon);
        SetText(m_DriveTitle, Format(GetText(kTextTerritory), winner->m_mapId));
        SetText(m_DriveName, drive->getName());
    }
    // A `m_csn` of 0 means that there is no player to show: `noUser` takes the place of `user`,
    // the territory stays visible, and the player's fields are not filled.
    SetImgActive(m_NotUser, winner->m_csn == 0);
    SetImgActive(m_User, winner->m_csn != 0);
    if (winner->m_csn == 0) return;
    SetIcon(m_userIcon, GetTamerIcon(winner->m_tamerId));
    SetText(m_userName, OtherPlayers::Name(winner->m_charName));
    SetText(m_win, Format(GetText(kTextWins), winner->m_winCnt));
    SetText(m_zibsoul, Format(GetText(kTextSouls), Util::GetGoldText_T1(winner->m_zibSoul)));
}
