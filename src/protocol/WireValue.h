#pragma once
#include <cstdint>
#include <initializer_list>

// Numbers of the game on their way into a request. A field takes less than the game may hold, and a number
// that is cut asks the server for something else.

/// Whether all of them fit fields of one byte. If not, the log says so, and the request must not be sent.
bool FitsWireByte(std::initializer_list<int64_t> values);

/// A score without its fraction: 0 when it is no number, the largest one when it is too large.
int64_t ToWireScore(double score);
