// The assets that the code names. ContentTest follows those that the content names.
#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <map>

#include "engine/app/App.h"
#include "engine/app/Installation.h"
#include "engine/res/Resources.h"

namespace {
namespace fs = std::filesystem;

/// The top folders of the assets, and which files a path in each may mean.
const std::map<std::string, std::vector<std::string>> kFolders = {
    {"creature", {".json"}}, {"fx", {".json"}},   {"icon", {".png"}},   {"qo", {".json", ".png"}},
    {"scene", {".json"}},    {"sound", {".ogg"}}, {"thing", {".json"}}, {"ui", {".json", ".png"}}};

/// Returns the string literals of a line of code, without those in its comment.
std::vector<std::string> Literals(const std::string& line) {
    std::vector<std::string> literals;
    if (line.starts_with("#include")) return literals;
    for (size_t i = 0; i < line.size() && line.compare(i, 2, "//") != 0; ++i) {
        const char quote = line[i];
        if (quote != '"' && quote != '\'') continue;
        const size_t start = ++i;
        for (; i < line.size() && line[i] != quote; ++i) i += line[i] == '\\';
        if (quote == '"') literals.push_back(line.substr(start, i - start));
    }
    return literals;
}

/// A path that the code completes ends in '/' or '_', or has a placeholder. Some asset must begin like it.
bool Exists(const std::string& path, const std::string& folder) {
    const std::string start = path.substr(0, path.find('{'));
    const bool isWhole = start == path && !path.ends_with('/') && !path.ends_with('_');
    return std::ranges::any_of(kFolders.at(folder), [&](const std::string& ending) {
        const auto has = [&](const char* language) { return Resources::Exists(path + language, ending); };
        if (isWhole) return has("") || (has("_kr") && has("_hr"));  // a lettered picture has two languages
        return std::ranges::any_of(Resources::List(folder, ending), [&](const std::string& asset) {
            return Resources::Fold(asset).starts_with(start);
        });
    });
}

TEST(AssetPathTest, EveryAssetThatTheCodeNamesExists) {
    const App app(AppOptions{});
    // The build folder has a link to the project's assets, and the source stands beside them.
    const fs::path source = fs::canonical(Installation::AssetFolders().front()).parent_path() / "src";
    int checked = 0;
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(source)) {
        if (entry.path().extension() != ".cpp" && entry.path().extension() != ".h") continue;
        std::ifstream file(entry.path());
        int number = 1;
        for (std::string line; std::getline(file, line); ++number) {
            for (const std::string& literal : Literals(line)) {
                const std::string path = Resources::Fold(literal), folder = path.substr(0, path.find('/'));
                if (folder == path || !kFolders.contains(folder)) continue;
                ++checked;
                EXPECT_TRUE(Exists(path, folder))
                    << entry.path().string() << ":" << number << ": " << literal;
            }
        }
    }
    EXPECT_GT(checked, 100) << "the source was not found";
}
}  // namespace
