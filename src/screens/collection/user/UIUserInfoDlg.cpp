/*
 * Fills the player's page from the saved account, login and tamer data, and wires its buttons to
 * other screens. Open and ResetData take the same path: account texts first, then the login
 * provider, then the selected tamer. The tamer found there is kept, because changing an equipment
 * slot passes it on to the selection screen. Settings open through the popup manager, while
 * screens that replace this one go through LeaveFor, which puts this page on the lobby's back
 * stack.
 */
#include "screens/collection/user/UIUserInfoDlg.h"

#include "engine/app/App.h"
#include "screens/collection/book/UIBookDlg.h"
#include "screens/collection/detail/UISkillInfoDlg.h"
#include "screens/collection/tamer/UIEquipTamerInfoDlg.h"
#include "screens/collection/tamer/UITamerEquipSelectDlg.h"
#include "screens/lobby/options/UILanguageDlg.h"
#include "screens/lobby/options/UILoginChangeDlg.h"
#include "screens/lobby/options/UIOptionDlg.h"
#include "startup/login/LoginControl.h"
#include "state/account/SaveData_User.h"
#include "state/creature/SaveData_Tamer.h"
#include "state/device/SaveData_Local.h"
#include "state/device/SaveData_Option.h"
#include "state/item/SaveData_Inven.h"
#include "state/social/SaveData_Guild.h"
#include "tables/base/Etc.h"
#include "tables/creature/TamerTable.h"
#include "ui/Screen.h"
#include "ui/cells/UIBuffDestSlot.h"
#include "ui/displays/UIShowExp.h"
#include "ui/displays/UIShowTamerBuff.h"
#include "ui/widgets/UIImgSelect.h"

namespace {
constexpr int32_t kTextAskLogout = 1255;
constexpr int32_t kTextLeaveGuildFirst = 1340;
constexpr const char* kCreatureBookPath = "UI/Dlg/UIZibbetBookDlg";

// Ties a login kind to the text of its name. The position in the table below is also the picture
// index, so moving a row changes the picture that is shown.
struct Provider {
    eLOGIN_KIND kind;
    int32_t nameText;
};

/// In the order of their pictures.
constexpr Provider kProviders[] = {{eLOGIN_KIND::guest, 206},
                                   {eLOGIN_KIND::google, 207},
                                   {eLOGIN_KIND::apple, 259},
                                   {eLOGIN_KIND::facebook, 414}};

const Registered<UIUserInfoDlg> registered;
}  // namespace

void UIUserInfoDlg::Widgets(Binder& bind) {
    UILobbyDlg::Widgets(bind);
    bind("textVersion", textVersion)("textUserNic", textUserNic)("showExp", showExp);
    bind("osSelect", osSelect)("textOs", textOs)("btnOsSelect", btnOsSelect)("linkHint", linkHint);
    bind("btnLogout", btnLogout)("btnWithdrawal", btnWithdrawal)("btnOption", btnOption);
    bind("btnLanguage", btnLanguage)("btnEquipBook", btnEquipBook)("btnZibbetBook", btnZibbetBook);
    bind("imgTamer", imgTamer)("textTamerName", textTamerName)("btnChange", btnChange);
    bind("equipSlot", equipSlotList).Maybe("buffSlot", buffSlot);
    bind("skillInfoDlg", skillInfoDlg)("noSkill", noSkill)("tamerbuffDlg", tamerbuffDlg);
}

void UIUserInfoDlg::OnCreate() {
    UILobbyDlg::OnCreate();
    Watch<SaveData_Option, SaveData_User, SaveData_Inven>();
    // The returned handler keeps only the pointer to the path, so it must be given strings that
    // outlive the dialog, such as the constants used here.
    const auto openPopup = [](const char* path) { return [path] { UIPopup::Instance()->OpenDlg(path); }; };
    SetBtn(btnOption, openPopup(UIOptionDlg::kPath), false);
    SetBtn(btnLanguage, openPopup(UILanguageDlg::kPath));
    SetBtn(btnZibbetBook, openPopup(kCreatureBookPath));
    SetBtn(btnEquipBook, [] { UILobbyScene::Instance()->OpenDlg(UIBookDlg::kPath); });
    SetBtn(
        btnOsSelect, [this] { OnClick_OsSelect(); }, false);
    SetBtn(
        btnLogout, [this] { OnClick_Logout(); }, false);
    SetBtn(btnWithdrawal, [this] { OnClick_Withdrawal(); });
    for (Button* button : btnChange) SetBtn(button, [this] { LeaveFor(DlgPath::kTamer); });
    for (UIItemSlot* slot : equipSlotList) {
        // The slot itself is captured, because its socket number is filled in later by ResetTamer
        // and read at the time of the click.
        slot->clickSlotAction = [this, slot](UISlot*) { OnClick_Slot(slot); };
        slot->equipChangeAction = [this](UIItemSlot* clicked) { OnClickSlot_Change(clicked); };
    }
}

void UIUserInfoDlg::Open() {
    UILobbyDlg::Open();
    ResetData();
}

