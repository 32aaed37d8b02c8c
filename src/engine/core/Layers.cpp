/*
 * Looks a layer up in a fixed list whose order is the numbering: "Default" is 0 and "monster" is
 * 3.
 */
#include "engine/core/Layers.h"

int Layers::Number(std::string_view name) {
    static constexpr std::string_view names[] = {"Default", "UI",   "user", "monster",     "terrain",
                                                 "weapon",  "wall", "slot", "RenderTarget"};
    int number = 0;
    for (std::string_view known : names) {
        if (known == name) return number;
        ++number;
    }
    return -1;
}
