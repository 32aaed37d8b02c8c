#pragma once
#include "engine/core/Ref.h"
#include "startup/login/LoginState.h"
#include "startup/platform/PlatformSdk.h"

class UILoadingDlg;

/// Base of the states that ask the platform and wait for its answer.
class LoginState_Platform : public LoginState {
public:
    explicit LoginState_Platform(LoginControl& login) : LoginState(eLOGIN_STATE::login, login) {}

protected:
    /// Keeps the player from touching anything, without a spinner.
    void OpenBlocker();
    void CloseBlocker();
    /// Keeps who has logged in, and goes on to the game server.
    void Accept(const PlatformSdk::AuthToken& token);

private:
    Ref<UILoadingDlg> m_loadingDlg;
};

/// Logs in with a provider. A failure shows a message and tells nobody, so the login dialog stays.
class LoginState_Login_PF : public LoginState_Platform {
public:
    explicit LoginState_Login_PF(LoginControl& login, const char* provider = PlatformSdk::kGoogle)
        : LoginState_Platform(login), provierID(provider) {}
    void Enter(const Msg&) override;

private:
    void Receive_Login(const PlatformSdk::AuthToken& token, int32_t error);

    std::string provierID;
};

struct LoginState_Login_PF_Guest : LoginState_Login_PF {
    explicit LoginState_Login_PF_Guest(LoginControl& login)
        : LoginState_Login_PF(login, PlatformSdk::kGuest) {}
};
struct LoginState_Login_PF_Goolgle : LoginState_Login_PF {
    explicit LoginState_Login_PF_Goolgle(LoginControl& login)
        : LoginState_Login_PF(login, PlatformSdk::kGoogle) {}
};
struct LoginState_Login_PF_IOS : LoginState_Login_PF {
    explicit LoginState_Login_PF_IOS(LoginControl& login) : LoginState_Login_PF(login, PlatformSdk::kApple) {}
};
struct LoginState_Login_PF_FaceBook : LoginState_Login_PF {
    explicit LoginState_Login_PF_FaceBook(LoginControl& login)
        : LoginState_Login_PF(login, PlatformSdk::kFacebook) {}
};

/// Logs in with the provider that was used last on this device.
class LoginState_Login_PF_LastLogin : public LoginState_Platform {
public:
    using LoginState_Platform::LoginState_Platform;
    void Enter(const Msg&) override;

private:
    void ReceiveLastLoginEvent(const PlatformSdk::AuthToken& token, int32_t error);
};

/// Logs out and returns to the intro.
class LoginState_Login_PF_Logout : public LoginState_Platform {
public:
    using LoginState_Platform::LoginState_Platform;
    void Enter(const Msg&) override;

private:
    void ReceiveLogout(int32_t error);
};

/// Gives up the platform account and what the device has kept of it.
class LoginState_Login_PF_WithDraw : public LoginState_Platform {
public:
    using LoginState_Platform::LoginState_Platform;
    void Enter(const Msg&) override;

private:
    void ReceiveWithDraw(int32_t error);
};

/// Links another provider to the account.
class LoginState_Login_PF_Mapping : public LoginState_Platform {
public:
    explicit LoginState_Login_PF_Mapping(LoginControl& login, const char* provider = PlatformSdk::kGoogle)
        : LoginState_Platform(login), provierID(provider) {}
    void Enter(const Msg&) override;

private:
    void ReceiveMapping(int32_t error);
    void ShowError(int32_t error);

    std::string provierID;
};

struct LoginState_Login_PF_Mapping_Google : LoginState_Login_PF_Mapping {
    explicit LoginState_Login_PF_Mapping_Google(LoginControl& login)
        : LoginState_Login_PF_Mapping(login, PlatformSdk::kGoogle) {}
};
struct LoginState_Login_PF_Mapping_Apple : LoginState_Login_PF_Mapping {
    explicit LoginState_Login_PF_Mapping_Apple(LoginControl& login)
        : LoginState_Login_PF_Mapping(login, PlatformSdk::kApple) {}
};
struct LoginState_Login_PF_Mapping_FaceBook : LoginState_Login_PF_Mapping {
    explicit LoginState_Login_PF_Mapping_FaceBook(LoginControl& login)
        : LoginState_Login_PF_Mapping(login, PlatformSdk::kFacebook) {}
};
