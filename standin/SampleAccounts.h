#pragma once
#include <optional>

#include "standin/World.h"

namespace standin {

/// Returns an account that is made in code, or nothing for an unknown name:
/// - "fresh" has no character.
/// - "mid" is past the tutorial and the first chapter, at level 10, with eight creatures and a guild.
/// - "rich" has everything open, plenty of all, the longest names, and rewards waiting everywhere.
///
/// Fields of a kind hold different numbers, so that a client which mixes two up is found out.
std::optional<Account> MakeSampleAccount(const World& world, const std::string& name);

}  // namespace standin
