#pragma once
#include <string>
#include <string_view>

/// A Korean particle has one form after a consonant and another after a vowel. A text that cannot know its
/// word writes both, as in "{0}을(를)", and Format keeps the right one.
class KoreanParticle {
public:
    /// If `rest` begins with both forms of a particle, appends the one that fits the end of `text` and
    /// returns the bytes that both forms take. Returns 0 otherwise, and after a word whose sound is unknown.
    static size_t Choose(std::string& text, std::string_view rest);
};
