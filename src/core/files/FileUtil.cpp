/*
 * Moves whole files between storage and strings for the record templates in the header. Text goes
 * out through SaveText and SaveJson and comes back through LoadJson and LoadText, with encryption
 * as an optional step in between. Binary records use SaveBytes and LoadBytes, or LoadResBytes for
 * assets. Failures come back as false or nullopt.
 */
#include "core/files/FileUtil.h"

#include "base/ResUtil.h"
#include "core/Util.h"
#include "engine/app/App.h"
#include "engine/data/Files.h"

std::string FileUtil::GetResPath(const std::string& filename, const std::string& ext) {
    return dataFolder + "/Resources/" + filename + "." + ext;
}

std::string FileUtil::GetFilePath(const std::string& filename, const std::string& ext) {
    return App::PersistentFolder() + "/" + filename + "." + ext;
}

// The data must be a single line: a newline is added on writing, and LoadJson keeps only what
// stands before the first line break.
bool FileUtil::SaveJson(const std::string& path, const std::string& data) {
    std::string error;
    if (Files::Write(path, data + "\n", &error)) return true;
    Log::Error("SaveJson() path : " + path + " exception : " + error);
    return false;
}

std::optional<std::string> FileUtil::LoadJson(const std::string& path) {
    if (!Files::Exists(path)) {
        Log::Warning("LoadJson() [file no exists] path : " + path);
        return std::nullopt;
    }
    std::string error;
    std::optional<std::string> text = Files::Read(path, &error);
    // Without a line break the search gives npos, and erase throws for a position past the end, so
    // it is capped at the size. A file holding "{}" and a line end is cut at 2.
    if (text)
        text->erase(std::min(text->size(), text->find_first_of("\r\n")));
    else
        LogLoad(path, error);
    return text;
}

bool FileUtil::SaveText(const std::string& path, std::string text, const std::optional<std::string>& key) {
    if (!key) return SaveJson(path, text);
    // If encryption fails, nothing is written and an existing file keeps its text.
    if (auto closed = Util::Encrypt(text, *key)) return SaveJson(path, *closed);
    Log::Error("SaveJson() path : " + path + " exception : the key must have 8 characters");
    return false;
}

std::optional<std::string> FileUtil::LoadText(const std::string& path,
                                              const std::optional<std::string>& key) {
    std::optional<std::string> text = LoadJson(path);
    if (!text || !key) return text;
    text = Util::Decrypt(*text, *key);
    if (!text) LogLoad(path, "not under this key");
    return text;
}

bool FileUtil::SaveBytes(const std::string& path, const std::string& bytes, std::string* error) {
    return Files::Write(path, bytes, error);
}

std::optional<std::string> FileUtil::LoadBytes(const std::string& path, std::string* error) {
    // A missing file only causes a warning here; `error` keeps its earlier value.
    if (Files::Exists(path)) return Files::Read(path, error);
    Log::Warning("LoadClass() [file no exists] path : " + path);
    return std::nullopt;
}

std::optional<std::string> FileUtil::LoadResBytes(const std::string& path) {
    auto asset = ResUtil::Load<FileAsset>(path);
    return asset ? std::optional(asset->bytes) : std::nullopt;
}

void FileUtil::LogLoad(const std::string& path, const std::string& error) {
    Log::Error("LoadClass() path : " + path + " exception : " + error);
}
