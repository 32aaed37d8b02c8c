/*
 * Ranks the player among the cast and finds the reward that a rank brings. The rankings are built
 * anew on each call from the cast's fixed lines and the account, then sorted with the best first;
 * RankOf turns a place into a rank. SeasonReward works from the last season's points and rank
 * stored in the ladder, so it still answers after the current scores are cleared.
 */
#include "standin/Rankings.h"

#include "tables/social/EventPvpTable.h"
#include "tables/social/PVPRankTable.h"

namespace standin {

std::vector<Standing> ArenaRanking(const World& world, const Account& account, int32_t ladder,
                                   bool isLastSeason) {
    std::vector<Standing> ranking;
    // The cast has one set of points for all ladders; `ladder` picks only the player's own line.
    for (const Player& other : world.cast.players)
        ranking.push_back(
            {other.csn, other.name, other.tamer, isLastSeason ? other.lastPoints : other.points});
    const auto own = account.ladders.find(ladder);
    // The player is unranked until the first battle of a season.
    if (own != account.ladders.end() &&
        (isLastSeason ? own->second.lastRank : own->second.wins + own->second.losses) > 0)
        ranking.push_back({account.csn, account.name, account.tamer,
                           isLastSeason ? own->second.lastPoints : own->second.points});
    // The sort is stable and the player was added last, so on equal points the cast stands above.
    std::stable_sort(ranking.begin(), ranking.end(),
                     [](const Standing& a, const Standing& b) { return a.score > b.score; });
    return ranking;
}

std::vector<Standing> TowerRanking(const World& world, const Account& account) {
    std::vector<Standing> ranking;
    // Takes a Player or an Account alike, by the field names they share. Whoever has cleared no
    // floor is left out.
    const auto add = [&](const auto& climber) {
        Standing line{climber.csn, climber.name, climber.tamer};
        for (const auto& [floor, seconds] : climber.towerTimes) {
            line.score += seconds;
            ++line.floors;
        }
        if (line.floors > 0) ranking.push_back(line);
    };
    for (const Player& other : world.cast.players) add(other);
    add(account);
    // Floors count before time: 7 floors in 400 seconds beat 6 in 200, and 7 in 390 beat both.
    std::stable_sort(ranking.begin(), ranking.end(), [](const Standing& a, const Standing& b) {
        return a.floors != b.floors ? a.floors > b.floors : a.score < b.score;
    });
    return ranking;
}

int32_t RankOf(const std::vector<Standing>& ranking, int64_t csn) {
    const auto found = std::ranges::find(ranking, csn, &Standing::csn);
    return found == ranking.end() ? 0 : static_cast<int32_t>(found - ranking.begin()) + 1;
}

int32_t GuildRaidRank(const World& world, const Account& account) {
    std::vector<int64_t> scores;
    int64_t own = -1;
    for (const Guild& guild : account.guilds) {
        int64_t score = 0;
        for (const Guild::Member& member : guild.members)
            if (const Player* other = world.cast.Find(member.csn)) score += other->raidScore;
        // The player's score comes from the account and is added to that of the guild's cast
        // members. own stays -1 without a guild, which sets that apart from a score of 0.
        if (std::ranges::count(guild.members, account.csn, &Guild::Member::csn))
            own = score + account.raidScore;
        else
            scores.push_back(score);
    }
    // Guilds with equal scores share a rank: an own score of 700 against 900 and 700 gives rank 2.
    if (own < 0) return 0;
    return 1 +
           static_cast<int32_t>(std::ranges::count_if(scores, [&](int64_t score) { return score > own; }));
}

const EventPvpRecord* EventArena(const World& world) {
    return world.tables.eventPvpTable->Find(
        [&](const EventPvpRecord& event) { return world.IsOpen(event.enable_SystemTime); });
}

int32_t SeasonReward(const World& world, int32_t type, const Ladder& ladder) {
    if (type == Ladder::eventArena) {
        // The event arena pays by event, not by rank. With none open, the one that closed last
        // counts.
        const EventPvpRecord* event = EventArena(world);
        // The reward outlives its event.
        if (!event)
            for (const EventPvpRecord* closed : world.tables.eventPvpTable->getRecordList())
                if (closed->enable_SystemTime.endTime < WallClock(world.now).ticks &&
                    (!event || event->enable_SystemTime.endTime < closed->enable_SystemTime.endTime))
                    event = closed;
        return event ? event->rewardIdx : 0;
    }
    const ePVPRANK_TYPE tiers = type == Ladder::tower       ? ePVPRANK_TYPE::tower
                                : type == Ladder::guildRaid ? ePVPRANK_TYPE::guild_raid
                                                            : ePVPRANK_TYPE::normal;
    const PVPRankRecord* tier =
        world.tables.pvpRankTable->GetRecord(tiers, ladder.lastPoints, ladder.lastRank);
    return tier ? tier->rewardIdx : 0;
}

}  // namespace standin
