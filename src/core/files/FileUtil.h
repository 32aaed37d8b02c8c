#pragma once
#include <memory>
#include <optional>
#include <string>

#include "engine/data/JsonArchive.h"
#include "engine/data/NrbfReader.h"
#include "engine/data/NrbfWriter.h"

/// Files of one record each: a line of JSON, in the clear or under a key of Util's cipher, or MS-NRBF.
class FileUtil {
public:
    /// A file among the project's own resources, for the tools that make the content.
    static std::string GetResPath(const std::string& filename, const std::string& ext);
    static std::string GetFilePath(const std::string& filename, const std::string& ext);

    static bool SaveJson(const std::string& path, const std::string& data);
    static std::optional<std::string> LoadJson(const std::string& path);

    template <class T>
    static bool SaveJson(const T& record, const std::string& path,
                         const std::optional<std::string>& key = {}) {
        return SaveText(path, ToJson(record), key);
    }
    /// Null, with a line in the log, when the file is missing or holds anything else.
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
    /// Null, with the reason, when the file holds anything else.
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
