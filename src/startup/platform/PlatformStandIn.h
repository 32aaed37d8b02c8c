#pragma once
#include <deque>
#include <map>
#include <vector>

#include "engine/data/Archive.h"
#include "startup/platform/PlatformSdk.h"

/// Stands in for the platform's SDK and answers on the next frame. Every provider logs in at once, with its
/// own name as the user id. The last provider and the links are kept in a file beside the device files.
class PlatformStandIn : public PlatformSdk {
public:
    enum class eOPERATION {
        initialize,
        registerPush,
        login,
        lastLogin,
        logout,
        withdraw,
        addMapping,
        contact
    };

    static constexpr int32_t kErrorNotInitialized = 1, kErrorNotLoggedIn = 2, kErrorNoLastProvider = 3102;

    static PlatformStandIn* Instance();
    PlatformStandIn();

    /// Makes the next call of that kind fail with the code, without any effect.
    void FailNext(eOPERATION operation, int32_t error) { m_failures[operation].push_back(error); }
    /// Delivers a message of the platform's server, such as "appKickout".
    void Push(const std::string& type);
    /// Makes this a device on which the player has logged in before.
    void SetLastProvider(const std::string& provider);

    // What the initialisation answers.
    std::string serverAddress;
    int32_t statusCode = kStatusInService;

    bool isSilent = false;            ///< All answers wait until it is false again.
    std::vector<std::string> traces;  ///< what the game has reported, such as "levelUp 5"

    void Update() override;
    void AddServerPushHandler(std::function<void(const std::string&)> handler) override;
    bool IsInitialized() const override { return m_isInitialized; }
    void SetSettings(const Settings& settings) override { m_settings = settings; }
    const Settings& GetSettings() const override { return m_settings; }
    void Initialize(Launched done) override;
    std::string GetCountryCode() const override { return "KR"; }
    void RegisterPush(bool push, bool adPush, bool adPushAtNight, Done done) override;
    void Login(const std::string& provider, LoggedIn done) override;
    void LoginWithLastProvider(LoggedIn done) override;
    std::string GetLastProvider() const override { return m_device.lastProvider; }
    void Logout(Done done) override;
    void Withdraw(Done done) override;
    void AddMapping(const std::string& provider, Done done) override;
    void TraceLevelUp(int32_t level, int64_t ticks) override;
    void SetGameUserData(int32_t userLevel, const std::string& characterId,
                         const std::string& characterClassId) override;
    void OpenContact(Done done) override;

private:
    struct Device : Record {
        std::string lastProvider;
        std::map<std::string, std::string> users;  ///< the user id of each provider that is in use

        void Fields(Archive& a) override { a("lastProvider", lastProvider)("users", users); }
    };
    struct Call {
        int64_t frame;
        std::function<void()> answer;
    };

    /// On the next frame, runs `work` unless a failure was ordered, and answers with its error code.
    void Answer(eOPERATION operation, std::function<int32_t()> work, Done done);
    Done WithToken(LoggedIn done);
    int32_t SignIn(const std::string& provider);
    int32_t SignOut(bool isWithdrawal);
    int32_t Link(const std::string& provider);
    void Save() const;

    Settings m_settings;
    bool m_isInitialized = false;
    Device m_device;
    std::string m_userId;  ///< empty while nobody is logged in
    std::deque<Call> m_calls;
    std::map<eOPERATION, std::deque<int32_t>> m_failures;
    std::vector<std::function<void(const std::string&)>> m_pushHandlers;
};
