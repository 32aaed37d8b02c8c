#pragma once
#include <string_view>

#include "engine/core/Math.h"

class Texture;

/// Caches glyphs for every size in use. The theme names the font files.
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

    /// Returns how far the pen moves, for letters of size 1.
    static float Advance(char32_t letter, int font = 0);
    /// The line height, and the distance from the middle of a line to its baseline, for letters of size 1.
    static constexpr float kLineHeight = 1.3f, kMiddle = 0.36f;

    static constexpr int kLargest = 240;  ///< in pixels; larger ones are stretched
    /// Returns a glyph. `edge` thickens it on all sides, for drawing an outline under it.
    static const Glyph& Get(char32_t letter, int pixels, int edge = 0, int font = 0);
    /// Drops all glyphs if they take too much memory, or were made for another scene. Call it between frames.
    static void Tidy();
    static void End();
};
