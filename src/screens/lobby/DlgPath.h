/*
 * Gives callers a template path to pass to OpenDlg or LeaveFor, so that they need not include the
 * header of the screen. The path also identifies a pooled dialog: the scene looks up open pages by
 * it and recognises the home page by it. Folders and spelling follow no single pattern, so a path
 * cannot be built from a class name.
 */
#pragma once

/// The templates of lobby screens that others open without arguments, and so without knowing their class.
namespace DlgPath {
// The back key compares open screens with this path, so that the home page is not closed when the
// back stack is empty.
constexpr const char* kHome = "UI/Lobby/UIHomeDlg";
constexpr const char* kPost = "UI/Dlg/UIPostDlg";
constexpr const char* kQuest = "UI/Lobby/UIquestDlg";
constexpr const char* kInven = "UI/Lobby/UIInvenDlg";
constexpr const char* kZibbet = "UI/Lobby/UIZibbetDlg_Renew";
constexpr const char* kUserInfo = "UI/Dlg/UIUserInfoDlg";
// The user page leaves for this screen from its change buttons and returns through the back stack.
constexpr const char* kTamer = "UI/Dlg/UITamerDlg";
constexpr const char* kAttendance = "UI/Dlg/UIAttendanceDlg";
constexpr const char* kNotice = "UI/Dlg/UINoticeDlg";

constexpr const char* kGacha = "UI/Lobby/UIRenewGachaDlg";
constexpr const char* kEventGacha = "UI/Dlg/UIEventGachaDlg";
constexpr const char* kInfinityGacha = "UI/Lobby/UIInfinityGachaDlg";
constexpr const char* kEventShop = "UI/Shop/UIEventShopDlg";

constexpr const char* kBattleSelect = "UI/Lobby/UIBattleSelectDlg";
constexpr const char* kAdventure = "UI/Dlg/UIAdventureDlg";
constexpr const char* kDaily = "UI/Dlg/UIDailyDlg";
constexpr const char* kEventDaily = "UI/Dlg/UIEventDailyDlg";
constexpr const char* kEventStageSelect = "UI/Dlg/UIEventStageSelectDlg";
constexpr const char* kNestStage = "UI/Dlg/UINestStageDlg";

constexpr const char* kPvpSelect = "UI/Dlg/UIPvpSelectDlg";
constexpr const char* kPvp = "UI/Dlg/UIPvpDlg";
constexpr const char* kTowerPvp = "UI/Dlg/UITowerPvpDlg";
constexpr const char* kCragmereEnter = "UI/Dlg/UICragmereEnterDlg";
constexpr const char* kCragmereWin = "UI/Dlg/UICragmereWinDlg";
constexpr const char* kCragmereMain = "UI/Dlg/UICragmereMainDlg";
constexpr const char* kGuildMain = "UI/Dlg/UIGuildMainDlg";
constexpr const char* kGuildSelect = "UI/Dlg/UIGuildSelectDlg";
}  // namespace DlgPath
