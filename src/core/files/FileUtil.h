#pragma once
#include <memory>
#include <optional>
#include <string>

#include "engine/data/JsonArchive.h"
#include "engine/data/NrbfReader.h"
#include "engine/data/NrbfWriter.h"

/// Reads and writes files that hold one record: as a line of JSON, optionally encrypted with Util's cipher,
/// or as MS-NRBF.
class FileUtil {
public:
    /// Returns the path of a file in the project's resources, for the content tools.
    static std::string GetResPath(const std::string& filename, const std::string& ext);
    static std::string GetFilePath(const std::string& filename, const std::string& ext);

    static bool SaveJson(const std::string& path, const std::string& data);
    static std::optional<std::string> LoadJson(const std::string& path);

    template <class T>
    static bool SaveJson(const T& record, const std::string& path,
                         const std::optional<std::string>& key = {}) {
        return SaveText(path, ToJson(record), key);
    }
    /// Returns null and logs if the file is missing or does not hold a T.
    template <class T>
    static std::shared_ptr<T> LoadJson(const std::string& path, const std::optional<std::string>& key = {}) {
        std::optional<std::string> text = LoadText(path, key);
        if (!text) return nullptr;
        auto record = std::make_shared<T>();
        std::string error;
        if (FromJson(*text, *record, &error)) return record;
        LogLoad(path, error);
        return nullptr;
    }

    template <class T>
    static bool SaveClass(const std::string& path, const T& object, std::string* error = nullptr) {
        return SaveBytes(path, ToNrbf(object), error);
    }
    /// Returns null and sets `error` if the file does not hold a T.
    template <class T>
    static std::shared_ptr<T> LoadClass(const std::string& path, std::string* error = nullptr) {
        return ReadClass<T>(LoadBytes(path, error), error);
    }
    template <class T>
    static std::shared_ptr<T> LoadClassRes(const std::string& path, std::string* error = nullptr) {
        return ReadClass<T>(LoadResBytes(path), error);
    }

    static inline std::string dataFolder = ".";  ///< the project's, which the tools set

private:
    static bool SaveText(const std::string& path, std::string text, const std::optional<std::string>& key);
    static std::optional<std::string> LoadText(const std::string& path,
                                               const std::optional<std::string>& key);
    static bool SaveBytes(const std::string& path, const std::string& bytes, std::string* error);
    static std::optional<std::string> LoadBytes(const std::string& path, std::string* error);
    static std::optional<std::string> LoadResBytes(const std::string& path);
    static void LogLoad(const std::string& path, const std::string& error);

    template <class T>
    static std::shared_ptr<T> ReadClass(const std::optional<std::string>& bytes, std::string* error) {
        if (!bytes) return nullptr;
        auto object = std::make_shared<T>();
        NrbfReader reader(*bytes);
        if (reader.Root(*object)) return object;
        if (error) *error = reader.Error();
        return nullptr;
    }
};
