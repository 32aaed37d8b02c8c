/*
 * Imitates an asynchronous platform with a queue. Requests with a callback go through Answer,
 * which stamps them with the current frame, and Update runs them in order on a later frame. The
 * work itself also waits until then, so a request sees the effects of those queued before it.
 * Accounts live in m_device, a map from provider to user id that is saved whenever the last
 * provider changes, while m_userId holds the current login and is not saved.
 */
#include "startup/platform/PlatformStandIn.h"

#include "base/BuildSettings.h"
#include "engine/app/App.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/data/Files.h"
#include "engine/data/Format.h"
#include "engine/data/JsonArchive.h"
#include "screens/lobby/UILobbyScene.h"
#include "ui/Screen.h"
#include "ui/lists/UITabGroup.h"

namespace {
constexpr int32_t kTextNoHelpDesk = 40424;

std::string DeviceFile() {
    return App::PersistentFolder() + "/platform.json";
}

int32_t Succeed() {
    return 0;
}

/// There is no page. A player who pressed its tab is told so; the lobby also asks for it on arrival.
int32_t ShowContactPage() {
    const UILobbyScene* lobby = UILobbyScene::Instance();
    // Outside the lobby, or with another tab selected, no box opens, but the request still
    // succeeds.
    if (lobby && lobby->tabGroup->getSelect() == UILobbyScene::kTabContact)
        lobby->popup->OpenMsg_Ok(GetText(kTextNoHelpDesk));
    return 0;
}
}  // namespace

PlatformStandIn* PlatformStandIn::Instance() {
    return dynamic_cast<PlatformStandIn*>(PlatformSdk::Instance());
}

PlatformStandIn::PlatformStandIn()
    : serverAddress(BuildSettings::PatchAddress(eLANGUAGE::korea, eIP_TYPE::test)) {
    // A missing file leaves the device empty. One that cannot be parsed is reset to empty, so no
    // half-read data stays.
    if (auto text = Files::Read(DeviceFile()); text && !FromJson(*text, m_device)) m_device = {};
}

void PlatformStandIn::Save() const {
    // A failed write is just logged; the state in memory stays in use for this run.
    if (!Files::Write(DeviceFile(), ToJson(m_device))) Log::Error("cannot write : " + DeviceFile());
}

// Answers

void PlatformStandIn::Update() {
    // A call made on frame 10 is answered on frame 11 at the earliest, so a request made inside an
    // answer waits for another frame. Looking at the front is enough, because calls are queued in
    // frame order. isSilent is tested again each time round, so an answer can hold back the rest.
    while (!isSilent && !m_calls.empty() && m_calls.front().frame < Time::Frame()) {
        // The call leaves the queue before it runs, since its answer may add new calls.
        Call call = std::move(m_calls.front());
        m_calls.pop_front();
        call.answer();
    }
}

void PlatformStandIn::Answer(eOPERATION operation, std::function<int32_t()> work, Done done) {
    // An ordered failure is used up when the request is made, not when it is answered. It replaces
    // the work, so account data stays untouched; several failures for one operation are used in
    // the order given.
    if (std::deque<int32_t>& failures = m_failures[operation]; !failures.empty()) {
        work = [error = failures.front()] { return error; };
        failures.pop_front();
    }
    m_calls.push_back({Time::Frame(), [work, done] {
                           int32_t error = work();
                           if (done) done(error);
                       }});
}

PlatformSdk::Done PlatformStandIn::WithToken(LoggedIn done) {
    return [this, done](int32_t error) {
        // Runs after SignIn, so m_userId is already the new one. For the user "guest" the token is
        // "token of guest"; on an error both fields are empty.
        done(error ? AuthToken{} : AuthToken{m_userId, "token of " + m_userId}, error);
    };
}

void PlatformStandIn::AddServerPushHandler(std::function<void(const std::string&)> handler) {
    m_pushHandlers.push_back(std::move(handler));
}

