/*
 * Runs the platform side of logging in, logging out, withdrawing and linking. Each Enter starts
 * one asynchronous request and returns; the matching Receive method gets the answer and moves the
 * machine on. A login that succeeds goes through Accept to the auth state, while the other
 * outcomes end in Finish, in idle or, for a withdrawal, in auth as well. The callbacks hold a bare
 * pointer to their state, so a state must outlive its request.
 */
#include "startup/login/LoginState_Login_PF.h"

#include "core/GameText.h"
#include "core/Manager.h"
#include "engine/data/Format.h"
#include "net/channel/Server.h"
#include "state/device/SaveData_Local.h"
#include "ui/base/UIPopup.h"
#include "ui/dialogs/UILoadingDlg.h"

namespace {
constexpr int32_t kTextLoginCancelled = 1051;
constexpr int32_t kTextLoginFailed = 1052;
constexpr int32_t kTextAlreadyLinked = 1257;
constexpr int32_t kTextAskSwitchAccount = 1258;
constexpr int32_t kTextLinkFailed = 1259;

// An unknown provider gives none instead of an error, so a login or link that has already
// succeeded still completes.
eLOGIN_KIND KindOf(const std::string& provider) {
    if (provider == PlatformSdk::kGoogle) return eLOGIN_KIND::google;
    if (provider == PlatformSdk::kApple) return eLOGIN_KIND::apple;
    if (provider == PlatformSdk::kGuest) return eLOGIN_KIND::guest;
    if (provider == PlatformSdk::kFacebook) return eLOGIN_KIND::facebook;
    Log::Info("unknown provider : " + provider);
    return eLOGIN_KIND::none;
}

// The error number fills the placeholder of the text, if it has one. Without a popup manager the
// message is dropped.
void ShowMessage(int32_t text, int32_t error) {
    if (UIPopup* popup = UIPopup::Instance()) popup->OpenMsg_Ok(Format(GetText(text), error));
}
}  // namespace

// The reference stays null when there is no popup manager or dialog, and the request then runs
// without a blocker.
void LoginState_Platform::OpenBlocker() {
    UIPopup* popup = UIPopup::Instance();
    m_loadingDlg = popup ? popup->GetDlg<UILoadingDlg>(UILoadingDlg::kPath) : nullptr;
    if (m_loadingDlg) m_loadingDlg->Open(false);
}

// Clearing the reference makes a second call do nothing.
void LoginState_Platform::CloseBlocker() {
    if (m_loadingDlg) m_loadingDlg->Close();
    m_loadingDlg = nullptr;
}

// The id and token are stored before the state changes, because auth leads straight on to the game
// server's login.
void LoginState_Platform::Accept(const PlatformSdk::AuthToken& token) {
    m_login.SetUserIdx(token.userId);
    m_login.SetToken(token.accessToken);
    m_login.SetState(eLOGIN_STATE::auth);
}

// Logging in

void LoginState_Login_PF::Enter(const Msg&) {
    OpenBlocker();
    PlatformSdk::Instance()->Login(provierID, std::bind_front(&LoginState_Login_PF::Receive_Login, this));
}

void LoginState_Login_PF::Receive_Login(const PlatformSdk::AuthToken& token, int32_t error) {
    CloseBlocker();
    if (error == 0) return Accept(token);
    ShowMessage(error == PlatformSdk::kErrorCancelled ? kTextLoginCancelled : kTextLoginFailed, error);
    m_login.SetState(eLOGIN_STATE::idle);
}

void LoginState_Login_PF_LastLogin::Enter(const Msg&) {
    PlatformSdk::Instance()->LoginWithLastProvider(
        std::bind_front(&LoginState_Login_PF_LastLogin::ReceiveLastLoginEvent, this));
}

void LoginState_Login_PF_LastLogin::ReceiveLastLoginEvent(const PlatformSdk::AuthToken& token,
                                                          int32_t error) {
    if (error != 0) return Finish(eRESULT::failed);
    Accept(token);
    // This state has no provier ID of its own, so the SDK is asked which provider it used.
    SaveLoginKind(KindOf(PlatformSdk::Instance()->GetLastProvider()));
}

// Leaving

void LoginState_Login_PF_Logout::Enter(const Msg&) {
    PlatformSdk::Instance()->Logout([this](int32_t error) { ReceiveLogout(error); });
}

void LoginState_Login_PF_Logout::ReceiveLogout(int32_t error) {
    if (error != 0) return Finish(eRESULT::failed);
    // The result is reported before the intro scene opens; a failed logout opens no scene.
    Finish(eRESULT::succ);
    Manager::Instance()->OpenIntroScene();
}

void LoginState_Login_PF_WithDraw::Enter(const Msg&) {
    PlatformSdk::Instance()->Withdraw([this](int32_t error) { ReceiveWithDraw(error); });
}

void LoginState_Login_PF_WithDraw::ReceiveWithDraw(int32_t error) {
    if (error != 0) return Finish(eRESULT::failed);
    // Success is not reported here, since auth still leads on to the server state. The saved data
    // goes only after the platform has agreed, so a failed withdrawal keeps it.
    m_login.SetState(eLOGIN_STATE::auth);
    Server::Instance()->ClearFileSaveData();
}

// Linking

void LoginState_Login_PF_Mapping::Enter(const Msg&) {
    OpenBlocker();
    PlatformSdk::Instance()->AddMapping(provierID, [this](int32_t error) { ReceiveMapping(error); });
}

// The answer carries no token and the user stays the same, so linking ends with Finish and never
// enters auth. From then on the remembered kind is the provider just linked.
void LoginState_Login_PF_Mapping::ReceiveMapping(int32_t error) {
    CloseBlocker();
    if (error != 0) {
        ShowError(error);
        return Finish(eRESULT::failed);
    }
    SaveLoginKind(KindOf(provierID));
    SaveData_Local::Instance()->SetNotify(true);
    Finish(eRESULT::succ);
}

void LoginState_Login_PF_Mapping::ShowError(int32_t error) {
    // An account that the provider already has gets a question instead of a message. OK starts a
    // logout whose result is ignored; the mapping itself has failed either way.
    if (error != PlatformSdk::kErrorHasOwnAccount)
        ShowMessage(error == PlatformSdk::kErrorAlreadyLinked ? kTextAlreadyLinked : kTextLinkFailed, error);
    else if (UIPopup* popup = UIPopup::Instance())
        popup->OpenMsg_OkCancel(GetText(kTextAskSwitchAccount),
                                [this] { m_login.Login(eLOGIN_KIND::logout, [](eRESULT) {}); });
}
