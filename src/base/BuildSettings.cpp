/*
 * Answers the getters by walking a path of keys through one JSON text, which is parsed at the
 * first call and then kept. A missing setting is logged by its path and reads as the text of an
 * empty Json. Key tables are decoded from hexadecimal again at each call.
 */
#include "base/BuildSettings.h"

#include <charconv>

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
        // Once a step is not found, the pointer stays null, but the loop goes on so that the log
        // shows the full path.
        if (at) at = at->Find(step);
    }
    static const Json none;
    if (!at) Log::Error("no build setting : " + name);
    return (at ? *at : none).AsText();
}

/// The setting has two hexadecimal digits for each byte.
std::array<uint8_t, 256> KeyTable(const char* name) {
    const std::string& digits = Text({name});
    std::array<uint8_t, 256> table{};
    // 256 entries need 512 digits; any other length skips the loop.
    bool isValid = digits.size() == 2 * table.size();
    for (size_t i = 0; isValid && i < table.size(); ++i) {
        const char* pair = &digits[2 * i];
        // Parsing stops at the first character that is no hexadecimal digit, so "4g" ends one
        // short of the pair and is refused.
        isValid = std::from_chars(pair, pair + 2, table[i], 16).ptr == pair + 2;
    }
    if (!isValid) Log::Error(std::string("build setting is no key table : ") + name);
    return table;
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
    // The cast to an index ties the order of the names to eIP_TYPE: test 0, live 1, review 2.
    return Text({"patchAddresses", country == eLANGUAGE::hongkong ? "hongkong" : "others",
                 names[static_cast<int>(ip)]});
}

const std::string& BuildSettings::GameAddress() {
    return Text({"gameAddress"});
}

std::array<uint8_t, 256> BuildSettings::ChatSendKeys() {
    return KeyTable("chatSendKeys");
}

std::array<uint8_t, 256> BuildSettings::ChatRecvKeys() {
    return KeyTable("chatRecvKeys");
}
