#pragma once
#include <memory>
#include <optional>
#include <set>
#include <string>

class Bundle;
struct PatchFile;

/// A loaded bundle with the entry of the manifest that it was loaded for.
class BundleGroup {
public:
    BundleGroup(std::shared_ptr<Bundle> loaded, std::shared_ptr<const PatchFile> entry);

    /// Returns whether the manifest lists that resource path for it; letter case doesn't count.
    bool IsHaveName(const std::string& name) const;
    /// The bytes of an asset with one of the endings. Returns nothing when the bundle lacks it, and logs when
    /// nothing else stands there either.
    std::optional<std::string> Load(const std::string& path, std::string_view endings) const;

    std::shared_ptr<Bundle> bundle;
    std::shared_ptr<const PatchFile> file;

private:
    std::set<std::string> m_nameList;  ///< in lower case
};