void UIUserInfoDlg::ResetData() {
    const SaveData_User* user = SaveData_User::Instance();
    SetText(textVersion, App::Version());
    SetText(textUserNic, user->nickName);
    showExp->Open(user->GetLevel(), user->GetMaxLevel(), user->GetCurExp(), user->GetMaxExp());
    SetOsData();
    ResetTamer();
}

// Without a selected tamer or its record the method stops early, and the tamer widgets keep what
// they showed before.
void UIUserInfoDlg::ResetTamer() {
    m_tamerSavedata = SaveData_Tamer::Instance()->GetSelectTamerData();
    const TamerRecord* record = m_tamerSavedata ? m_tamerSavedata->getRecord() : nullptr;
    if (!record) return;
    SetText(textTamerName, record->getName());
    SetIcon(imgTamer, record->GetTamerIcon(eICON_TYPE::main));
    if (buffSlot) buffSlot->Open(m_tamerSavedata);

    // The setting has three outcomes: 0 closes the equipment slots and shows the buffs, 1 shows
    // slots and the tamer's skill, and any other value shows slots and the buffs.
    const int32_t skillMode = EtcInt(kEtcTamerSkillsOn);
    for (int socket = 0; socket < std::ssize(equipSlotList); ++socket) {
        UIItemSlot* slot = equipSlotList[socket];
        skillMode != 0 ? slot->Open_Equip(m_tamerSavedata->GetItemSaveData(socket)) : slot->Close();
        // The position in the list is the socket number: the third slot gets 2. OnClickSlot_Change
        // hands it to the selection screen.
        slot->equipSlotIdx = socket;
    }
    const bool showsSkill = skillMode == 1;
    const SkillRecord* skill = showsSkill ? m_tamerSavedata->GetSkillRecord() : nullptr;
    skill ? skillInfoDlg->Open(skill, 1) : skillInfoDlg->Close();
    // The hint for a missing skill appears only in the mode that shows skills, not when the buffs
    // take that place.
    SetImgActive(noSkill, showsSkill && !skill);
    showsSkill ? tamerbuffDlg->Close() : tamerbuffDlg->Open(record);
}

void UIUserInfoDlg::SetOsData() {
    const eLOGIN_KIND kind = SaveData_Local::Instance()->loginKind;
    // The distance from the start of the table picks the picture: apple is the third row, so it
    // gives index 2 and text 259. A kind that is not in the table is logged, and the login widgets
    // stay as they were.
    const Provider* provider = std::ranges::find(kProviders, kind, &Provider::kind);
    if (provider == std::end(kProviders)) return Log::Info("none loginKind : " + EnumName(kind));
    SetText(textOs, GetText(provider->nameText));
    osSelect->SetIndex(static_cast<int>(provider - kProviders));
    // A guest sees the hint to link an account in place of the logout button. Withdrawal is
    // offered to both.
    SetImgActive(linkHint, kind == eLOGIN_KIND::guest);
    SetImgActive(btnLogout, kind != eLOGIN_KIND::guest);
    SetImgActive(btnWithdrawal, true);
}

// Only a guest gets the screen for changing the login. For a linked account the click does
// nothing.
void UIUserInfoDlg::OnClick_OsSelect() {
    if (SaveData_Local::Instance()->loginKind == eLOGIN_KIND::guest)
        UILobbyScene::Instance()->OpenDlg(UILoginChangeDlg::kPath);
}

// A filled slot opens the details of its item on top of this page. An empty one has nothing to
// show and goes straight to the selection, which leaves the page.
void UIUserInfoDlg::OnClick_Slot(UIItemSlot* slot) {
    if (const auto& item = slot->getSaveData())
        UILobbyScene::Instance()->OpenDlg<UIEquipTamerInfoDlg>(item);
    else
        OnClickSlot_Change(slot);
}

void UIUserInfoDlg::OnClickSlot_Change(UIItemSlot* slot) {
    LeaveFor<UITamerEquipSelectDlg>(m_tamerSavedata, slot->equipSlotIdx);
}

void UIUserInfoDlg::OnClick_Logout() {
    UIPopup::Instance()->OpenMsg_OkCancel(GetText(kTextAskLogout), [] {
        // The result is ignored here, so nothing on this page reacts to a logout that fails.
        LoginControl::Instance()->Login(eLOGIN_KIND::logout, [](eRESULT) {});
    });
}

// A guild member gets only a message to leave the guild first. For others the login request is
// sent from the callback of the withdrawal popup, not by this click.
void UIUserInfoDlg::OnClick_Withdrawal() {
    UIPopup* popup = UIPopup::Instance();
    if (SaveData_Guild::Instance()->isJoinGuild())
        popup->OpenMsg_Ok(GetText(kTextLeaveGuildFirst));
    else
        popup->OpenMsg_Withdrawal(
            [] { LoginControl::Instance()->Login(eLOGIN_KIND::withDraw, Result_WithDraw); });
}

// Only eRESULT::failed keeps the player here, with an error in the log. Every other result leads
// to the intro scene.
void UIUserInfoDlg::Result_WithDraw(eRESULT result) {
    if (result == eRESULT::failed) return Log::Error("Fail to WithDraw");
    Manager::Instance()->OpenIntroScene();
}
