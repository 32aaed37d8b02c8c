#pragma once
#include <optional>
#include <string>
#include <string_view>

/// Whole files on the device.
class Files {
public:
    static bool Exists(const std::string& path);
    /// Nothing when it can't be read; `error` then tells why.
    static std::optional<std::string> Read(const std::string& path, std::string* error = nullptr);
    /// Replaces the file in one step: whatever happens meanwhile, it holds the old bytes or the new ones.
    static bool Write(const std::string& path, std::string_view bytes, std::string* error = nullptr);
};
