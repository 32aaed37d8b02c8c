#pragma once
#include <cstdint>
#include <string>

/// The text of an id in the player's language.
std::string GetText(int32_t index);
