#pragma once
#include "engine/res/Theme.h"

/// The colour of a price on a button: red if the player cannot pay it.
inline Color GetCostColor(bool isShort) {
    Color color{1, 1, 1, 1};
    Theme::FindColor(isShort ? "bad" : "light", color);
    return color;
}
