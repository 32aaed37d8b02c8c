/*
 * Turns JSON text into a tree of Json values and back, and gives typed access to that tree.
 * Reading is a recursive descent over one moving pointer, m_at; a step that fails returns false
 * through all its callers, so m_at still marks the spot when Error counts lines and columns.
 * Writing walks the tree recursively and appends to a single string. On a type mismatch the
 * accessors return a fallback or a shared empty value, while operator[] and Add replace the value
 * by a container.
 */
#include "engine/data/Json.h"

#include <algorithm>
#include <charconv>
#include <cmath>

#include "engine/data/Unicode.h"

namespace {
// The root has depth 0 and each bracket adds one, so 64 nested arrays are read and the 65th fails.
// This bounds the recursion on the call stack.
constexpr int kMaxDepth = 64;

class Parser {
public:
    explicit Parser(std::string_view text)
        : m_begin(text.data()), m_at(m_begin), m_end(m_begin + text.size()) {
        if (text.starts_with("\xEF\xBB\xBF")) m_at += 3;
    }

    // Next returns 0 at the end but also for a zero byte in the text, so the pointer has to be
    // compared as well.
    bool Whole(Json& out) { return Value(out, 0) && (Next() == 0 && m_at == m_end); }
    std::string Error() const {
        size_t line = 1, column = 1;
        for (const char* at = m_begin; at < m_at; ++at) {
            // The line break itself is still counted below, so 0 here gives the first letter of
            // the new line column 1.
            if (*at == '\n') ++line, column = 0;
            column += (*at & 0xC0) != 0x80;  // letters, not bytes
        }
        return (m_tooDeep ? "nested too deeply at line " : "not JSON at line ") + std::to_string(line) +
               ", column " + std::to_string(column);
    }

private:
    /// The next character that is no blank; 0 at the end.
    char Next() {
        while (m_at != m_end && (*m_at == ' ' || *m_at == '\n' || *m_at == '\r' || *m_at == '\t')) ++m_at;
        return m_at == m_end ? 0 : *m_at;
    }
    bool Take(char c) {
        if (Next() != c || m_at == m_end) return false;
        ++m_at;
        return true;
    }
    // Skips no blanks, unlike the overload above: callers already stand on the first letter, and
    // no blank may split an escape pair.
    bool Take(std::string_view word) {
        if (!std::string_view(m_at, m_end - m_at).starts_with(word)) return false;
        m_at += word.size();
        return true;
    }

    // Chooses by the first character alone. `out` must be a fresh null value, because "null"
    // leaves it as it is.
    bool Value(Json& out, int depth) {
        switch (Next()) {
            case '{':
                return Object(out, depth + 1);
            case '[':
                return Array(out, depth + 1);
            case '"': {
                std::string text;
                if (!Text(text)) return false;
                out = std::move(text);
                return true;
            }
            case 't':
                out = true;
                return Take("true");
            case 'f':
                out = false;
                return Take("false");
            case 'n':
                return Take("null");
            default:
                return Number(out);
        }
    }

    bool Object(Json& out, int depth) {
        // Once this is true the whole parse unwinds, so no later container resets the flag before
        // Error reads it.
        if ((m_tooDeep = depth > kMaxDepth)) return false;
        ++m_at;
        Json::Object members;
        if (!Take('}')) {
            do {
                Json::Member member;
                // After a comma another name is required, so `{"a":1,}` fails here on the closing
                // brace.
                if (Next() != '"' || !Text(member.first) || !Take(':') || !Value(member.second, depth))
                    return false;
                members.push_back(std::move(member));
            } while (Take(','));
            if (!Take('}')) return false;
        }
        out = std::move(members);
        return true;
    }

    bool Array(Json& out, int depth) {
        if ((m_tooDeep = depth > kMaxDepth)) return false;
        ++m_at;
        Json::Array items;
        if (!Take(']')) {
            do {
                Json item;
                // In `[1,]` this meets the closing bracket, and Number fails for want of a digit.
                if (!Value(item, depth)) return false;
                items.push_back(std::move(item));
            } while (Take(','));
            if (!Take(']')) return false;
        }
        out = std::move(items);
        return true;
    }

