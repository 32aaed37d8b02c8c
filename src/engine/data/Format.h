#pragma once
#include <concepts>
#include <cstdint>
#include <initializer_list>
#include <span>
#include <string>
#include <string_view>

/// A value that Format writes.
class FormatValue {
public:
    template <std::integral T>
    FormatValue(T v)
        : m_kind(std::is_signed_v<T> ? Kind::integer : Kind::natural), m_integer(static_cast<int64_t>(v)) {}
    FormatValue(float v) : m_kind(Kind::single), m_real(v) {}
    FormatValue(double v) : m_kind(Kind::real), m_real(v) {}
    FormatValue(std::string_view v) : m_text(v) {}
    FormatValue(const std::string& v) : m_text(v) {}
    FormatValue(const char* v) : m_text(v ? v : "") {}

    /// Appends the value in a form like "00", "D2", "N0", "0.0" or "#,#0.##"; an unknown form is left out.
    void Write(std::string& out, std::string_view form) const;

private:
    enum class Kind { text, integer, natural, single, real };
    std::string Plain() const;

    Kind m_kind = Kind::text;
    int64_t m_integer = 0;
    double m_real = 0;
    std::string_view m_text;
};

std::string FormatList(std::string_view pattern, std::span<const FormatValue> values);
inline std::string FormatList(std::string_view pattern, std::initializer_list<FormatValue> values) {
    return FormatList(pattern, std::span(values.begin(), values.size()));
}

/// Fills "{0}" and "{1:00}" with the values; "{{" is a brace. The patterns come from the text table, so
/// nothing in them is an error: a missing value leaves its place empty, a stray brace stays.
template <class... T>
std::string Format(std::string_view pattern, const T&... values) {
    return FormatList(pattern, {FormatValue(values)...});
}
