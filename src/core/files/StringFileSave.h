#pragma once
#include <optional>
#include <string>

/// Keeps small texts on the device, each as a plain file.
class StringFileSave {
public:
    virtual ~StringFileSave() = default;
    virtual std::string GetPath(const std::string& name);
    /// Replaces the file's text and returns whether that succeeded. Writes nothing if `data` is nullopt.
    virtual bool Save(const std::string& path, const std::optional<std::string>& data);
    virtual std::optional<std::string> Load(const std::string& path);
    /// Returns the text of an asset.
    virtual std::optional<std::string> LoadRes(const std::string& path);
};