    // Checks the grammar by hand before converting, because from_chars alone would accept forms
    // such as "01" or "inf".
    bool Number(Json& out) {
        const char* begin = m_at;
        auto digits = [&] {
            const char* first = m_at;
            while (m_at != m_end && *m_at >= '0' && *m_at <= '9') ++m_at;
            return m_at - first;
        };
        auto follows = [&](char c) { return m_at != m_end && *m_at == c ? ++m_at, true : false; };
        follows('-');
        bool zero = m_at != m_end && *m_at == '0';
        auto whole = digits();
        if (whole == 0 || (zero && whole > 1)) return false;
        bool isInteger = true;
        if (follows('.')) {
            isInteger = false;
            if (!digits()) return false;
        }
        if (follows('e') || follows('E')) {
            isInteger = false;
            if (!follows('+')) follows('-');
            if (!digits()) return false;
        }
        int64_t integer = 0;
        double fraction = 0;
        // A whole number beyond 64 bits is out of range here and falls through to double:
        // 9223372036854775808 becomes about 9.22e18. A fraction or an exponent makes a double from
        // the start, so 1e3 is no integer.
        if (isInteger && std::from_chars(begin, m_at, integer).ec == std::errc()) {
            out = integer;
            return true;
        }
        // A number too large for a double, such as 1e999, fails the parse instead of becoming
        // infinite.
        if (std::from_chars(begin, m_at, fraction).ec != std::errc()) return false;
        out = fraction;
        return true;
    }

    // Expects m_at on the opening quote. Plain bytes are appended in runs, broken by a quote, a
    // backslash, a control character or the end.
    bool Text(std::string& out) {
        ++m_at;
        for (;;) {
            const char* plain = m_at;
            // Without the cast, bytes from 0x80 up would be negative where char is signed and
            // would pass for control characters.
            while (m_at != m_end && *m_at != '"' && *m_at != '\\' && static_cast<unsigned char>(*m_at) >= ' ')
                ++m_at;
            out.append(plain, m_at);
            if (m_at == m_end || static_cast<unsigned char>(*m_at) < ' ') return false;
            if (*m_at++ == '"') return true;
            if (!Escape(out)) return false;
        }
    }

    bool Escape(std::string& out) {
        if (m_at == m_end) return false;
        // The two strings run in parallel: `n` has index 5 in the first, and index 5 of the second
        // is the line feed.
        static constexpr std::string_view names = "\"\\/bfnrt", meanings = "\"\\/\b\f\n\r\t";
        char c = *m_at++;
        if (size_t i = names.find(c); i != std::string_view::npos) {
            out += meanings[i];
            return true;
        }
        uint32_t unit = 0, low = 0;
        if (c != 'u' || !Hex(unit)) return false;
        // If no low surrogate follows, reading resumes here, so that the next escape is decoded on
        // its own.
        const char* behind = m_at;
        // Joins a surrogate pair: D83D gives 0x3D << 10 = 0xF400, DE00 gives 0x200, and with
        // 0x10000 the sum is 0x1F600.
        if ((unit & 0xFC00) == 0xD800 && Take("\\u") && Hex(low) && (low & 0xFC00) == 0xDC00)
            unit = 0x10000 + ((unit & 0x3FF) << 10) + (low & 0x3FF);
        else
            m_at = behind;
        Unicode::Append(out, unit);
        return true;
    }
    bool Hex(uint32_t& unit) {
        // from_chars stops at the first character that is no hex digit, so the end pointer proves
        // that all four were digits.
        if (m_end - m_at < 4 || std::from_chars(m_at, m_at + 4, unit, 16).ptr != m_at + 4) return false;
        m_at += 4;
        return true;
    }

