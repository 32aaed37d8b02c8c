#pragma once
#include "core/files/StringFileSave.h"

/// Stores small texts on the device, encrypted and protected against tampering.
class StringEasyFileSave : public StringFileSave {
public:
    bool Save(const std::string& path, const std::optional<std::string>& data) override;
    /// Returns nullopt, without logging, if the file does not exist.
    std::optional<std::string> Load(const std::string& path) override;
};
