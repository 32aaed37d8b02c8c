/*
 * Records reports as text by appending to the public events list, in the order of the calls.
 * Settings and the deeplink listener are held apart and add no line.
 */
#include "startup/platform/AttributionStandIn.h"

#include "engine/core/EnumName.h"

AttributionStandIn* AttributionStandIn::Instance() {
    // Gives null when the SDK in use is of another class.
    return dynamic_cast<AttributionStandIn*>(AttributionSdk::Instance());
}

void AttributionStandIn::OpenDeeplink(const std::string& link) {
    // Calls the listener before returning; a link opened while nobody listens is dropped.
    if (m_deeplinkListener) m_deeplinkListener(link);
}

void AttributionStandIn::SetDeeplinkListener(std::function<void(const std::string&)> listener) {
    m_deeplinkListener = std::move(listener);
}

void AttributionStandIn::SignUp(eSIGN_UP_CHANNEL channel,
                                const std::map<std::string, std::string>& attributes) {
    std::string event = "signUp " + EnumName(channel);
    // The map is sorted by name, so the line has a fixed order, as in "signUp google
    // nickname=abc".
    for (const auto& [name, value] : attributes) event += " " + name + "=" + value;
    events.push_back(event);
}

void AttributionStandIn::SetUserProperty(const std::string& name, const std::string& value) {
    events.push_back("property " + name + "=" + value);
}

void AttributionStandIn::TutorialCompleted(bool isSkipped) {
    events.push_back(isSkipped ? "tutorial skipped" : "tutorial");
}
