#pragma once
#include <cstdint>
#include <string>

/// The text of an id in the player's language.
std::string GetText(int32_t index);

/// A number as texts show it, with six digits at the most: 8 instead of 8.000001.
double ShownNumber(double value);
