/*
 * Stores text unchanged in single files named with a "bytes" extension and also reads text from
 * assets; the methods are virtual, so a subclass can change the stored form.
 */
#include "core/files/StringFileSave.h"

#include "base/ResUtil.h"
#include "core/files/FileUtil.h"
#include "engine/data/Files.h"

std::string StringFileSave::GetPath(const std::string& name) {
    return FileUtil::GetFilePath(name, "bytes");
}

bool StringFileSave::Save(const std::string& path, const std::optional<std::string>& data) {
    // The && below skips the write for nullopt, while an empty string is still written.
    if (!data) Log::Error("null == object : " + path);
    return data && Files::Write(path, *data);
}

std::optional<std::string> StringFileSave::Load(const std::string& path) {
    if (!Files::Exists(path)) {
        Log::Warning("LoadClass() [file no exists] path : " + path);
        return std::nullopt;
    }
    return Files::Read(path);
}

std::optional<std::string> StringFileSave::LoadRes(const std::string& path) {
    if (auto asset = ResUtil::Load<FileAsset>(path)) return asset->bytes;
    Log::Error("Load failed : " + path);
    return std::nullopt;
}
