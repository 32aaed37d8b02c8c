/*
 * Keeps downloaded bundles as files in one flat folder and finds them by manifest entry. The
 * methods take their paths from FileOf, so they agree on which file belongs to an entry. A new
 * hash gives a new file name, so outdated content is simply not found until KeepOnly removes it.
 */
#include "startup/patch/BundleCache.h"

#include <filesystem>
#include <set>

#include "engine/app/App.h"
#include "engine/core/Log.h"
#include "engine/data/Cipher.h"
#include "engine/data/Files.h"
#include "engine/data/Format.h"
#include "engine/res/Bundle.h"
#include "engine/res/Resources.h"
#include "startup/patch/PatchVersion.h"

namespace fs = std::filesystem;

namespace {
constexpr size_t kDigestBytes = 16;

std::string Folder() {
    return App::PersistentFolder() + "/bundles/";
}
}  // namespace

// The line break keeps name and hash apart: without it "ab" with "c" and "a" with "bc" would share
// a file. The first 16 digest bytes become 32 hex digits; byte 167, for example, gives 10 and 7,
// thus "a7".
std::string BundleCache::FileOf(const PatchFile& entry) {
    std::string digest = Cipher::Sha256(Resources::Fold(entry.fileName) + '\n' + entry.hash);
    std::string file = Folder();
    for (unsigned char byte : digest.substr(0, kDigestBytes))
        for (int half : {byte / 16, byte % 16}) file += "0123456789abcdef"[half];
    return file;
}

// Looks only for the file, so a broken one counts as present until Load has tried it.
bool BundleCache::Has(const PatchFile& entry) {
    return Files::Exists(FileOf(entry));
}

std::shared_ptr<Bundle> BundleCache::Load(const PatchFile& entry) {
    std::string file = FileOf(entry);
    std::optional<std::string> bytes = Files::Read(file);
    if (!bytes) return nullptr;
    std::shared_ptr<Bundle> bundle = Bundle::Read(std::move(*bytes));
    if (bundle) return bundle;
    Log::Error(entry.fileName + " : a broken bundle");
    std::error_code ignored;
    // Once it is gone, Has returns false and the bundle can be fetched again.
    fs::remove(file, ignored);
    return nullptr;
}

void BundleCache::DropMisfits(const PatchVersion& version) {
    std::error_code error, ignored;
    for (const auto& entry : version.fileList) {
        const std::string file = FileOf(*entry);
        const auto size = static_cast<int64_t>(fs::file_size(file, error));
        // A file that isn't there sets the error and is skipped. A size of zero or less in the
        // manifest tells nothing to compare with.
        if (error || entry->fileSize <= 0 || size == entry->fileSize) continue;
        Log::Warning(Format("{0} has {1} bytes instead of {2}", entry->fileName, size, entry->fileSize));
        fs::remove(file, ignored);
    }
}

void BundleCache::KeepOnly(const PatchVersion& version) {
    std::set<fs::path> kept;
    for (const auto& entry : version.fileList) kept.insert(FileOf(*entry));
    std::error_code error, ignored;
    // A missing folder sets the error at once, so the loop doesn't run.
    for (fs::directory_iterator it(Folder(), error), end; !error && it != end; it.increment(error))
        if (!kept.contains(it->path())) fs::remove(it->path(), ignored);
}
