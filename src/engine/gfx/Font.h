#pragma once
#include <string_view>

#include "engine/core/Math.h"

class Texture;

/// The game's letters, each drawn once for every size that is used. Which fonts they come from is told by
/// the theme.
class Font {
public:
    struct Glyph {
        const Texture* texture = nullptr;  ///< null for a blank
        Area uv;                           ///< y down, as in a Sprite
        Vec2 corner, size;                 ///< in pixels: from the pen to the lower left, y up
    };

    /// Returns the number of a font that the theme names, or -1. Number 0 is the common font, which also
    /// supplies the letters that a named one lacks.
    static int Number(std::string_view name);
    /// Returns false if none of the theme's common fonts can be opened.
    static bool IsAvailable();

    /// How far the pen moves, for letters of size 1.
    static float Advance(char32_t letter, int font = 0);
    /// Between two lines, and from the middle of a line down to the pen, for letters of size 1.
    static constexpr float kLineHeight = 1.3f, kMiddle = 0.36f;

    static constexpr int kLargest = 240;  ///< in pixels; larger ones are stretched
    /// `edge`: how much the letter is thickened on all sides, to lie as an outline under itself.
    static const Glyph& Get(char32_t letter, int pixels, int edge = 0, int font = 0);
    /// Between two frames: forgets all glyphs once they take much memory.
    static void Tidy();
    static void End();
};
