#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Math.h"

/// The colours and sizes that all screens share, by the name of their role: the file "UI/Theme".
class Theme {
public:
    static bool FindColor(std::string_view name, Color& color);
    static bool FindSize(std::string_view name, float& size);
    struct Font {
        std::string name;  ///< Only texts that ask for this name use the font; empty for the common fonts.
        std::string file;
        int face = 0;      ///< the face's number in a file that holds several
        float bolder = 0;  ///< thickens a font that looks thinner than the others
    };
    /// Returns the fonts in fallback order. Some may not be installed.
    static std::vector<Font> Fonts();
    /// Parses "#RRGGBB" or "#RRGGBBAA".
    static bool ParseColor(std::string_view text, Color& color);
};
