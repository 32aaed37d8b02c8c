#pragma once
#include <string_view>
#include <vector>

#include "engine/core/Math.h"

/// The letters of a text, with the colours that its tags give them.
struct Letters {
    /// With `tags`, "<color=#FF0000>red</color>" is parsed as a colour.
    Letters(std::string_view text, bool tags);

    std::vector<char32_t> codes;
    std::vector<uint8_t> colorOf;  ///< the colour of each letter; 0 means the text's own
    std::vector<Color> colors;
};

struct TextLine {
    size_t first, last;  ///< the line's letters, the last one excluded
    float width;         ///< for letters of size 1
};

/// How a text falls into lines. Chinese breaks between letters, Korean and Latin between words.
struct TextLines {
    /// `width` is for letters of size 1; 0 breaks at line ends only.
    TextLines(const std::vector<char32_t>& letters, float width, int font = 0);
    /// Breaks into the same number of lines, but of about equal length.
    static TextLines Even(const std::vector<char32_t>& letters, float width, int font = 0);
    float Width() const;

    std::vector<TextLine> lines;
    bool splitsWord = false;  ///< a word was longer than a line and had to be split
};
