#pragma once
#include <string_view>

/// Maps layer names to numbers. Layers decide which camera draws an object and which colliders meet.
class Layers {
public:
    /// Returns -1 for an unknown name.
    static int Number(std::string_view name);
    static unsigned Mask(std::string_view name) { return Mask(Number(name)); }
    static unsigned Mask(int layer) { return 1u << (layer & 31); }
};
