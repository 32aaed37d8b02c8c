#pragma once
#include <cstdint>
#include <functional>
#include <string>

#include "base/Result.h"
#include "startup/platform/PlatformSdk.h"

enum class eSTORE_KIND { none = -1, google, apple, onestore, engineStore = 50, Invalid = 100 };

/// The door to the device's game platform for everything but the login.
class PlatformManager {
public:
    using ResultAction = std::function<void(eRESULT)>;

    static PlatformManager* Instance();
    explicit PlatformManager(PlatformSdk& sdk);

    /// Initialises the SDK and learns the server's address. A failure opens a box that quits the game.
    void Init(ResultAction resultEvnet);
    /// The options store the three consents once the platform has taken them.
    void RegisterPush(bool pushEnabled, bool adAgreement, bool adAgreementNight,
                      ResultAction resultAction = {});

    const std::string& getServerAdress() const { return m_serverAdress; }
    bool isLiveServer() const { return m_stateCode == PlatformSdk::kStatusInService; }
    const std::string& getAppID() const;
    /// The language of the SDK's own pop-ups.
    std::string GetLanguage() const;
    std::string GetCountryCode() const { return m_sdk.GetCountryCode(); }

    /// The store that this build is made for.
    eSTORE_KIND GetStoreKind() const { return eSTORE_KIND::google; }
    /// The store that the SDK was told of; Invalid before the initialisation.
    eSTORE_KIND GetCurStoreKind() const;
    /// Returns empty for a kind that is no store.
    static std::string GetStoreCode(eSTORE_KIND kind);

    std::string zoneType;  ///< empty means "real"
    bool enablePopup = true, enableLaunchingStatusPopup = true, enableBanPopup = true,
         enableKickoutPopup = true;

private:
    void Receive_Init(const PlatformSdk::Launching& launching, int32_t error);
    static void ServerPushEventHandler(const std::string& type);

    PlatformSdk& m_sdk;
    int32_t m_stateCode = -1;
    std::string m_serverAdress;
    ResultAction m_initEvent;
};
