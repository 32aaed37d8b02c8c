/*
 * Turns a text into coloured letters and then into lines that fit a width. `Letters` decodes the
 * text and takes out its colour tags; `TextLines` walks the letters and records each line as a
 * range of indices into them, so the ranges hold only while that list stays unchanged. `Even`
 * repeats the layout at smaller widths to balance the lines.
 */
#include "engine/ui/TextLayout.h"

#include "engine/data/Unicode.h"
#include "engine/gfx/Font.h"
#include "engine/res/Theme.h"

namespace {
bool IsBlank(char32_t c) {
    return c == ' ' || c == '\t' || c == 0x3000;
}

/// Han, kana and their full-width signs: lines may break between them.
bool IsIdeograph(char32_t c) {
    return (c >= 0x2e80 && c < 0xa000) || (c >= 0xf900 && c < 0xfb00) || (c >= 0xfe30 && c < 0xfe50) ||
           (c >= 0xff00 && c < 0xff66) || (c >= 0x20000 && c < 0x40000);
}

// Korean syllables lie outside IsIdeograph's ranges, so like Latin letters they part only after a
// blank. That blank is tested before the punctuation: "a (b" may break before its bracket.
bool MayBreak(char32_t before, char32_t after) {
    constexpr std::u32string_view opening = U"([{“‘「『【《〈（［",
                                  closing = U")]}”’」』】》〉）］、。，．！？：；…·,.!?:;%~";
    if (IsBlank(after)) return false;  // it hangs over the end of the line
    if (IsBlank(before)) return true;
    if (opening.find(before) != opening.npos || closing.find(after) != closing.npos) return false;
    return IsIdeograph(before) || IsIdeograph(after);
}
}  // namespace

Letters::Letters(std::string_view text, bool tags) {
    constexpr std::string_view kOpen = "<color=", kClose = "</color>";
    // A stack of indices into `colors`: a closing tag returns to the enclosing colour. The 0 at
    // the bottom is never popped, so a closing tag with nothing open stays in the text.
    std::vector<uint8_t> open{0};
    colors.emplace_back();
    while (!text.empty()) {
        if (tags && text.starts_with(kClose) && open.size() > 1) {
            open.pop_back();
            text.remove_prefix(kClose.size());
            continue;
        }
        if (tags && text.starts_with(kOpen)) {
            size_t end = text.find('>');
            std::string_view name = text.substr(kOpen.size(), end - kOpen.size());
            Color color;
            if (end != text.npos && (Theme::ParseColor(name, color) || Theme::FindColor(name, color))) {
                // The index must fit into 8 bits: once 256 colours are listed, further tags take
                // the last one.
                if (colors.size() < 256) colors.push_back(color);
                open.push_back(static_cast<uint8_t>(colors.size() - 1));
                text.remove_prefix(end + 1);
                continue;
            }
        }
        char32_t code = Unicode::Next(text);
        bool control = (code < ' ' && code != '\n' && code != '\t') || (code >= 0x200b && code < 0x2010) ||
                       code == 0xfeff || (code >= 0xfe00 && code < 0xfe10);
        if (control) continue;
        codes.push_back(code);
        colorOf.push_back(open.back());
    }
}

TextLines::TextLines(const std::vector<char32_t>& letters, float width, int font) {
    size_t first = 0, mayBreak = 0;
    float pen = 0, ink = 0, inkAtBreak = 0;  // `ink` leaves out blanks at the end
    auto end = [&](size_t last, float inked) {
        lines.push_back({first, last, inked});
        first = last;
    };
    for (size_t i = 0; i < letters.size(); ++i) {
        char32_t c = letters[i];
        if (c == '\n') {
            end(i, ink);
            first = mayBreak = i + 1;
            pen = ink = 0;
            continue;
        }
        if (i > first && MayBreak(letters[i - 1], c)) {
            mayBreak = i;
            inkAtBreak = ink;
        }
        float advance = Font::Advance(c, font);
        // `i > first` lets a letter wider than the line stand alone; without it the walk would
        // never get past that letter.
        if (width > 0 && !IsBlank(c) && pen + advance > width && i > first) {
            // With width 3 and advances of 1, "ab cd" overflows at 'c': the line takes letters 0
            // to 2, its width is 2 without the blank, and the walk resumes at 3.
            if (mayBreak > first) {
                end(mayBreak, inkAtBreak);
            } else {
                splitsWord = true;
                end(i, ink);
            }
            pen = ink = 0;
            mayBreak = first;
            i = first - 1;  // the rest again, from the start of the new line
            continue;
        }
        pen += advance;
        if (!IsBlank(c)) ink = pen;
    }
    // Even an empty text gets one line, and so does the end after a final line break.
    end(letters.size(), ink);
}

// Halves the range of widths until it is within a fiftieth of `width`, keeping the narrowest
// layout that has as many lines and splits no word anew. For 100 that takes six more layouts; for
// 0, none.
TextLines TextLines::Even(const std::vector<char32_t>& letters, float width, int font) {
    TextLines best(letters, width, font);
    for (float least = 0, most = width; most - least > width / 50;) {
        float middle = (least + most) / 2;
        TextLines text(letters, middle, font);
        bool fits = text.lines.size() == best.lines.size() && text.splitsWord == best.splitsWord;
        (fits ? most : least) = middle;
        if (fits) best = std::move(text);
    }
    return best;
}

float TextLines::Width() const {
    float width = 0;
    for (const TextLine& line : lines) width = std::max(width, line.width);
    return width;
}
