#pragma once
#include <cstdint>
#include <functional>
#include <string>

/// What the game asks of the game platform's SDK. Answers arrive on the main thread, after the call has
/// returned. An error code of 0 means success. Every call must answer in the end, since the player can touch
/// nothing until then.
class PlatformSdk {
public:
    static constexpr const char *kGuest = "guest", *kGoogle = "google", *kApple = "appleid",
                                *kFacebook = "facebook";

    static constexpr int32_t kStatusInService = 200;
    static constexpr int32_t kErrorNoNetwork = 2004;
    static constexpr int32_t kErrorCancelled = 3001;
    static constexpr int32_t kErrorHasOwnAccount = 3302;  ///< the provider belongs to another account
    static constexpr int32_t kErrorAlreadyLinked = 3303;

    struct Settings {
        std::string appID, appVersion, displayLanguage, zoneType, storeCode;
        bool enablePopup = false, enableLaunchingStatusPopup = false, enableBanPopup = false;
        bool useWebViewLogin = false, debugMode = false;
    };
    struct Launching {
        int32_t statusCode = 0;
        std::string serverAddress;  ///< the patch server's, as BuildSettings::PatchAddress gives it
    };
    struct AuthToken {
        std::string userId, accessToken;
    };

    using Done = std::function<void(int32_t error)>;
    using Launched = std::function<void(const Launching&, int32_t error)>;
    using LoggedIn = std::function<void(const AuthToken&, int32_t error)>;

    /// The one that the platform services holder has made.
    static PlatformSdk* Instance();

    virtual ~PlatformSdk() = default;
    /// Called once per frame.
    virtual void Update() {}

    virtual void AddServerPushHandler(std::function<void(const std::string& type)> handler) = 0;
    virtual bool IsInitialized() const = 0;
    virtual void SetSettings(const Settings& settings) = 0;
    virtual const Settings& GetSettings() const = 0;
    virtual void Initialize(Launched done) = 0;
    virtual std::string GetCountryCode() const = 0;
    virtual void RegisterPush(bool push, bool adPush, bool adPushAtNight, Done done) = 0;

    // These work only after a successful initialisation.
    virtual void Login(const std::string& provider, LoggedIn done) = 0;
    virtual void LoginWithLastProvider(LoggedIn done) = 0;
    /// Returns empty when there is none.
    virtual std::string GetLastProvider() const = 0;
    virtual void Logout(Done done) = 0;
    virtual void Withdraw(Done done) = 0;
    virtual void AddMapping(const std::string& provider, Done done) = 0;

    virtual void TraceLevelUp(int32_t level, int64_t ticks) = 0;
    virtual void SetGameUserData(int32_t userLevel, const std::string& characterId,
                                 const std::string& characterClassId) = 0;
    /// Opens the support desk. Also called on arrival in the lobby, while a daily gift waits there.
    virtual void OpenContact(Done done) = 0;
};
