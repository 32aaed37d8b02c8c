#pragma once
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <typeindex>
#include <vector>

/// Something loaded from a file: a picture, a sound, a template. Shared and never changed.
class Asset {
public:
    virtual ~Asset() = default;
};

/// The raw bytes of a file: table assets and texts.
class FileAsset : public Asset {
public:
    static constexpr const char* kEndings = ".bytes .txt .json";
    static std::shared_ptr<FileAsset> Load(std::string bytes, const std::string& path);
    std::string bytes;
};

/// Finds assets by paths like "UI/Dlg/UIHelpDlg", without ending and without regard to letter case.
/// What downloaded bundles hold replaces what was built in.
///
/// An asset class T has `static constexpr const char* kEndings` (the file endings it reads, in order) and
/// `static std::shared_ptr<T> Load(std::string bytes, const std::string& path)`, which gives null and logs
/// one line for a broken file.
class Resources {
public:
    /// Gives the bytes of `path` (folded, without ending) for one of the endings, or nothing.
    using Source =
        std::function<std::optional<std::string>(const std::string& path, std::string_view endings)>;

    static void Begin(const std::vector<std::string>& folders);
    static void End();
    /// Sets the source that is searched before the built-in files, and clears the asset cache.
    static void SetBundles(Source source);

    /// Returns null, without logging, if the asset does not exist.
    template <class T>
    static std::shared_ptr<T> Load(std::string_view path) {
        return std::static_pointer_cast<T>(
            Load(path, typeid(T), T::kEndings, [](std::string bytes, const std::string& p) {
                return std::static_pointer_cast<Asset>(T::Load(std::move(bytes), p));
            }));
    }
    static bool Exists(std::string_view path, std::string_view endings);
    /// Returns every built-in path below a folder, as written on disk, sorted.
    static std::vector<std::string> List(std::string_view folder, std::string_view ending);
    /// Returns the file on disk behind a built-in path, or empty; for watching a file that is being edited.
    static std::string FileOf(std::string_view path, std::string_view endings);
    static void Forget(std::string_view path);  ///< the next Load reads it again
    /// Frees cached assets that nobody holds. Every scene change calls it.
    static void ForgetUnused();

    /// Normalises a path, so that all spellings give the same key.
    static std::string Fold(std::string_view path);

private:
    using Reader = std::shared_ptr<Asset> (*)(std::string, const std::string&);
    static std::shared_ptr<Asset> Load(std::string_view path, std::type_index type, const char* endings,
                                       Reader reader);
    static std::optional<std::string> ReadBuiltIn(const std::string& folded, std::string_view endings);
};
