#pragma once
#include <string_view>

#include "engine/core/Math.h"

/// The colours and sizes that all screens share, by the name of their role: the file "UI/Theme".
class Theme {
public:
    static bool FindColor(std::string_view name, Color& color);
    static bool FindSize(std::string_view name, float& size);
    /// "#RRGGBB" or "#RRGGBBAA"
    static bool ParseColor(std::string_view text, Color& color);
};
