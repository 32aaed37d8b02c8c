#pragma once
#include <functional>
#include <string>

#include "engine/data/Archive.h"

/// Reads and writes the tables' assets. A broken asset causes one log line.
class ClassFileSave {
public:
    /// Fills `root` (a list of records, a text, or a list of texts) from an asset; false when it can't.
    template <class T>
    bool LoadRes(const std::string& path, T& root) const {
        return LoadRes(path, [&](Archive& a) { return a.Root(root); });
    }
    /// Like LoadRes, but reads a file.
    template <class T>
    bool Load(const std::string& file, T& root) const {
        return Load(file, [&](Archive& a) { return a.Root(root); });
    }
    template <class T>
    bool Save(const std::string& file, T& root) const {
        return Save(file, [&](Archive& a) { return a.Root(root); });
    }

    /// Sets where the importer writes an asset. The game itself never writes one.
    void SetResPath(std::function<std::string(const std::string&)> action) {
        m_resPathAction = std::move(action);
    }
    std::string GetResPath(const std::string& path) const;

private:
    using Visit = std::function<bool(Archive&)>;
    bool LoadRes(const std::string& path, const Visit& visit) const;
    bool Load(const std::string& file, const Visit& visit) const;
    bool Save(const std::string& file, const Visit& visit) const;

    std::function<std::string(const std::string&)> m_resPathAction;
};
