#pragma once
#include <vector>

#include "startup/platform/AttributionSdk.h"

/// Stands in for the attribution SDK. It sends nothing and keeps each event as a line for tests.
class AttributionStandIn : public AttributionSdk {
public:
    static AttributionStandIn* Instance();

    /// Acts as if the player had followed a link into the game.
    void OpenDeeplink(const std::string& link);

    Settings settings;
    std::vector<std::string> events;  ///< such as "stageCleared normal-2-3" and "custom pvpLose"

    void Init(const Settings& given) override { settings = given; }
    void SetDeeplinkListener(std::function<void(const std::string&)> listener) override;
    void SignUp(eSIGN_UP_CHANNEL channel, const std::map<std::string, std::string>& attributes) override;
    void Login(const std::string& userId) override { events.push_back("login " + userId); }
    void SetUserProperty(const std::string& name, const std::string& value) override;
    void TutorialCompleted(bool isSkipped) override;
    void StageCleared(const std::string& stage) override { events.push_back("stageCleared " + stage); }
    void LevelAchieved(int32_t level) override { events.push_back("level " + std::to_string(level)); }
    void ViewHome() override { events.push_back("viewHome"); }
    void CustomEvent(const std::string& name) override { events.push_back("custom " + name); }

private:
    std::function<void(const std::string&)> m_deeplinkListener;
};
