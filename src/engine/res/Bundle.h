#pragma once
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

/// A downloaded archive of assets: their paths with extension, like "UI/Dlg/UIHelpDlg.json", their bytes, and
/// a hash of it all.
class Bundle {
public:
    /// Returns null if the bytes are not a complete bundle.
    static std::shared_ptr<Bundle> Read(std::string bytes);
    static std::string Write(const std::map<std::string, std::string>& files);

    /// Returns the asset at a path without ending, as Resources::SetBundles asks for it; letter case doesn't
    /// count.
    std::optional<std::string> Find(std::string_view path, std::string_view endings) const;
    /// Returns whether anything stands at the path, whatever its ending.
    bool Has(std::string_view path) const;

    static std::string Close(std::string_view content);  ///< puts the head with the hash before the content

private:
    std::string m_bytes;
    std::map<std::string, std::string_view> m_files;  ///< by folded path
};
