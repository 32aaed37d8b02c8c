#pragma once
#include <string>
#include <string_view>

/// Texts are UTF-8 everywhere. Limits and positions count UTF-16 units, as the server and the tables do.
/// A broken or unfinished character reads as U+FFFD.
class Unicode {
public:
    /// Removes the first character from the text and returns it.
    static char32_t Next(std::string_view& text);
    static void Append(std::string& out, char32_t c);
    /// Returns whether a character reads as U+FFFD.
    static bool IsBroken(std::string_view text);

    static size_t Length(std::string_view text);
    /// Returns the first `units` of a text, without splitting a character.
    static std::string Cut(std::string_view text, size_t units);
    /// Converts to upper case character by character, so the length in characters stays the same.
    static std::string Upper(std::string_view text);

    static std::u16string ToUtf16(std::string_view text);
    static std::string FromUtf16(std::u16string_view text);
};
