#pragma once
#include <vector>

#include "engine/data/Archive.h"
#include "engine/data/Json.h"

/// Reads records from JSON: members by name, positions as objects of x, y and z, enumerations as numbers or
/// by their members' names.
class JsonReader : public Archive {
public:
    /// A strict reader treats a value of the wrong type as an error, and remembers where it is.
    explicit JsonReader(const Json& json, bool isStrict = false)
        : m_isStrict(isStrict), m_root(&json), m_at(&json) {}
    bool IsReading() const override { return true; }
    /// Returns where a strict reader failed: "items.1.lifeTime".
    std::string Place() const;

protected:
    bool Enter(const char* name) override;
    void Leave() override;
    void Value(bool& v) override;
    void Value(int32_t& v) override;
    void Value(int64_t& v) override;
    void Value(float& v) override;
    void Value(double& v) override;
    void Value(std::string& v) override;
    void Value(Vec2& v) override;
    void Value(Vec3& v) override;
    void Value(Record& v) override;
    void Member(int32_t& v, EnumMembers members) override;
    bool Null(bool isNull) override;
    bool BeginList(size_t& size) override;
    void Item(size_t index) override;
    void EndList() override;

private:
    bool Is(bool fits, const char* wanted);
    bool NotesPlace() const { return m_isStrict && !Failed(); }

    const bool m_isStrict;
    const Json* m_root;
    const Json* m_at;               ///< the value that is read next
    bool m_isItem = false;          ///< whether that stands in a list
    const Json* m_object = m_root;  ///< the object whose members are being read
    std::vector<const Json*> m_lists;
    std::vector<std::string> m_place;  ///< names and positions on the way to the value
};

/// Writes records as JSON, their fields in order.
class JsonWriter : public Archive {
public:
    bool IsReading() const override { return false; }
    const Json& Result() const { return m_root; }

protected:
    bool Enter(const char* name) override;
    void Leave() override {}
    void Value(bool& v) override { *m_at = v; }
    void Value(int32_t& v) override { *m_at = v; }
    void Value(int64_t& v) override { *m_at = v; }
    void Value(float& v) override;
    void Value(double& v) override { *m_at = v; }
    void Value(std::string& v) override { *m_at = v; }
    void Value(Vec2& v) override;
    void Value(Vec3& v) override;
    void Value(Record& v) override;
    bool Null(bool isNull) override;
    bool BeginList(size_t& size) override;
    void Item(size_t index) override;
    void EndList() override { m_lists.pop_back(); }

private:
    Json m_root;
    Json* m_at = &m_root;
    Json* m_object = nullptr;
    std::vector<Json*> m_lists;
};

/// Fills a record or a list from JSON text. Returns false and sets `error` if the text does not match.
template <class T>
bool FromJson(std::string_view text, T& value, std::string* error = nullptr) {
    std::optional<Json> json = Json::Parse(text, error);
    if (!json) return false;
    JsonReader reader(*json);
    bool ok = reader.Root(value);
    if (!ok && error) *error = reader.Error();
    return ok;
}

/// Returns the JSON text of a record or a list, on one line.
template <class T>
std::string ToJson(const T& value) {
    JsonWriter writer;
    writer.Root(const_cast<T&>(value));
    return writer.Result().Dump();
}
