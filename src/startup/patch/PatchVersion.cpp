/*
 * Turns manifests into encrypted text and back, and finds or replaces their entries by name.
 * Encode and Decode take the same key from Define, so a text can be read only where that key
 * matches. The Fields methods name the JSON members for both directions. Lookups go through Named,
 * which keeps letter case from mattering.
 */
#include "startup/patch/PatchVersion.h"

#include "core/Util.h"
#include "core/rules/Define.h"
#include "engine/app/App.h"
#include "engine/core/Log.h"
#include "engine/data/JsonArchive.h"
#include "engine/res/Resources.h"

namespace {
// Folds the wanted name once and keeps its own copy. Null entries never match.
auto Named(const std::string& name) {
    return [folded = Resources::Fold(name)](const std::shared_ptr<PatchFile>& file) {
        return file && Resources::Fold(file->fileName) == folded;
    };
}
}  // namespace

void PatchFile::Fields(Archive& a) {
    a("fileName", fileName)("fileSize", fileSize)("hash", hash)("nameList", nameList);
}

// These names are the file format: changing one would make existing manifests unreadable or lose
// the value. Decode also uses "fileList" by name.
void PatchVersion::Fields(Archive& a) {
    a("create", create)("cVersion", cVersion)("ip", ip)("ipType", ipType)("language", language);
    a("fileList", fileList);
}

PatchVersion::PatchVersion(std::string createLabel, std::string address, eIP_TYPE type, eLANGUAGE region)
    : create(std::move(createLabel)),
      cVersion(App::Version()),
      ip(std::move(address)),
      ipType(type),
      language(region) {}

// Only the copy's list is cleared; the original keeps its entries.
PatchVersion PatchVersion::WithoutFiles() const {
    PatchVersion header = *this;
    header.fileList.clear();
    return header;
}

// A failed encryption gives an empty text.
std::string PatchVersion::Encode() const {
    return Util::Encrypt(ToJson(*this), Define::GetPatchCry()).value_or("");
}

std::optional<PatchVersion> PatchVersion::Decode(std::string_view text) {
    // A UTF-8 byte order mark is three bytes long and not part of the encrypted text.
    if (text.starts_with("\xEF\xBB\xBF")) text.remove_prefix(3);
    std::optional<std::string> json = Util::Decrypt(text, Define::GetPatchCry());
    if (!json) {
        Log::Warning("the manifest is sealed with another key, or is none");
        return std::nullopt;
    }
    if (std::optional<Json> root = Json::Parse(*json); root && root->IsObject()) {
        Json::Array files = (*root)["fileList"].Items();
        std::erase_if(files, std::mem_fn(&Json::IsNull));  // the reader would refuse the whole list
        (*root)["fileList"] = std::move(files);
        if (PatchVersion version; JsonReader(*root).Root(version)) return version;
    }
    Log::Error("null == PatchVersion");
    return std::nullopt;
}

// The list owns the entry, so the pointer may dangle once SetFile has replaced it.
const PatchFile* PatchVersion::GetFile(const std::string& name) const {
    auto found = std::ranges::find_if(fileList, Named(name));
    return found == fileList.end() ? nullptr : found->get();
}

// The record is shared, not copied: after a download both manifests can hold the same object. A
// replaced entry keeps its place in the order.
void PatchVersion::SetFile(std::shared_ptr<PatchFile> file) {
    if (!file) return;
    auto found = std::ranges::find_if(fileList, Named(file->fileName));
    if (found == fileList.end())
        fileList.push_back(std::move(file));
    else
        *found = std::move(file);
}

bool PatchVersion::IsSameFile(const PatchFile* file) const {
    // A null file or an unknown name leaves nothing to compare and counts as the same.
    const PatchFile* own = file ? GetFile(file->fileName) : nullptr;
    return !own || own->hash == file->hash;
}
