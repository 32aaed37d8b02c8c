#pragma once
#include <optional>

#include "base/Region.h"
#include "engine/data/Archive.h"

/// A bundle of content on the patch server.
struct PatchFile : Record {
    PatchFile() = default;
    PatchFile(std::string name, int32_t size, std::string hashText)
        : fileName(std::move(name)), fileSize(size), hash(std::move(hashText)) {}
    void SetData(const PatchFile& other) { *this = other; }

    std::string fileName;               ///< under the patch address; letter case doesn't count
    int32_t fileSize = 0;               ///< in bytes
    std::string hash;                   ///< changes with the content
    std::vector<std::string> nameList;  ///< the resource paths of its assets

    void Fields(Archive& a) override;
};

/// A version manifest: the patch server's, or the record of what this device has installed.
struct PatchVersion : Record {
    PatchVersion() = default;
    /// A manifest for this version of the application.
    PatchVersion(std::string createLabel, std::string address, eIP_TYPE type, eLANGUAGE region);
    /// The same header with an empty file list.
    PatchVersion WithoutFiles() const;

    /// The text of "version.bytes": the JSON, encrypted, as Base64.
    std::string Encode() const;
    /// Returns nothing when the text is no manifest.
    static std::optional<PatchVersion> Decode(std::string_view text);

    const PatchFile* GetFile(const std::string& name) const;
    /// Replaces the entry of the same name, or appends it.
    void SetFile(std::shared_ptr<PatchFile> file);
    /// Returns false only when the entry of that name has another hash.
    bool IsSameFile(const PatchFile* file) const;

    std::string create;    ///< a label of when it was made
    std::string cVersion;  ///< the client version that it was made for
    std::string ip;        ///< where the first request goes
    eIP_TYPE ipType = eIP_TYPE::test;
    eLANGUAGE language = eLANGUAGE::korea;
    std::vector<std::shared_ptr<PatchFile>> fileList;  ///< in download order; a file may hold null entries

    void Fields(Archive& a) override;
};
