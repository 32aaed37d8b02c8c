/*
 * Carries out the intro's steps, from the platform and the patch through the login to entering the
 * game. A step that needs an answer starts its request in Execute and hands over a guarded
 * callback, which sets m_isComplete on success. Failures leave the step unfinished, with a retry
 * or a dialog where the step offers one. The scene's popup, dialogs and version text are reached
 * through UIIntroScene.
 */
#include "startup/IntroCommands.h"

#include "engine/app/App.h"
#include "net/channel/Server.h"
#include "startup/UIIntroScene.h"
#include "startup/intro/UILoginDlg.h"
#include "startup/intro/UIPatchDlg.h"
#include "startup/login/LoginControl.h"
#include "startup/patch/Patch.h"
#include "startup/platform/PlatformManager.h"
#include "state/device/SaveData_Local.h"
#include "state/device/SaveData_Option.h"
#include "ui/Screen.h"
#include "ui/cutscene/UICutSceneDlg.h"

namespace {
// For version 1.2 this gives "tv.1.2" for test, "dv.1.2" for review and "v.1.2" for any other
// type.
std::string VersionLabel(eIP_TYPE type) {
    return Format(type == eIP_TYPE::test     ? "tv.{0}"
                  : type == eIP_TYPE::review ? "dv.{0}"
                                             : "v.{0}",
                  App::Version());
}
}  // namespace

void IntroCommand_MiniGameBtn::Execute() {
    if (UIIntroScene* intro = UIIntroScene::Instance()) ResUtil::SetActive(intro->miniGameObj, m_display);
}

// Platform and patch

void IntroCommand_platform::Execute() {
    PlatformManager::Instance()->Init(Guard(&IntroCommand_platform::ReceiveResult));
}

void IntroCommand_vc::Execute() {
    Patch* patch = Patch::Instance();
    // Without a Patch object there is nothing to check, so the step is complete at once. Otherwise
    // it stays incomplete until the callback.
    m_isComplete = !patch;
    if (patch) patch->CheckPatch(Guard(&IntroCommand_vc::VersionCheckComplete));
}

void IntroCommand_vc::VersionCheckComplete(bool isSucc) {
    m_isComplete = isSucc;
    UIIntroScene* intro = UIIntroScene::Instance();
    if (!intro) return;
    if (isSucc)
        intro->textVersion->SetText(VersionLabel(Patch::Instance()->getPatchVersion()->ipType));
    else
        intro->popup->OpenMsg_Ok(GetText(kTextAskRetry), Guard(&IntroCommand_vc::Execute),
                                 GetText(kTextNotice), GetText(kTextOk));
}

void IntroCommand_Patch::Execute() {
    // The dialog is kept in m_dlg, so running the step again does not fetch it a second time.
    if (!m_dlg) m_dlg = UIIntroScene::Instance()->GetDlg<UIPatchDlg>(UIPatchDlg::kPath);
    if (m_dlg) m_dlg->Open(Guard(&IntroCommand_Patch::OnPatchResult));
}

void IntroCommand_Patch::OnPatchResult(bool isSucc) {
    if (!isSucc) return;  // the dialog asks again by itself
    if (m_dlg) m_dlg->Close();
    m_isComplete = true;
    Manager::Instance()->ReLoadTable();
}

// Login

void IntroCommand_Login_Platform::Execute() {
    LoginControl::Instance()->Login(eLOGIN_KIND::lastLogin,
                                    Guard(&IntroCommand_Login_Platform::ResultLastLogin));
}

/// A login that the channel has ended with a message alone leaves the player with the dialog, too.
void IntroCommand_Login_Platform::Update() {
    // Opens the dialog only when neither the login nor the server is busy, so it does not cover a
    // login still under way. Repeated calls do no harm, as OpenDlg returns early while the dialog
    // is open.
    if (!m_isComplete && !LoginControl::Instance()->IsBusy() && !Server::Instance()->IsBusy()) OpenDlg();
}

/// The success may be that of a link, which the last session had begun.
void IntroCommand_Login_Platform::ResultLastLogin(eRESULT result) {
    // Success counts only with a user index above 0. With an index of 0 it is turned into a
    // failure, which opens the dialog.
    const bool isLoggedIn = result == eRESULT::succ && Server::Instance()->getUserIdx() > 0;
    LoginResult(isLoggedIn ? eRESULT::succ : eRESULT::failed);
}

void IntroCommand_Login_Platform::LoginResult(eRESULT result) {
    // Only this result keeps the step waiting; every other one closes the dialog and completes it.
    if (result == eRESULT::failed) return OpenDlg();
    CloseDlg();
    m_isComplete = true;
}

UILoginDlg* IntroCommand_Login_Platform::TakeDlg() const {
    return UIIntroScene::Instance()->GetDlg<UILoginDlg>(m_dlgPath);
}

void IntroCommand_Login_Platform::OpenDlg() {
    if (UIDialog::IsOpen(m_dlg)) return;
    // TakeDlg is virtual: this class takes the dialog from the intro scene, IntroCommand_Login
    // from the popup.
    m_dlg = TakeDlg();
    if (m_dlg) m_dlg->Open(Guard(&IntroCommand_Login_Platform::LoginResult));
}

void IntroCommand_Login_Platform::CloseDlg() {
    if (m_dlg) m_dlg->Close();
    m_dlg = nullptr;
}

void IntroCommand_Login::Execute() {
    eLOGIN_KIND kind = SaveData_Local::Instance()->loginKind;
    // With no remembered kind there is nothing to try, so the player chooses straight away.
    if (kind == eLOGIN_KIND::none) return OpenDlg();
    LoginControl::Instance()->Login(kind, Guard(&IntroCommand_Login::LoginResult));
}

UILoginDlg* IntroCommand_Login::TakeDlg() const {
    return UIPopup::Instance()->GetDlg<UILoginDlg>(m_dlgPath);
}

// From the terms into the game

UIDialog* IntroCommand_OpenDlg::Open(UIPopup&) {
    UIIntroScene* intro = UIIntroScene::Instance();
    return intro ? intro->OpenDlg(m_path) : nullptr;
}

void IntroCommand_Agree::Execute() {
    // Once the terms are accepted the base Execute is skipped, so no dialog is opened.
    if (!SaveData_Local::Instance()->isAgree_1) IntroCommand_OpenDlg::Execute();
}

void IntroCommand_RegistPush::Execute() {
    const SaveData_Option* option = SaveData_Option::Instance();
    PlatformManager::Instance()->RegisterPush(option->isEnablePush, option->isEnablePush_Ad,
                                              option->isEnablePush_AdNight);
}

void IntroCommand_Tuto::Execute() {
    m_dlg = Manager::Instance()->getCutSceneDlg();
}

void IntroCommand_Tuto::Update() {
    if (m_isFinish || UIDialog::IsOpen(m_dlg)) return;
    // Set before the dialog opens, so that later updates return early and it opens just once. If
    // no cut scene is open, the first update already gets here.
    m_isFinish = true;
    UIIntroScene::Instance()->OpenDlg("UI/Intro/UIIntroEnterDlg");
}
