#pragma once
#include "standin/Account.h"

class TableMgr;

namespace standin {

/// One of the other players.
struct Player {
    int64_t csn = 0;
    std::string name;
    int32_t tamer = 0, level = 0, exp = 0;
    std::vector<Creature> creatures;
    std::vector<Place> team;  ///< one for each creature
    std::map<int32_t, CampBuff> campBuffs;
    int32_t points = 0, lastPoints = 0;  ///< in the arenas, this season and the last
    std::map<int32_t, int32_t> towerTimes;
    int64_t raidScore = 0;
};

/// The twelve other players. They are made from the tables, and are the same in every run.
class Cast {
public:
    explicit Cast(const TableMgr& tables);

    /// Returns null for a serial that is none of theirs.
    const Player* Find(int64_t csn) const;
    bool HasName(const std::string& name) const;
    /// The three guilds that nine of them form, as a new account finds them.
    std::vector<Guild> Guilds(int64_t now) const;
    /// The three without a guild, who apply to one that the player leads.
    std::vector<int64_t> Applicants() const;

    std::vector<Player> players;  ///< the weakest first
};

}  // namespace standin
