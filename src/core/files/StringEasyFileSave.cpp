/*
 * Seals text with Cipher under the build's device password before writing it, and opens it again
 * after reading. Save and Load must pass the same password and tag, or existing files can no
 * longer be opened.
 */
#include "core/files/StringEasyFileSave.h"

#include "base/BuildSettings.h"
#include "engine/core/Log.h"
#include "engine/data/Cipher.h"
#include "engine/data/Files.h"

namespace {
constexpr const char* kTag = "data";
}

bool StringEasyFileSave::Save(const std::string& path, const std::optional<std::string>& data) {
    if (!data) {
        Log::Error("null == object : " + path);
        return false;
    }
    std::string error;
    if (Files::Write(path, Cipher::Seal(*data, BuildSettings::DeviceFilePassword(), kTag), &error))
        return true;
    Log::Error(path + "[ save failed : " + error);
    return false;
}

std::optional<std::string> StringEasyFileSave::Load(const std::string& path) {
    if (!Files::Exists(path)) return std::nullopt;
    std::string error;
    std::optional<std::string> text = Files::Read(path, &error);
    if (text) {
        text = Cipher::Open(*text, BuildSettings::DeviceFilePassword(), kTag);
        // Set before the result is checked; it is logged only if Open gave nothing.
        error = "damaged, or written by another build";
    }
    if (!text) Log::Error("[ load failed : " + error + " : " + path);
    return text;
}
