#pragma once
#include <concepts>
#include <cstdint>
#include <initializer_list>
#include <limits>

// Checks numbers before they go into a request. A wire field may be narrower than the game's type, and a
// truncated number would ask the server for something else.

bool FitsWire(std::initializer_list<int64_t> values, int64_t largest);
/// Returns whether all of them fit fields of that type. If not, the log says so, and the request must not be
/// sent:
///
///     if (!FitsWire<uint8_t>({draw, count})) return Failed();
template <std::unsigned_integral Field>
bool FitsWire(std::initializer_list<int64_t> values) {
    return FitsWire(values, std::numeric_limits<Field>::max());
}

/// Truncates a score to an integer. NaN gives 0, and too large a value gives the maximum.
int64_t ToWireScore(double score);
