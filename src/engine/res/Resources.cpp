/*
 * Keeps an index of the files on disk and a cache of the assets made from them, both in one State
 * that lives from Begin to End. Load folds the path and looks in the cache, then asks the bundle
 * source, then the index, and hands the bytes to the asset class's own reader. Apart from Fold and
 * End, the public methods need the State, so Begin comes first. ForgetUnused counts the scenes and
 * drops assets that have been neither held nor loaded for some of them.
 */
#include "engine/res/Resources.h"

#include <algorithm>
#include <filesystem>
#include <map>
#include <sstream>

#include "engine/core/Log.h"
#include "engine/data/Files.h"

namespace fs = std::filesystem;

namespace {
struct State {
    struct File {
        std::string path;  ///< below its folder, as written on disk
        std::string file;
    };
    using Key = std::pair<std::string, std::type_index>;  ///< the folded path, and what it is read as
    struct Cached {
        std::shared_ptr<Asset> asset;
        int lastUsed;  ///< in which scene
    };
    std::map<std::string, File> files;  ///< by folded path with ending
    std::map<Key, Cached> cache;
    int scene = 0;
    Resources::Source bundles;
};
/// An unused asset outlasts so many scene changes, so the lobby's are still loaded after a battle.
constexpr int kUnusedScenes = 2;
std::unique_ptr<State> g_state;

std::string FindFile(const std::string& folded, std::string_view endings) {
    std::istringstream each{std::string(endings)};
    for (std::string ending; each >> ending;)
        if (auto found = g_state->files.find(folded + ending); found != g_state->files.end())
            return found->second.file;
    return "";
}
}  // namespace

std::shared_ptr<FileAsset> FileAsset::Load(std::string bytes, const std::string&) {
    auto asset = std::make_shared<FileAsset>();
    asset->bytes = std::move(bytes);
    return asset;
}

void Resources::Begin(const std::vector<std::string>& folders) {
    g_state = std::make_unique<State>();
    for (const std::string& folder : folders) {
        std::error_code error;
        for (fs::recursive_directory_iterator it(folder, error), end; it != end && !error;
             it.increment(error)) {
            if (!it->is_regular_file()) continue;
            // Cuts off the folder and its slash: from "data/UI/A.json", both "data" (4 + 1) and
            // "data/" (5 + 0) leave "UI/A.json".
            std::string path = it->path().native().substr(folder.size() + !folder.ends_with('/'));
            // A file of a later folder replaces one of an earlier folder that folds to the same
            // key.
            g_state->files[Fold(path)] = {path, it->path().string()};
        }
    }
}

void Resources::End() {
    g_state.reset();
}

void Resources::SetBundles(Source source) {
    g_state->bundles = std::move(source);
    // Cached assets may come from the old source, so the next Load has to read them again; whoever
    // holds one keeps it.
    g_state->cache.clear();
}

std::string Resources::Fold(std::string_view path) {
    std::string folded(path);
    // Only ASCII letters change, each in place, so the folded path is as long as the given one.
    for (char& c : folded)
        if (c >= 'A' && c <= 'Z') c += 'a' - 'A';
    return folded;
}

std::optional<std::string> Resources::ReadBuiltIn(const std::string& folded, std::string_view endings) {
    std::string file = FindFile(folded, endings);
    return file.empty() ? std::nullopt : Files::Read(file);
}

std::shared_ptr<Asset> Resources::Load(std::string_view path, std::type_index type, const char* endings,
                                       Reader reader) {
    const State::Key key{Fold(path), type};
    const std::string& folded = key.first;
    if (auto found = g_state->cache.find(key); found != g_state->cache.end()) {
        found->second.lastUsed = g_state->scene;
        return found->second.asset;
    }
    std::shared_ptr<Asset> asset;
    if (auto bytes = g_state->bundles ? g_state->bundles(folded, endings) : std::nullopt) {
        asset = reader(std::move(*bytes), std::string(path));
        if (!asset) Log::Error("error : " + std::string(path));
    }
    // Also reached when the bundle's asset was broken, so that the built-in one steps in.
    if (!asset)
        if (auto bytes = ReadBuiltIn(folded, endings)) asset = reader(std::move(*bytes), std::string(path));
    // Stored only when the reader is done. A failure is not cached, so the next Load tries again.
    if (asset) g_state->cache[key] = {asset, g_state->scene};
    return asset;
}

bool Resources::Exists(std::string_view path, std::string_view endings) {
    std::string folded = Fold(path);
    return !FindFile(folded, endings).empty() || (g_state->bundles && g_state->bundles(folded, endings));
}

std::vector<std::string> Resources::List(std::string_view folder, std::string_view ending) {
    std::vector<std::string> paths;
    std::string start = Fold(folder) + "/";
    // Keys are sorted, so all with this start stand together. The ending is compared with folded
    // keys and must be in lower case.
    for (auto it = g_state->files.lower_bound(start);
         it != g_state->files.end() && it->first.starts_with(start); ++it) {
        if (!it->first.ends_with(ending)) continue;
        const std::string& path = it->second.path;
        paths.push_back(path.substr(0, path.size() - ending.size()));
    }
    return paths;
}

std::string Resources::FileOf(std::string_view path, std::string_view endings) {
    return FindFile(Fold(path), endings);
}

void Resources::Forget(std::string_view path) {
    std::string folded = Fold(path);
    std::erase_if(g_state->cache, [&](const auto& entry) { return entry.first.first == folded; });
}

void Resources::ForgetUnused() {
    int now = ++g_state->scene;
    // More than one owner means that somebody besides the cache holds the asset.
    for (auto& [key, cached] : g_state->cache)
        if (cached.asset.use_count() > 1) cached.lastUsed = now;
    // An asset last used in scene 5 stays at 6 and 7 and goes at 8, where 8 - 5 = 3 exceeds 2.
    std::erase_if(g_state->cache,
                  [now](const auto& entry) { return now - entry.second.lastUsed > kUnusedScenes; });
}
