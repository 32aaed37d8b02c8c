#include "base/BuildSettings.h"

#include "engine/core/Log.h"
#include "engine/data/Json.h"

extern const char* const kBuildSettings;

namespace {
const std::string& Text(std::initializer_list<const char*> path) {
    static const std::optional<Json> settings = Json::Parse(kBuildSettings);
    const Json* at = settings ? &*settings : nullptr;
    std::string name;
    for (const char* step : path) {
        name += std::string("/") + step;
        if (at) at = at->Find(step);
    }
    static const Json none;
    if (!at) Log::Error("no build setting : " + name);
    return (at ? *at : none).AsText();
}
}  // namespace

const std::string& BuildSettings::DeviceFilePassword() {
    return Text({"deviceFilePassword"});
}

const std::string& BuildSettings::ManifestKey() {
    return Text({"manifestKey"});
}

const std::string& BuildSettings::PlatformAppID() {
    return Text({"platformAppID"});
}

const std::string& BuildSettings::PatchAddress(eLANGUAGE country, eIP_TYPE ip) {
    const char* names[] = {"test", "live", "review"};
    return Text({"patchAddresses", country == eLANGUAGE::hongkong ? "hongkong" : "others",
                 names[static_cast<int>(ip)]});
}
