/*
 * Decodes and encodes UTF-8 and converts it to and from UTF-16. Next and Append do the work on
 * single characters, and the other methods loop over them, so all share one notion of a broken
 * character.
 */
#include "engine/data/Unicode.h"

#include <locale.h>
#include <wctype.h>

namespace {
constexpr char32_t kBroken = 0xFFFD;
}

char32_t Unicode::Next(std::string_view& text) {
    auto byte = [&](size_t i) { return static_cast<unsigned char>(text[i]); };
    // The text must not be empty.
    unsigned char first = byte(0);
    // Size 0 marks bytes that can't start a character. It never equals read, so one byte is
    // dropped as broken.
    size_t size = first < 0x80   ? 1
                  : first < 0xC2 ? 0
                  : first < 0xE0 ? 2
                  : first < 0xF0 ? 3
                  : first < 0xF5 ? 4
                                 : 0;
    char32_t c = size == 1 ? first : first & (0x7F >> size);
    size_t read = 1;
    for (; read < size && read < text.size() && (byte(read) & 0xC0) == 0x80; ++read)
        c = c << 6 | (byte(read) & 0x3F);
    text.remove_prefix(read);
    // Refuses characters coded longer than needed, surrogates and values beyond Unicode.
    bool ok = read == size && !(size == 3 && (c < 0x800 || (c >= 0xD800 && c < 0xE000))) &&
              !(size == 4 && (c < 0x10000 || c > 0x10FFFF));
    return ok ? c : kBroken;
}

void Unicode::Append(std::string& out, char32_t c) {
    if (c > 0x10FFFF || (c >= 0xD800 && c < 0xE000)) c = kBroken;
    if (c < 0x80) {
        out += static_cast<char>(c);
        return;
    }
    int more = c < 0x800 ? 1 : c < 0x10000 ? 2 : 3;
    // The lead byte has more + 1 high bits set: U+00E9 gives 0xC3, then 0xA9.
    out += static_cast<char>((0xFF00 >> (more + 1) & 0xFF) | c >> (6 * more));
    while (more-- > 0) out += static_cast<char>(0x80 | (c >> (6 * more) & 0x3F));
}

bool Unicode::IsBroken(std::string_view text) {
    while (!text.empty())
        if (Next(text) == kBroken) return true;
    return false;
}

size_t Unicode::Length(std::string_view text) {
    size_t units = 0;
    while (!text.empty()) units += Next(text) > 0xFFFF ? 2 : 1;
    return units;
}

std::string Unicode::Cut(std::string_view text, size_t units) {
    std::string_view rest = text;
    size_t size = 0;
    while (!rest.empty()) {
        size_t wanted = Next(rest) > 0xFFFF ? 2 : 1;
        if (wanted > units) break;
        units -= wanted;
        // Moves on only after a character fits: with 2 units, "a" and U+1F600 leave just "a".
        size = text.size() - rest.size();
    }
    return std::string(text.substr(0, size));
}

std::string Unicode::Upper(std::string_view text) {
    // Created once and kept. If the system lacks it, only a to z are converted.
    static const locale_t locale = newlocale(LC_CTYPE_MASK, "C.UTF-8", nullptr);
    std::string out;
    while (!text.empty()) {
        char32_t c = Next(text);
        if (locale) {
            c = towupper_l(static_cast<wint_t>(c), locale);
        } else if (c >= 'a' && c <= 'z') {
            c -= 'a' - 'A';
        }
        Append(out, c);
    }
    return out;
}

std::u16string Unicode::ToUtf16(std::string_view text) {
    std::u16string out;
    while (!text.empty()) {
        char32_t c = Next(text);
        if (c > 0xFFFF) {
            // 0xD7C0 is 0xD800 less 0x10000 >> 10, so U+1F600 becomes 0xD83D 0xDE00.
            out += static_cast<char16_t>(0xD7C0 + (c >> 10));
            c = 0xDC00 | (c & 0x3FF);
        }
        out += static_cast<char16_t>(c);
    }
    return out;
}

std::string Unicode::FromUtf16(std::u16string_view text) {
    std::string out;
    for (size_t i = 0; i < text.size(); ++i) {
        char32_t c = text[i];
        // A half without its partner goes to Append alone and becomes U+FFFD.
        bool pair = (c & 0xFC00) == 0xD800 && i + 1 < text.size() && (text[i + 1] & 0xFC00) == 0xDC00;
        if (pair) c = 0x10000 + ((c & 0x3FF) << 10) + (text[++i] & 0x3FF);
        Append(out, c);
    }
    return out;
}
