/*
 * Draws the hub of the competitive modes and passes clicks on to the lobby. Open() works out the
 * gates anew from the player's progress and the tables, then tints or hides the buttons and sets
 * the banners. The gate functions are static and keep no state, so they can be asked without a
 * dialog. For the two arenas and the tower, the hub closes only if the lobby reports that the mode
 * has opened.
 */
#include "screens/social/ladder/UIPvpSelectDlg.h"

#include "state/account/SaveData_User.h"
#include "tables/base/Etc.h"
#include "tables/social/EventPvpTable.h"
#include "ui/Screen.h"
#include "ui/widgets/UIButton.h"

namespace {
const Registered<UIPvpSelectDlg> registered;

bool IsReachedAndOn(int32_t etcExp, int32_t etcSwitch) {
    // The bound is inclusive: if 500 is required, 500 passes and 499 does not. A switch of 0
    // closes the mode whatever the experience.
    return SaveData_User::Instance()->exp >= EtcInt(etcExp) && EtcInt(etcSwitch) > 0;
}

/// A button that looks off can still be pressed: its gate then says why the mode is closed.
void Tint(UIButton* button, bool isOn) {
    if (button) button->SetColorEnable(isOn, true);
}
}  // namespace

void UIPvpSelectDlg::Widgets(Binder& bind) {
    UILobbyDlg::Widgets(bind);
    bind.Maybe("btnPvp", btnPvp).Maybe("imgPvp", imgPvp)("bannerPath_Pvp", bannerPath_Pvp);
    bind.Maybe("btnEventPvp", btnEventPvp).Maybe("imgEventPvp", imgEventPvp);
    bind("bannerPath_EventPvp", bannerPath_EventPvp);
    bind.Maybe("btnRace", btnRace).Maybe("imgRace", imgRace)("bannerPath_Race", bannerPath_Race);
    bind.Maybe("btnCragmere", btnCragmere).Maybe("imgCragmere", imgCragmere);
    bind("bannerPath_File", bannerPath_File);
    bind.Maybe("laneCard", laneCard).Maybe("imgTowerDefence", imgTowerDefence);
    bind("bannerPath_Defence", bannerPath_Defence);
}

void UIPvpSelectDlg::OnCreate() {
    UILobbyDlg::OnCreate();
    SetBtn(btnPvp, [this] { CloseIf(UILobbyScene::Instance()->OpenPvpDlg()); });
    SetBtn(btnEventPvp, [this] { CloseIf(UILobbyScene::Instance()->OpenEventPvpDlg()); });
    SetBtn(btnRace, [this] { CloseIf(UILobbyScene::Instance()->OpenTowerPvpDlg()); });
    // This opener takes the closing as a callback, where the three above return a bool.
    SetBtn(btnCragmere, [this] { UILobbyScene::Instance()->OpenCragmere(Guard([this] { Close(); })); });
    SetBtn(laneCard, [this] { LeaveFor(DlgPath::kBattleSelect); });
}

void UIPvpSelectDlg::Open() {
    UILobbyDlg::Open();
    UILobbyScene::Instance()->SetActiveNaviBar(true);
    UILobbyScene::Instance()->SetActiveTopMenu(true);
    Tint(btnPvp, IsEnable_Pvp());
    // The event arena is hidden rather than tinted. The lane card gets the opposite condition, so
    // just one of the two is shown.
    SetImgActive(btnEventPvp, IsEnable_EventPVP());
    SetImgActive(laneCard, !IsEnable_EventPVP());
    Tint(btnRace, IsEnable_Race());
    Tint(btnCragmere, IsEnable_Cragmere());
    SetIcon_Language(imgPvp, bannerPath_Pvp);
    SetIcon_Language(imgEventPvp, bannerPath_EventPvp);
    SetIcon_Language(imgRace, bannerPath_Race);
    SetIcon_Language(imgTowerDefence, bannerPath_Defence);
    SetIcon_Language(imgCragmere, bannerPath_File);
}

void UIPvpSelectDlg::CloseIf(bool hasOpened) {
    if (hasOpened) Close();
}

bool UIPvpSelectDlg::IsEnable_Pvp() {
    return IsReachedAndOn(kEtcPvpOpenExp, kEtcPvpOn);
}

bool UIPvpSelectDlg::IsEnable_EventPVP() {
    // A closed arena closes the event arena too, even if the event table has one enabled.
    return IsEnable_Pvp() && TableMgr::Instance()->eventPvpTable->GetEnableEventPvp();
}

bool UIPvpSelectDlg::IsEnable_Race() {
    return IsReachedAndOn(kEtcTowerOpenExp, kEtcTowerOn);
}

bool UIPvpSelectDlg::IsEnable_Cragmere() {
    // This gate compares the level, not the raw experience, so IsReachedAndOn() does not fit.
    return SaveData_User::Instance()->GetLevel() >= EtcInt(kEtcIslandOpenLevel) && EtcInt(kEtcIslandOn) > 0;
}

bool UIPvpSelectDlg::IsEnable_TowerDefence() {
    return IsReachedAndOn(kEtcLaneOpenExp, kEtcLaneOn);
}
