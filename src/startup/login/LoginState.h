#pragma once
#include "base/Fsm.h"
#include "startup/login/LoginControl.h"

/// The machine of one login kind. A login runs idle, login, auth, server and idle again.
class LoginFsm : public Fsm<eLOGIN_STATE, eLOGIN_MSG> {
public:
    explicit LoginFsm(eLOGIN_KIND kind) : m_loginKind(kind) {}
    eLOGIN_KIND getLoginKind() const { return m_loginKind; }

private:
    eLOGIN_KIND m_loginKind;
};

class LoginState : public FsmState<eLOGIN_STATE, eLOGIN_MSG> {
public:
    LoginState(eLOGIN_STATE state, LoginControl& login) : FsmState(state), m_login(login) {}
    /// Writes the kind to the device's local file.
    static void SaveLoginKind(eLOGIN_KIND kind);

protected:
    /// Reports the result and lets the machine rest.
    void Finish(eRESULT result);

    LoginControl& m_login;
};

class LoginState_Idle : public LoginState {
public:
    explicit LoginState_Idle(LoginControl& login) : LoginState(eLOGIN_STATE::idle, login) {}
};

/// The platform has agreed; the game server is asked next.
class LoginState_Auth : public LoginState {
public:
    explicit LoginState_Auth(LoginControl& login) : LoginState(eLOGIN_STATE::auth, login) {}
    void Update() override { m_login.SetState(eLOGIN_STATE::server); }
};

/// Starts the game server's login. Its result arrives when the machine is idle again.
class LoginState_Server : public LoginState {
public:
    explicit LoginState_Server(LoginControl& login) : LoginState(eLOGIN_STATE::server, login) {}
    void Enter(const Msg&) override;
    void Update() override { m_login.SetState(eLOGIN_STATE::idle); }
};

/// Asks the game server to delete the account.
class LoginState_Server_WidthDraw : public LoginState_Server {
public:
    using LoginState_Server::LoginState_Server;
    void Enter(const Msg&) override;
};

/// Logs in with the kind that the device remembers. No machine uses it while the platform knows the last
/// provider itself.
class LoginState_LastLogIn : public LoginState {
public:
    explicit LoginState_LastLogIn(LoginControl& login) : LoginState(eLOGIN_STATE::login, login) {}
    void Enter(const Msg&) override;
};

/// Logs in with the device's identifier and no platform. No machine may use it: whoever knows that identifier
/// would own the account.
class LoginState_Login_Guest : public LoginState {
public:
    explicit LoginState_Login_Guest(LoginControl& login) : LoginState(eLOGIN_STATE::login, login) {}
    void Update() override;
};
