/*
 * Fills placeholders in text patterns and lays numbers out. FormatList copies the pattern and
 * calls FormatValue::Write for a placeholder that has a value; Write turns the value into plain
 * decimal text, has Parse read the form into a Layout, and lets Arrange round and group. Rounding
 * works on the decimal digits, not on the binary number. If a form can't be parsed, the plain text
 * is used.
 */
#include "engine/data/Format.h"

#include <algorithm>
#include <cctype>
#include <charconv>

#include "engine/data/KoreanParticle.h"

namespace {
/// How a number is written: "#,#0.##" is grouped, with one to any digits before the point and up to two
/// behind it.
struct Layout {
    size_t minWhole = 0, minDecimals = 0, maxDecimals = 0;
    bool grouped = false;
};

bool Parse(std::string_view form, Layout& layout) {
    // Clears the bit that tells small letters from capitals, so "d2" equals "D2". The form must
    // not be empty; Write checks that.
    char letter = form[0] & ~0x20;
    if (letter == 'D' || letter == 'N' || letter == 'F') {
        size_t digits = letter == 'D' ? 1 : 2;
        const char* end = form.data() + form.size();
        if (form.size() > 1 && std::from_chars(form.data() + 1, end, digits).ptr != end) return false;
        digits = std::min<size_t>(digits, 99);
        layout.minWhole = letter == 'D' ? digits : 1;
        layout.minDecimals = layout.maxDecimals = letter == 'D' ? 0 : digits;
        layout.grouped = letter == 'N';
        return true;
    }
    bool behindPoint = false;
    for (char c : form) {
        if (c == '.') {
            behindPoint = true;
        } else if (c == ',') {
            layout.grouped = true;
        } else if (c != '0' && c != '#') {
            return false;
        } else if (behindPoint) {
            ++layout.maxDecimals;
            // A 0 also demands the places before it: ".#0" has two fixed decimals.
            if (c == '0') layout.minDecimals = layout.maxDecimals;
        } else if (c == '0' || layout.minWhole) {
            // After the first 0 a # counts as well, so "0#" asks for two digits.
            ++layout.minWhole;
        }
    }
    return true;
}

/// Rounds decimal digits, halves away from zero, and lays them out.
std::string Arrange(std::string_view plain, const Layout& layout) {
    bool negative = plain[0] == '-';
    plain.remove_prefix(negative);
    size_t point = std::min(plain.find('.'), plain.size());
    std::string whole(plain.substr(0, point));
    std::string decimals(point < plain.size() ? plain.substr(point + 1) : "");
    // With two decimals at most, 1234.565 is cut to 56 and the flag is set; the carry below then
    // makes 57.
    bool up = decimals.size() > layout.maxDecimals && decimals[layout.maxDecimals] >= '5';
    decimals.resize(std::max(layout.minDecimals, std::min(decimals.size(), layout.maxDecimals)), '0');
    std::string digits = whole + decimals;
    for (size_t i = digits.size(); up && i-- > 0;) {
        up = digits[i] == '9';
        digits[i] = up ? '0' : static_cast<char>(digits[i] + 1);
    }
    // The carry ran out of digits: 9.99 with one decimal became 00 and now 100, which splits into
    // 10 and 0.
    if (up) digits.insert(digits.begin(), '1');
    // -0.4 rounded to no decimals is 0, without a sign.
    negative = negative && digits.find_first_not_of('0') != std::string::npos;

    whole = digits.substr(0, digits.size() - decimals.size());
    decimals = digits.substr(whole.size());
    while (decimals.size() > layout.minDecimals && decimals.back() == '0') decimals.pop_back();
    // Zero loses all its digits here; only minWhole brings some back, so 0 in the form "#" is
    // empty.
    whole.erase(0, whole.find_first_not_of('0'));
    if (whole.size() < layout.minWhole) whole.insert(0, layout.minWhole - whole.size(), '0');
    if (layout.grouped)
        for (size_t i = whole.size(); i > 3; i -= 3) whole.insert(i - 3, 1, ',');
    return (negative ? "-" : "") + whole + (decimals.empty() ? "" : "." + decimals);
}
}  // namespace

std::string FormatValue::Plain() const {
    char text[400];
    char* end = text + sizeof text;
    switch (m_kind) {
        case Kind::text:
            return std::string(m_text);
        case Kind::integer:
            end = std::to_chars(text, end, m_integer).ptr;
            break;
        case Kind::natural:
            end = std::to_chars(text, end, static_cast<uint64_t>(m_integer)).ptr;
            break;
        case Kind::single:
            // As a float, 0.1f is written 0.1; as a double it would show the digits of its
            // rounding error.
            end = std::to_chars(text, end, static_cast<float>(m_real), std::chars_format::fixed).ptr;
            break;
        case Kind::real:
            end = std::to_chars(text, end, m_real, std::chars_format::fixed).ptr;
            break;
    }
    return {text, end};
}

void FormatValue::Write(std::string& out, std::string_view form) const {
    std::string plain = Plain();
    Layout layout;
    // Infinity and NaN don't end in a digit and skip the layout.
    bool isNumber = m_kind != Kind::text && std::isdigit(static_cast<unsigned char>(plain.back()));
    out += isNumber && !form.empty() && Parse(form, layout) ? Arrange(plain, layout) : plain;
}

std::string FormatList(std::string_view pattern, std::span<const FormatValue> values) {
    std::string out;
    const char* end = pattern.data() + pattern.size();
    for (const char* at = pattern.data(); at != end; ++at) {
        bool doubled = at + 1 != end && at[1] == *at;
        if ((*at == '{' || *at == '}') && doubled) ++at;
        if (*at == '{' && !doubled) {
            size_t index = 0;
            auto [behind, error] = std::from_chars(at + 1, end, index);
            const char* close = std::find(behind, end, '}');
            // A brace that fails this test is copied as it stands.
            if (error == std::errc() && close != end && (*behind == ':' || behind == close)) {
                std::string_view form(behind, close - behind);
                if (!form.empty()) form.remove_prefix(1);
                if (index < values.size()) values[index].Write(out, form);
                // Stops at the last character used up, since the loop's ++at goes one further; the
                // result of Choose counts the characters skipped behind the brace.
                at = close + KoreanParticle::Choose(out, {close + 1, end});
                continue;
            }
        }
        out += *at;
    }
    return out;
}
