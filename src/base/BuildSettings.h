#pragma once
#include <string>

#include "base/Enums.h"

/// Keys and addresses that the build's settings file gives (config/build.json). None may reach a log.
class BuildSettings {
public:
    static const std::string& DeviceFilePassword();
    static const std::string& ManifestKey();
    static const std::string& PlatformAppID();
    static const std::string& PatchAddress(eLANGUAGE country, eIP_TYPE ip);
};
