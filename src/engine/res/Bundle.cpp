/*
 * Packs assets into one byte string and opens such a string again, refusing it unless the hash in
 * its head matches. Write puts down path and bytes of each file by turns, each after its size, and
 * Close sets the head before them. Read undoes this and keeps views into the one buffer that the
 * bundle owns, so bytes are copied only when Find returns them.
 */
#include "engine/res/Bundle.h"

#include <cstdint>
#include <cstring>
#include <sstream>

#include "engine/data/Cipher.h"
#include "engine/res/Resources.h"

namespace {
constexpr std::string_view kMagic = "BNDL";
constexpr size_t kHead = 4 + 32;

/// Takes a size and as many bytes off the content.
bool Take(std::string_view& content, std::string_view& part) {
    uint32_t size = 0;
    if (content.size() < sizeof size) return false;
    std::memcpy(&size, content.data(), sizeof size);
    content.remove_prefix(sizeof size);
    if (content.size() < size) return false;
    part = content.substr(0, size);
    content.remove_prefix(size);
    return true;
}

void Put(std::string& content, std::string_view part) {
    auto size = static_cast<uint32_t>(part.size());
    // The size takes four bytes in the machine's own order, so path "a" with bytes "hi" becomes 4
    // + 1 + 4 + 2 = 11 bytes.
    content.append(reinterpret_cast<const char*>(&size), sizeof size).append(part);
}
}  // namespace

std::string Bundle::Close(std::string_view content) {
    return std::string(kMagic) + Cipher::Sha256(content) + std::string(content);
}

std::string Bundle::Write(const std::map<std::string, std::string>& files) {
    std::string content;
    for (const auto& [path, bytes] : files) {
        Put(content, path);
        Put(content, bytes);
    }
    return Close(content);
}

std::shared_ptr<Bundle> Bundle::Read(std::string bytes) {
    auto bundle = std::make_shared<Bundle>();
    bundle->m_bytes = std::move(bytes);
    std::string_view all = bundle->m_bytes;
    // substr throws for a start past the end, so a short input is cut at its own size and fails
    // the check below.
    std::string_view content = all.substr(std::min(all.size(), kHead));
    bool ok = all.starts_with(kMagic) && all.size() >= kHead &&
              all.substr(kMagic.size(), 32) == Cipher::Sha256(content);
    std::string_view path, file;
    while (ok && !content.empty()) {
        ok = Take(content, path) && Take(content, file);
        // Of two paths that fold to the same key, the first stays.
        if (ok) bundle->m_files.emplace(Resources::Fold(path), file);
    }
    return ok ? bundle : nullptr;
}

std::optional<std::string> Bundle::Find(std::string_view path, std::string_view endings) const {
    std::string folded = Resources::Fold(path);
    std::istringstream each{std::string(endings)};
    for (std::string ending; each >> ending;)
        if (auto found = m_files.find(folded + ending); found != m_files.end())
            return std::string(found->second);
    return std::nullopt;
}

bool Bundle::Has(std::string_view path) const {
    // The dot keeps "ui/help" from matching "ui/helper.png". Keys are sorted, so lower_bound lands
    // on a key with this start if there is one.
    const std::string start = Resources::Fold(path) + '.';
    const auto found = m_files.lower_bound(start);
    return found != m_files.end() && found->first.starts_with(start);
}
