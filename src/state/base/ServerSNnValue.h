#pragma once
#include <cstdint>

/// A creature on its place in a team, or a number of items, as requests name them.
struct ServerSNnValue {
    int64_t slot = 0;  ///< the serial
    int32_t Value = 0;
};
