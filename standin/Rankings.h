#pragma once
#include "standin/World.h"

struct EventPvpRecord;

namespace standin {

/// A line of a ranking.
struct Standing {
    int64_t csn = 0;
    std::string name;
    int32_t tamer = 0;
    int32_t score = 0;  ///< points; in the tower the seconds of all cleared floors
    int32_t floors = 0;
};

// The cast and the player, the best first.
std::vector<Standing> ArenaRanking(const World& world, const Account& account, int32_t ladder,
                                   bool isLastSeason = false);
std::vector<Standing> TowerRanking(const World& world, const Account& account);

/// Counts from 1; returns 0 for somebody who is not in the ranking.
int32_t RankOf(const std::vector<Standing>& ranking, int64_t csn);
/// Returns the rank of the player's guild by its members' raid scores, or 0 without a guild.
int32_t GuildRaidRank(const World& world, const Account& account);

/// Returns null while no event arena is on.
const EventPvpRecord* EventArena(const World& world);
/// Returns the reward group of a ladder's last season, or 0: the one that the event arena shows, or that of
/// the player's tier.
int32_t SeasonReward(const World& world, int32_t type, const Ladder& ladder);

}  // namespace standin
