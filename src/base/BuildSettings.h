#pragma once
#include <array>
#include <cstdint>
#include <string>

#include "base/Region.h"

/// Keys and addresses that the build's settings file gives (config/build.json). None may reach a log.
class BuildSettings {
public:
    static const std::string& DeviceFilePassword();
    static const std::string& ManifestKey();
    static const std::string& PlatformAppID();
    static const std::string& PatchAddress(eLANGUAGE country, eIP_TYPE ip);
    /// Where a login begins while no version manifest has named a server.
    static const std::string& GameAddress();
    // The keys that each chat connection starts with, as the client uses them.
    static std::array<uint8_t, 256> ChatSendKeys();
    static std::array<uint8_t, 256> ChatRecvKeys();
};
