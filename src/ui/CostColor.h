#pragma once
#include "engine/res/Theme.h"

/// Returns the colour of a price: red if the player cannot pay it, and otherwise the theme's colour `enough`.
inline Color GetCostColor(bool isShort, std::string_view enough = "light") {
    Color color{1, 1, 1, 1};
    Theme::FindColor(isShort ? "bad" : enough, color);
    return color;
}