void PlatformStandIn::Push(const std::string& type) {
    // Queued like an answer, so handlers run on a later frame and also wait while isSilent is set.
    for (const auto& handler : m_pushHandlers) m_calls.push_back({Time::Frame(), std::bind(handler, type)});
}

void PlatformStandIn::Initialize(Launched done) {
    Answer(eOPERATION::initialize, Succeed, [this, done](int32_t error) {
        // A failed attempt clears the flag even after an earlier success, and SignIn then refuses
        // until one succeeds.
        m_isInitialized = error == 0;
        done(error ? Launching{} : Launching{statusCode, serverAddress}, error);
    });
}

// Accounts

void PlatformStandIn::SetLastProvider(const std::string& provider) {
    m_device.lastProvider = provider;
    Save();
}

int32_t PlatformStandIn::SignIn(const std::string& provider) {
    if (!m_isInitialized) return kErrorNotInitialized;
    if (provider.empty()) return kErrorNoLastProvider;
    // A new provider gets its own name as user id, but a known one keeps the id it has. If google
    // was linked to the user "guest", logging in with google gives "guest".
    m_userId = m_device.users.try_emplace(provider, provider).first->second;
    SetLastProvider(provider);
    return 0;
}

int32_t PlatformStandIn::SignOut(bool isWithdrawal) {
    if (m_userId.empty()) return kErrorNotLoggedIn;
    // Withdrawal removes every provider linked to this user, so a later login with one starts
    // afresh under its own name. This has to come before m_userId is cleared, because the
    // comparison uses it.
    if (isWithdrawal)
        std::erase_if(m_device.users, [&](const auto& user) { return user.second == m_userId; });
    m_userId.clear();
    SetLastProvider("");
    return 0;
}

int32_t PlatformStandIn::Link(const std::string& provider) {
    if (m_userId.empty()) return kErrorNotLoggedIn;
    auto [user, isNew] = m_device.users.try_emplace(provider, m_userId);
    // try_emplace leaves an existing entry alone. For the user "guest", google mapped to "google"
    // has its own account, while google mapped to "guest" is already linked.
    if (!isNew)
        return user->second == provider && provider != m_userId ? kErrorHasOwnAccount : kErrorAlreadyLinked;
    // The linked provider becomes the one that LoginWithLastProvider uses next.
    SetLastProvider(provider);
    return 0;
}

void PlatformStandIn::Login(const std::string& provider, LoggedIn done) {
    Answer(
        eOPERATION::login, [this, provider] { return SignIn(provider); }, WithToken(std::move(done)));
}

void PlatformStandIn::LoginWithLastProvider(LoggedIn done) {
    // The last provider is read when the answer is due, so a logout queued earlier makes this fail
    // with kErrorNoLastProvider.
    Answer(
        eOPERATION::lastLogin, [this] { return SignIn(GetLastProvider()); }, WithToken(std::move(done)));
}

void PlatformStandIn::Logout(Done done) {
    Answer(
        eOPERATION::logout, [this] { return SignOut(false); }, std::move(done));
}

void PlatformStandIn::Withdraw(Done done) {
    Answer(
        eOPERATION::withdraw, [this] { return SignOut(true); }, std::move(done));
}

void PlatformStandIn::AddMapping(const std::string& provider, Done done) {
    Answer(
        eOPERATION::addMapping, [this, provider] { return Link(provider); }, std::move(done));
}

// The rest succeeds and sends nothing.

void PlatformStandIn::RegisterPush(bool, bool, bool, Done done) {
    Answer(eOPERATION::registerPush, Succeed, std::move(done));
}

void PlatformStandIn::OpenContact(Done done) {
    Answer(eOPERATION::contact, ShowContactPage, std::move(done));
}

void PlatformStandIn::TraceLevelUp(int32_t level, int64_t) {
    // Recorded at once without the queue, and the ticks are left out.
    traces.push_back(Format("levelUp {0}", level));
}

void PlatformStandIn::SetGameUserData(int32_t userLevel, const std::string& characterId,
                                      const std::string& characterClassId) {
    traces.push_back(Format("userData {0} {1} {2}", userLevel, characterId, characterClassId));
}
