#pragma once
#include <cstdlib>

/// Returns the number in that variable of the environment. Long runs take their length and their seed from
/// there.
inline int Setting(const char* name, int otherwise) {
    const char* value = std::getenv(name);
    return value ? std::atoi(value) : otherwise;
}
