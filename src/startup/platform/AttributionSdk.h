#pragma once
#include <cstdint>
#include <functional>
#include <map>
#include <string>

/// What the game asks of the attribution and analytics SDK. Every call returns at once and reports nothing.
class AttributionSdk {
public:
    enum class eSIGN_UP_CHANNEL { userId, facebook, google, other };

    struct Settings {
        bool isLogging = false;
        int32_t uploadEvents = 0, uploadSeconds = 0;  ///< events are uploaded when either is reached
    };

    /// The one that the platform services holder has made.
    static AttributionSdk* Instance();

    virtual ~AttributionSdk() = default;
    virtual void Init(const Settings& settings) = 0;
    /// Replaces the listener; an empty one unsubscribes.
    virtual void SetDeeplinkListener(std::function<void(const std::string&)> listener) = 0;

    virtual void SignUp(eSIGN_UP_CHANNEL channel, const std::map<std::string, std::string>& attributes) = 0;
    virtual void Login(const std::string& userId) = 0;
    virtual void SetUserProperty(const std::string& name, const std::string& value) = 0;
    virtual void TutorialCompleted(bool isSkipped) = 0;
    virtual void StageCleared(const std::string& stage) = 0;
    virtual void LevelAchieved(int32_t level) = 0;
    virtual void ViewHome() = 0;
    virtual void CustomEvent(const std::string& name) = 0;
};
