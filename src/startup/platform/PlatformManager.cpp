/*
 * Wraps the platform SDK for start-up, push consent, language and store. Init hands the SDK its
 * settings and starts it; the answer comes later to Receive_Init, which stores the server's
 * address and state and then tells the caller. The address is therefore empty until that answer
 * arrives. Kickout messages take a separate path, through the handler that the constructor
 * registers.
 */
#include "startup/platform/PlatformManager.h"

#include "base/BuildSettings.h"
#include "core/GameText.h"
#include "core/Manager.h"
#include "engine/app/App.h"
#include "startup/platform/PluginMgr.h"
#include "state/device/SaveData_Option.h"
#include "ui/base/UIPopup.h"

namespace {
constexpr int32_t kTextNoNetwork = 1011;
constexpr int32_t kTextOutOfService = 1253;

// Accepts 200 to 204 inclusive, and 303; 205 is refused. This is wider than isLiveServer, which
// accepts 200 alone.
bool IsPlayable(int32_t statusCode) {
    return (statusCode >= 200 && statusCode <= 204) || statusCode == 303;
}

void OpenQuitBox(int32_t text) {
    // Without a popup object there is no box, and so no quit from here.
    if (UIPopup* popup = UIPopup::Instance())
        popup->OpenMsg_Ok(
            GetText(text), [] { Manager::Instance()->Quit(); }, GetText(kTextNotice), GetText(kTextOk));
}
}  // namespace

PlatformManager* PlatformManager::Instance() {
    PluginMgr* plugins = PluginMgr::Instance();
    return plugins ? plugins->getPlatform() : nullptr;
}

PlatformManager::PlatformManager(PlatformSdk& sdk) : m_sdk(sdk) {
    m_sdk.AddServerPushHandler(ServerPushEventHandler);
}

void PlatformManager::Init(ResultAction resultEvnet) {
    // When the SDK is already initialised, the caller is answered before Init returns, and the
    // address and state learnt earlier stay as they are.
    if (m_sdk.IsInitialized()) {
        if (resultEvnet) resultEvnet(eRESULT::succ);
        return;
    }
    m_serverAdress.clear();
    m_initEvent = std::move(resultEvnet);
    // The settings must be in place before Initialize. enablePopup is the master switch: when it
    // is false, the launching and ban pop-ups are off too, whatever their own flags say.
    m_sdk.SetSettings({.appID = getAppID(),
                       .appVersion = App::Version(),
                       .displayLanguage = GetLanguage(),
                       .zoneType = zoneType.empty() ? "real" : Resources::Fold(zoneType),
                       .storeCode = GetStoreCode(GetStoreKind()),
                       .enablePopup = enablePopup,
                       .enableLaunchingStatusPopup = enablePopup && enableLaunchingStatusPopup,
                       .enableBanPopup = enablePopup && enableBanPopup});
    // The callback holds a bare this, so the manager must still exist when the answer arrives.
    m_sdk.Initialize(std::bind_front(&PlatformManager::Receive_Init, this));
}

void PlatformManager::Receive_Init(const PlatformSdk::Launching& launching, int32_t error) {
    // Failure is assumed until a playable status proves otherwise. An error of 0 is not enough:
    // with status 205 the address is stored, but the quit box opens and the caller gets failed.
    eRESULT result = eRESULT::failed;
    if (error != 0) {
        OpenQuitBox(error == PlatformSdk::kErrorNoNetwork ? kTextNoNetwork : kTextOutOfService);
    } else {
        m_serverAdress = launching.serverAddress;
        m_stateCode = launching.statusCode;
        if (IsPlayable(m_stateCode)) {
            result = eRESULT::succ;
        } else {
            OpenQuitBox(kTextOutOfService);
            Log::Info("Default Stance:" + std::to_string(m_stateCode));
        }
    }
    // The callback is copied first because it may call Init again, which would replace m_initEvent
    // while it is running.
    if (ResultAction action = m_initEvent) action(result);
}

void PlatformManager::RegisterPush(bool pushEnabled, bool adAgreement, bool adAgreementNight,
                                   ResultAction resultAction) {
    m_sdk.RegisterPush(pushEnabled, adAgreement, adAgreementNight, [=](int32_t error) {
        // The consents are saved before the caller is told, so the callback can already read them.
        // On an error the stored ones stay unchanged.
        if (error == 0)
            SaveData_Option::Instance()->SetPushAgree(pushEnabled, adAgreement, adAgreementNight, true);
        if (resultAction) resultAction(error == 0 ? eRESULT::succ : eRESULT::failed);
    });
}

void PlatformManager::ServerPushEventHandler(const std::string& type) {
    // Other message types are ignored.
    if (type == "appKickout" || type == "transferKickout") Manager::Instance()->Quit();
}

const std::string& PlatformManager::getAppID() const {
    return BuildSettings::PlatformAppID();
}

std::string PlatformManager::GetLanguage() const {
    const SaveData_Option* option = SaveData_Option::Instance();
    if (!option) return "en";
    switch (option->getLanguage()) {
        case eLANGUAGE::korea:
            return "ko";
        // Taiwan and Hong Kong share one code. A language without a case, like missing options,
        // falls back to "en".
        case eLANGUAGE::taiwan:
        case eLANGUAGE::hongkong:
            return "zh-TW";
    }
    return "en";
}

std::string PlatformManager::GetStoreCode(eSTORE_KIND kind) {
    switch (kind) {
        case eSTORE_KIND::google:
            return "GG";
        case eSTORE_KIND::apple:
            return "AS";
        case eSTORE_KIND::onestore:
            return "ONESTORE";
        default:
            return {};
    }
}

eSTORE_KIND PlatformManager::GetCurStoreKind() const {
    // Reverses GetStoreCode by comparing codes, so "GG" gives google. Before Init sets a code, no
    // store matches.
    for (eSTORE_KIND kind : {eSTORE_KIND::google, eSTORE_KIND::apple, eSTORE_KIND::onestore})
        if (m_sdk.GetSettings().storeCode == GetStoreCode(kind)) return kind;
    return eSTORE_KIND::Invalid;
}
