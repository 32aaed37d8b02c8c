#pragma once
#include "core/files/StringFileSave.h"

/// Keeps small texts on the device so that only this game reads them, and only as it wrote them.
class StringEasyFileSave : public StringFileSave {
public:
    bool Save(const std::string& path, const std::optional<std::string>& data) override;
    /// Nothing, without a word, when there is no file yet.
    std::optional<std::string> Load(const std::string& path) override;
};
