#pragma once
#include <concepts>
#include <cstdint>
#include <initializer_list>
#include <limits>

// Numbers of the game on their way into a request. A field takes less than the game may hold, and a number
// that is cut asks the server for something else.

bool FitsWire(std::initializer_list<int64_t> values, int64_t largest);
/// Whether all of them fit fields of that type. If not, the log says so, and the request must not be sent:
///
///     if (!FitsWire<uint8_t>({draw, count})) return Failed();
template <std::unsigned_integral Field>
bool FitsWire(std::initializer_list<int64_t> values) {
    return FitsWire(values, std::numeric_limits<Field>::max());
}

/// A score without its fraction: 0 when it is no number, the largest one when it is too large.
int64_t ToWireScore(double score);
