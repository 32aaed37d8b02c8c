/*
 * Moves table content between memory and assets or files. The caller's visitor gets a reader or a
 * writer as an Archive, so one description of the fields serves both directions. LoadRes and Load
 * differ in where the bytes come from and then share Read, which logs a failure with its path.
 */
#include "tables/base/ClassFileSave.h"

#include <filesystem>
#include <fstream>

#include "engine/core/Log.h"
#include "engine/data/Files.h"
#include "engine/data/NrbfReader.h"
#include "engine/data/NrbfWriter.h"
#include "engine/res/Resources.h"

namespace {
bool Read(const std::string& bytes, const std::string& path, const std::function<bool(Archive&)>& visit) {
    NrbfReader reader(bytes);
    if (visit(reader)) return true;
    Log::Error("TableBase:Load() : " + path + " : " + reader.Error());
    return false;
}
}  // namespace

bool ClassFileSave::LoadRes(const std::string& path, const Visit& visit) const {
    auto asset = Resources::Load<FileAsset>(path);
    Resources::Forget(path);  // the records are all that is needed from now on
    if (asset) return Read(asset->bytes, path, visit);
    Log::Error("Load failed : " + path);
    return false;
}

bool ClassFileSave::Load(const std::string& file, const Visit& visit) const {
    // A file that exists but can't be read goes to the reader as empty bytes.
    if (Files::Exists(file)) return Read(Files::Read(file).value_or(""), file, visit);
    Log::Warning("LoadClass() [file no exists] path : " + file);
    return false;
}

bool ClassFileSave::Save(const std::string& file, const Visit& visit) const {
    NrbfWriter writer;
    // Nothing on disk is touched before this has succeeded, so a failed visit leaves the old file
    // whole.
    if (!visit(writer)) return false;
    std::error_code error;
    // The error needs no check of its own: without the folder the stream can't open, and the
    // result below is false.
    std::filesystem::create_directories(std::filesystem::path(file).parent_path(), error);
    std::ofstream out(file, std::ios::binary | std::ios::trunc);
    out << writer.Bytes();
    return out.flush().good();
}

std::string ClassFileSave::GetResPath(const std::string& path) const {
    if (m_resPathAction) return m_resPathAction(path);
    Log::Error("error : " + path);
    return path;
}
