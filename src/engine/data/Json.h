#pragma once
#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <variant>
#include <vector>

/// A JSON value. Objects keep the order of their members, whole numbers keep all 64 bits. Where a text
/// repeats a name, the first counts.
class Json {
public:
    using Array = std::vector<Json>;
    using Member = std::pair<std::string, Json>;
    using Object = std::vector<Member>;

    Json() = default;
    Json(bool v) : m_value(v) {}
    Json(int v) : m_value(static_cast<int64_t>(v)) {}
    Json(int64_t v) : m_value(v) {}
    Json(double v) : m_value(v) {}
    Json(const char* v) : m_value(std::string(v)) {}
    Json(std::string v) : m_value(std::move(v)) {}
    Json(Array v) : m_value(std::move(v)) {}
    Json(Object v) : m_value(std::move(v)) {}

    /// Returns nullopt and sets `error` if the text is not JSON or is nested too deeply.
    static std::optional<Json> Parse(std::string_view text, std::string* error = nullptr);
    /// Returns the JSON text, on one line if `indent` is 0. Invalid UTF-8 is replaced.
    std::string Dump(int indent = 0) const;

    bool IsNull() const { return m_value.index() == 0; }
    bool IsBool() const { return std::holds_alternative<bool>(m_value); }
    bool IsInteger() const { return std::holds_alternative<int64_t>(m_value); }
    bool IsNumber() const { return IsInteger() || std::holds_alternative<double>(m_value); }
    bool IsText() const { return std::holds_alternative<std::string>(m_value); }
    bool IsArray() const { return std::holds_alternative<Array>(m_value); }
    bool IsObject() const { return std::holds_alternative<Object>(m_value); }

    // These return the fallback if the value has another type.
    bool AsBool(bool fallback = false) const;
    int64_t AsInteger(int64_t fallback = 0) const;
    double AsNumber(double fallback = 0) const;
    const std::string& AsText() const;  ///< empty when it is none
    const Array& Items() const;         ///< empty when it is no array
    const Object& Members() const;      ///< empty when it is no object

    /// Returns the member, or null.
    const Json* Find(std::string_view key) const;
    /// Returns the member, adding it if it is missing. The value becomes an object.
    Json& operator[](std::string_view key);
    void Add(Json item);  ///< the value becomes an array

    bool operator==(const Json&) const = default;

private:
    std::variant<std::monostate, bool, int64_t, double, std::string, Array, Object> m_value;
};
