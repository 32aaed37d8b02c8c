/*
 * Keeps one state machine for each login kind and makes one of them current. Init builds them,
 * Login selects one and sets it to its login state, and UpdateLogic steps them all. The states
 * answer through SetState and LoginResult, which passes the result to the stored callback. Init
 * has to come before Login, which otherwise finds no machine and reports a failure.
 */
#include "startup/login/LoginControl.h"

#include "startup/login/LoginState_Login_PF.h"
#include "startup/platform/PluginMgr.h"
#include "state/device/SaveData_Local.h"

LoginControl* LoginControl::Instance() {
    PluginMgr* plugins = PluginMgr::Instance();
    // Null while there is no PluginMgr, so callers that may run that early have to check.
    return plugins ? plugins->getLogin() : nullptr;
}

LoginControl::LoginControl() = default;
// Defined here because the header only declares LoginFsm, and destroying the unique_ptr list needs
// the complete type.
LoginControl::~LoginControl() = default;

template <class... States>
void LoginControl::AddMachine(eLOGIN_KIND kind) {
    LoginFsm& fsm = *m_fsmList.emplace_back(std::make_unique<LoginFsm>(kind));
    // Each machine gets an idle state and starts in it, so the callers list only the states that
    // do the work.
    fsm.AddFsm(std::make_shared<LoginState_Idle>(*this));
    (fsm.AddFsm(std::make_shared<States>(*this)), ...);
    fsm.SetState(eLOGIN_STATE::idle);
}

void LoginControl::Init() {
    using enum eLOGIN_KIND;
    // Reset before the list is cleared, since it points to a machine that the list owns.
    m_curFsm = nullptr;
    m_fsmList.clear();
    AddMachine<LoginState_Login_PF_Guest, LoginState_Auth, LoginState_Server>(guest);
    AddMachine<LoginState_Login_PF_LastLogin, LoginState_Auth, LoginState_Server>(lastLogin);
    AddMachine<LoginState_Login_PF_Goolgle, LoginState_Auth, LoginState_Server>(google);
    AddMachine<LoginState_Login_PF_IOS, LoginState_Auth, LoginState_Server>(apple);
    AddMachine<LoginState_Login_PF_FaceBook, LoginState_Auth, LoginState_Server>(facebook);
    AddMachine<LoginState_Login_PF_WithDraw, LoginState_Auth, LoginState_Server_WidthDraw>(withDraw);
    // Logout and the mappings have a provider state only; the kinds above also go through auth and
    // a server state.
    AddMachine<LoginState_Login_PF_Logout>(logout);
    AddMachine<LoginState_Login_PF_Mapping_Google>(mapping_google);
    AddMachine<LoginState_Login_PF_Mapping_Apple>(mapping_apple);
    AddMachine<LoginState_Login_PF_Mapping_FaceBook>(mapping_facebook);
}

void LoginControl::Login(eLOGIN_KIND kind, ResultAction resultAction, bool isForce) {
    m_resultAction = resultAction;
    // Force lets LoginState_LastLogIn start another machine while its own may still count as busy.
    if (IsBusy() && !isForce) return Log::Error("connecting: " + EnumName(m_curFsm->curState));

    // An unknown kind leaves no current machine, and the caller gets a failure at once.
    auto found = std::ranges::find(m_fsmList, kind, &LoginFsm::getLoginKind);
    m_curFsm = found == m_fsmList.end() ? nullptr : found->get();
    if (m_curFsm) return m_curFsm->SetState(eLOGIN_STATE::login);
    Log::Error("no login : " + EnumName(kind));
    if (resultAction) resultAction(eRESULT::failed);
}

void LoginControl::UpdateLogic() {
    // Steps every machine, not just the current one, so that one replaced by a forced login can
    // still reach idle.
    for (const auto& fsm : m_fsmList) fsm->Update();
}

void LoginControl::LoginResult(eRESULT result) {
    ResultAction action = m_resultAction;  // it may start the next run
    if (result != eRESULT::failed && !m_curFsm) {
        Log::Error("null == m_curFsm ");
        result = eRESULT::failed;
    }
    if (result != eRESULT::failed) {
        // The kind lastLogin is not saved, because LoginState_LastLogIn would read it back and
        // start itself.
        if (getLoginKind() != eLOGIN_KIND::lastLogin) LoginState::SaveLoginKind(getLoginKind());
        if (!action) Log::Error("null == m_resultAction");
    }
    if (action) action(result);
}

void LoginControl::SetState(eLOGIN_STATE state) {
    if (m_curFsm)
        m_curFsm->SetState(state);
    else
        Log::Error("m_curFsm == null");
}

bool LoginControl::IsBusy() const {
    // A login that is only pending counts as busy too: right after Login the current state can
    // still be idle while the next one is already login.
    return m_curFsm &&
           (m_curFsm->curState != eLOGIN_STATE::idle || m_curFsm->nextState == eLOGIN_STATE::login);
}

eLOGIN_KIND LoginControl::getLoginKind() const {
    // Gives none before the first run and after a kind that has no machine.
    return m_curFsm ? m_curFsm->getLoginKind() : eLOGIN_KIND::none;
}
