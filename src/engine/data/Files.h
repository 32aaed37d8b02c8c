#pragma once
#include <optional>
#include <string>
#include <string_view>

/// Reads and writes whole files.
class Files {
public:
    static bool Exists(const std::string& path);
    /// Returns nullopt and sets `error` if the file cannot be read.
    static std::optional<std::string> Read(const std::string& path, std::string* error = nullptr);
    /// Replaces the file atomically: after a crash it holds either the old bytes or the new ones.
    static bool Write(const std::string& path, std::string_view bytes, std::string* error = nullptr);
};
