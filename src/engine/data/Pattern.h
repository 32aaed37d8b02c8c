#pragma once
#include <string_view>

/// Regular expressions on Unicode text. Patterns come from tables and texts from players: a pattern that
/// can't be read, and a match that takes too long, match nothing and log a line.
class Pattern {
public:
    /// Returns whether the expression is found anywhere in the text.
    static bool Matches(std::string_view pattern, std::string_view text, bool ignoreCase = false);
};