    const char* m_begin;
    const char* m_at;
    const char* m_end;
    bool m_tooDeep = false;
};

void WriteText(std::string& out, std::string_view text) {
    out += '"';
    while (!text.empty()) {
        char c = text[0];
        if (static_cast<unsigned char>(c) >= 0x80) {
            // Next takes the whole code point off `text`, so this branch must not remove a byte
            // itself.
            Unicode::Append(out, Unicode::Next(text));
            continue;
        }
        text.remove_prefix(1);
        static constexpr std::string_view special = "\"\\\b\f\n\r\t", names = "\"\\bfnrt";
        if (size_t i = special.find(c); i != std::string_view::npos) {
            out += '\\';
            out += names[i];
        } else if (c < ' ') {
            static constexpr char hex[] = "0123456789abcdef";
            out += {'\\', 'u', '0', '0', hex[c >> 4], hex[c & 15]};
        } else {
            out += c;
        }
    }
    out += '"';
}

void WriteNumber(std::string& out, double number) {
    if (!std::isfinite(number)) {
        out += "null";
        return;
    }
    char text[32];
    std::string_view written(text, std::to_chars(text, text + sizeof text, number).ptr - text);
    out += written;
    // Keeps the type on the way back: 3.0 is written as "3" by to_chars, which Parse would read as
    // an integer.
    if (written.find_first_of(".e") == std::string_view::npos) out += ".0";
}

/// Puts `count` values between two brackets, each on a line of its own where lines are wanted.
template <class Each>
void WriteAll(std::string& out, const char* brackets, size_t count, int indent, int depth, Each each) {
    // With an indent of 2 at depth 1, items start after 4 spaces and the closing bracket after 2.
    // An indent of 0 adds nothing.
    auto line = [&](int steps) {
        if (indent) out.append("\n").append(static_cast<size_t>(indent) * steps, ' ');
    };
    out += brackets[0];
    for (size_t i = 0; i < count; ++i) {
        if (i) out += ',';
        line(depth + 1);
        each(i);
    }
    if (count) line(depth);
    out += brackets[1];
}

void Write(std::string& out, const Json& value, int indent, int depth) {
    if (value.IsBool()) {
        out += value.AsBool() ? "true" : "false";
    } else if (value.IsInteger()) {
        // Must come before the IsNumber branch, which integers satisfy too: as doubles they would
        // lose digits beyond 2^53.
        out += std::to_string(value.AsInteger());
    } else if (value.IsNumber()) {
        WriteNumber(out, value.AsNumber());
    } else if (value.IsText()) {
        WriteText(out, value.AsText());
    } else if (value.IsArray()) {
        const Json::Array& items = value.Items();
        WriteAll(out, "[]", items.size(), indent, depth,
                 [&](size_t i) { Write(out, items[i], indent, depth + 1); });
    } else if (value.IsObject()) {
        const Json::Object& members = value.Members();
        WriteAll(out, "{}", members.size(), indent, depth, [&](size_t i) {
            WriteText(out, members[i].first);
            out += indent ? ": " : ":";
            Write(out, members[i].second, indent, depth + 1);
        });
    } else {
        out += "null";
    }
}
}  // namespace

std::optional<Json> Json::Parse(std::string_view text, std::string* error) {
    Parser parser(text);
    Json root;
    if (parser.Whole(root)) return root;
    if (error) *error = parser.Error();
    return std::nullopt;
}

std::string Json::Dump(int indent) const {
    std::string out;
    Write(out, *this, indent, 0);
    return out;
}

bool Json::AsBool(bool fallback) const {
    const bool* v = std::get_if<bool>(&m_value);
    return v ? *v : fallback;
}

int64_t Json::AsInteger(int64_t fallback) const {
    if (const int64_t* v = std::get_if<int64_t>(&m_value)) return *v;
    // The cast is undefined outside the range of int64_t, so larger values give the fallback, as
    // does NaN, for which the comparison is false. Fractions are cut off: 2.9 gives 2.
    if (const double* v = std::get_if<double>(&m_value); v && std::abs(*v) < 9e18)
        return static_cast<int64_t>(*v);
    return fallback;
}

double Json::AsNumber(double fallback) const {
    if (const double* v = std::get_if<double>(&m_value)) return *v;
    if (const int64_t* v = std::get_if<int64_t>(&m_value)) return static_cast<double>(*v);
    return fallback;
}

const std::string& Json::AsText() const {
    static const std::string none;
    const std::string* v = std::get_if<std::string>(&m_value);
    return v ? *v : none;
}

const Json::Array& Json::Items() const {
    static const Array none;
    const Array* v = std::get_if<Array>(&m_value);
    return v ? *v : none;
}

const Json::Object& Json::Members() const {
    static const Object none;
    const Object* v = std::get_if<Object>(&m_value);
    return v ? *v : none;
}

// Searches from the front, so the first of several equal names wins and the cost grows with the
// number of members.
const Json* Json::Find(std::string_view key) const {
    const Object& members = Members();
    auto found =
        std::find_if(members.begin(), members.end(), [&](const Member& m) { return m.first == key; });
    return found == members.end() ? nullptr : &found->second;
}

// The reference points into the member vector, so adding another member to this object can
// invalidate it.
Json& Json::operator[](std::string_view key) {
    if (!IsObject()) m_value = Object();
    if (const Json* found = Find(key)) return const_cast<Json&>(*found);
    Object& members = std::get<Object>(m_value);
    members.emplace_back(key, Json());
    return members.back().second;
}

// `item` is a value of its own, so an element of this same array can be passed although push_back
// may move the storage.
void Json::Add(Json item) {
    if (!IsArray()) m_value = Array();
    std::get<Array>(m_value).push_back(std::move(item));
}
