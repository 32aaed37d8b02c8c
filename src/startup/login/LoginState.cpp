/*
 * Implements the steps that the login machines share: the server requests, the repeat of the last
 * login and the guest login. A state either sets the next state of the current machine or hands a
 * result to LoginResult, which calls whoever started the login.
 */
#include "startup/login/LoginState.h"

#include "core/Manager.h"
#include "engine/app/App.h"
#include "net/channel/SendPacket_Http.h"
#include "net/requests/AccountRequests.h"
#include "state/device/SaveData_Local.h"

namespace {
constexpr int32_t kTextNotDeleted = 40460;
}  // namespace

void LoginState::SaveLoginKind(eLOGIN_KIND kind) {
    SaveData_Local* local = SaveData_Local::Instance();
    local->loginKind = kind;
    local->SetChange(true);
}

void LoginState::Finish(eRESULT result) {
    m_login.SetState(eLOGIN_STATE::idle);  // first, since the caller may make another machine the current one
    m_login.LoginResult(result);
}

void LoginState_Server::Enter(const Msg&) {
    SendRequest(PacketData{ePACKET_TYPE::first}, [this](eRESULT result) { m_login.LoginResult(result); });
}

void LoginState_Server_WidthDraw::Enter(const Msg&) {
    SendRequest(PacketData_UserDelete{}, [this](eRESULT result) {
        m_login.LoginResult(result);
        // The platform's account is gone already, so the player cannot stay.
        if (result == eRESULT::failed)
            SendPacket_Http::OpenNotice(kTextNotDeleted, [] { Manager::Instance()->OpenIntroScene(); });
    });
}

void LoginState_LastLogIn::Enter(const Msg&) {
    eLOGIN_KIND kind = SaveData_Local::Instance()->loginKind;
    // No login has been stored on this device, so there is none to repeat.
    if (kind == eLOGIN_KIND::none) return Finish(eRESULT::failed);
    // Idle must be set first, since SetState acts on the current machine and Login changes which
    // one that is. The original callback goes along, so the caller does not notice the switch.
    m_login.SetState(eLOGIN_STATE::idle);
    m_login.Login(kind, m_login.getResultAction(), true);
}

void LoginState_Login_Guest::Update() {
    // No provider is asked: the device id serves as both user id and token, and the machine goes
    // straight on to auth.
    m_login.SetUserIdx(App::DeviceId());
    m_login.SetToken(App::DeviceId());
    m_login.SetState(eLOGIN_STATE::auth);
}
