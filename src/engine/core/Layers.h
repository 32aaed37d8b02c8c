#pragma once
#include <string_view>

/// Which camera draws an object, and which colliders meet, by number or by name.
class Layers {
public:
    /// -1 for a name that no layer has.
    static int Number(std::string_view name);
    static unsigned Mask(std::string_view name) { return Mask(Number(name)); }
    static unsigned Mask(int layer) { return 1u << (layer & 31); }
};
