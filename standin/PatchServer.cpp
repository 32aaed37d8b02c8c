/*
 * Answers two paths: an encrypted manifest, and the bundle of table files that it lists. Whichever
 * is asked for first makes the bundle, which is then kept, so the size and hash in the manifest
 * match the bytes served.
 */
#include "standin/PatchServer.h"

#include <map>

#include "base/BuildSettings.h"
#include "engine/data/Cipher.h"
#include "engine/data/Files.h"
#include "engine/data/JsonArchive.h"
#include "engine/res/Bundle.h"
#include "engine/res/Resources.h"

namespace standin {
namespace {
const std::string kFolder = "/and/", kManifestName = "version.bytes", kBundleName = "tables.bundle";

// Reading the bytes as uint8_t keeps the shift from giving a negative index: 0xAF becomes "af".
std::string Hex(const std::string& bytes) {
    std::string text;
    for (uint8_t byte : bytes) text += {"0123456789abcdef"[byte >> 4], "0123456789abcdef"[byte & 15]};
    return text;
}
}  // namespace

// The entry is built from the finished bundle, since it carries its size and hash. A table that
// cannot be read goes in as an empty file.
void PatchServer::MakeBundle() {
    const std::vector<std::string> names = Resources::List("Table", ".bytes");
    std::map<std::string, std::string> files;
    for (const std::string& name : names)
        files[name + ".bytes"] = Files::Read(Resources::FileOf(name, ".bytes")).value_or("");
    m_bundle = Bundle::Write(files);
    m_entry = R"({"fileName":")" + kBundleName + R"(","fileSize":)" + std::to_string(m_bundle.size()) +
              R"(,"hash":")" + Hex(Cipher::Sha256(m_bundle)) + R"(","nameList":)" + ToJson(names) + "}";
}

std::optional<std::string> PatchServer::Get(const std::string& path, const std::string& address) {
    if (path != kFolder + kManifestName && path != kFolder + kBundleName) return std::nullopt;
    if (m_bundle.empty()) MakeBundle();
    if (path.ends_with(kBundleName)) return m_bundle;
    // The server type is "test", and the language that of the game's first option.
    const std::string manifest = R"({"create":"stand-in","cVersion":"","ip":")" + address +
                                 R"(","ipType":0,"language":0,"fileList":[)" + m_entry + "]}";
    return Cipher::ToBase64(Cipher::DesEncrypt(manifest, BuildSettings::ManifestKey()).value_or(""));
}

}  // namespace standin
