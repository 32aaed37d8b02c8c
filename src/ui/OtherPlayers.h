#pragma once
#include <cstdint>
#include <string>
#include <string_view>

#include "base/CreatureEnums.h"

/// How the screens show what comes from other players.
namespace OtherPlayers {
/// One line of at most `limit` characters. Control characters become blanks, and broken bytes U+FFFD.
std::string Line(std::string_view text, size_t limit);
/// The name of a player or a guild as such a line.
std::string Name(std::string_view name);
/// Returns true for the player's own name.
bool IsMe(const std::string& name);

/// The path of a tamer's picture. It is empty, with a line in the log, if the table has no such tamer.
std::string TamerIcon(int32_t tamerId,
                      const char* caller = "UIPvpRankSlot::", eICON_TYPE type = eICON_TYPE::icon);
/// The same with the first tamer in place of a missing one.
std::string TamerIconOrFirst(int32_t tamerId, const char* caller);
}  // namespace OtherPlayers
