/*
 * Guards numbers on their way into a request, refusing negative or oversized ones and clamping
 * scores to 64 bits.
 */
#include "protocol/WireValue.h"

#include <cmath>
#include <string>

#include "engine/core/Log.h"

bool FitsWire(std::initializer_list<int64_t> values, int64_t largest) {
    for (int64_t value : values) {
        if (value >= 0 && value <= largest) continue;
        Log::Error("does not fit a message : " + std::to_string(value));
        return false;
    }
    return true;
}

int64_t ToWireScore(double score) {
    if (std::isnan(score)) return 0;
    // Casting a double of 2^63 or more to int64_t is undefined.
    if (std::abs(score) < 0x1p63) return static_cast<int64_t>(score);
    return score > 0 ? INT64_MAX : INT64_MIN;
}
