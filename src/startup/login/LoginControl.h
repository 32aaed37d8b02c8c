#pragma once
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "base/Result.h"

class LoginFsm;
enum class eLOGIN_KIND;

enum class eLOGIN_STATE { none, idle, login, auth, server, complete };
enum class eLOGIN_MSG { none };

/// Runs what is done with the player's platform account: logging in and out, withdrawing, and linking another
/// provider. Each kind has a small state machine of its own.
class LoginControl {
public:
    using ResultAction = std::function<void(eRESULT)>;

    static LoginControl* Instance();

    LoginControl();
    virtual ~LoginControl();
    virtual void Init();
    /// Starts the machine of that kind, unless one is busy. A provider's failed login only shows a message;
    /// everything else ends in `resultAction`.
    virtual void Login(eLOGIN_KIND kind, ResultAction resultAction, bool isForce = false);
    virtual void UpdateLogic();
    /// Ends a run: remembers its kind on the device and tells the caller.
    virtual void LoginResult(eRESULT result);
    /// Sets the next state of the current machine.
    void SetState(eLOGIN_STATE state);

    /// A machine is running or about to. The requests that it has sent may outlast it.
    bool IsBusy() const;
    /// The kind that ran last.
    eLOGIN_KIND getLoginKind() const;
    const std::string& getUserIdx() const { return m_userIdx; }
    const std::string& getToken() const { return m_token; }
    const ResultAction& getResultAction() const { return m_resultAction; }
    void SetUserIdx(std::string userIdx) { m_userIdx = std::move(userIdx); }
    void SetToken(std::string token) { m_token = std::move(token); }

private:
    template <class... States>
    void AddMachine(eLOGIN_KIND kind);

    std::vector<std::unique_ptr<LoginFsm>> m_fsmList;
    LoginFsm* m_curFsm = nullptr;
    std::string m_userIdx, m_token;  ///< of the last provider login that worked
    ResultAction m_resultAction;
};
