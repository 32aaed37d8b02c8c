/*
 * Makes up the other players, their scores and their guilds from the game's tables and a fixed
 * seed. The constructor fills `players` from the lowest level to the highest, and the position in
 * that list decides level, arena points and tower progress. Guilds and Applicants pick members by
 * the same positions, so the number and order of the names must stay in step with the indices used
 * there.
 */
#include "standin/Cast.h"

#include "engine/data/Unicode.h"
#include "standin/World.h"
#include "tables/creature/EntityTable.h"
#include "tables/creature/TamerTable.h"
#include "tables/stage/StageTable.h"

namespace standin {
namespace {
constexpr const char* kNames[] = {"Pip",    "Juniper", "Okko",       "달빛여우", "Tansy",  "Barnaby",
                                  "小雨點", "Mirabel", "Wumblewomp", "Quill",    "Odalys", "Maximilian"};
// All draws share one sequence, so adding, dropping or moving one changes what is rolled after it.
constexpr uint64_t kSeed = 12;
constexpr int64_t kFirstCsn = 501;
constexpr int32_t kLowestLevel = 3, kHighestLevel = 30, kPositions[] = {2, 4, 6, 7, 9};

void AddTeam(Player& player, const TableMgr& tables, Chance& chance) {
    std::vector<const EntityGroupData*> species;
    for (const EntityGroupData& group : tables.entityTable->getGroupList())
        if (group.isShow) species.push_back(&group);
    for (int32_t position : kPositions) {
        if (species.empty()) return;
        const auto picked = species.begin() + chance.Between(0, static_cast<int32_t>(species.size()) - 1);
        const std::vector<const EntityRecord*>& forms = (*picked)->entityList;
        // The form rises every 12 levels: level 30 asks for index 2, cut to the last form if the
        // species has fewer.
        const EntityRecord& form = *forms[std::min<size_t>(player.level / 12, forms.size() - 1)];
        // Erasing keeps a species from coming twice in a team. `forms` stays usable because it
        // refers to the table's group, not to this list.
        species.erase(picked);

        Creature& creature = player.creatures.emplace_back();
        // Player 501 at position 2 gets 501000002, so serials differ between players and between
        // positions.
        creature.serial = player.csn * 1'000'000 + position;
        creature.id = form.index;
        creature.exp = ExpOfLevel(tables, eEXP_KIND::entity, player.level);
        creature.grade = std::max(static_cast<int32_t>(form.grade), 1 + player.level / 10);
        for (int32_t& skill : creature.skills) skill = chance.Between(1, player.level / 2);
        player.team.emplace_back(creature.serial, position);
    }
}
}  // namespace

Cast::Cast(const TableMgr& tables) {
    Chance chance(kSeed);
    const auto& tamers = tables.tamerTable->getRecordList();
    const auto& floors = tables.stageTable->GetRecordList(eSTAGE_TYPE::tower, 1);
    constexpr int32_t last = std::size(kNames) - 1;
    for (int32_t i = 0; i <= last; ++i) {
        Player& player = players.emplace_back();
        player.csn = kFirstCsn + i;
        player.name = kNames[i];
        player.tamer = tamers.empty() ? 0 : tamers[i % tamers.size()]->index;
        // Multiplying before dividing spreads the rounding: the levels begin 3, 5, 7, 10 and end
        // at 30.
        player.level = kLowestLevel + (kHighestLevel - kLowestLevel) * i / last;
        player.exp = ExpOfLevel(tables, eEXP_KIND::user, player.level);
        AddTeam(player, tables, chance);
        for (int32_t row = 0; row < player.level / 10; ++row) {
            player.campBuffs[row].level = 1;
            player.campBuffs[row].values = {chance.Between(2, 6), chance.Between(10, 20)};
        }
        // The fixed part grows by at least 37 per player, more than the random 0 to 9, so the
        // order holds: the first gets 960 to 969, the last 2137 to 2146.
        player.points = player.lastPoints = 960 + 30 * i + 7 * i * i + chance.Between(0, 9);
        for (size_t floor = 0; floor < std::min<size_t>(i, floors.size()); ++floor)
            player.towerTimes[floors[floor]->index] =
                chance.Between(30, 90) + 8 * static_cast<int32_t>(floor);
        player.raidScore = player.level * chance.Between(900, 1500);
    }
}

const Player* Cast::Find(int64_t csn) const {
    const auto found = std::ranges::find(players, csn, &Player::csn);
    return found == players.end() ? nullptr : &*found;
}

bool Cast::HasName(const std::string& name) const {
    return std::ranges::any_of(
        players, [&](const Player& player) { return Unicode::Upper(player.name) == Unicode::Upper(name); });
}

std::vector<Guild> Cast::Guilds(int64_t now) const {
    const struct {
        const char *name, *notice;
        int32_t exp;
        bool confirms;
    } rows[] = {{"Lanterns", "Welcome! We raid every evening.", 14'250, false},
                {"Moss Club", "Take it easy, and feed your friends.", 3'900, false},
                {"Starfall", "Three raids a day, please.", 70'400, true}};
    std::vector<Guild> guilds;
    for (const auto& row : rows) {
        const size_t i = guilds.size();
        Guild& guild = guilds.emplace_back();
        guild.gsn = 71 + static_cast<int32_t>(i);
        guild.name = row.name;
        guild.notice = row.notice;
        guild.exp = row.exp;
        guild.confirms = row.confirms;
        guild.createTime = now - (40 + 25 * static_cast<int64_t>(i)) * kDay;
        // Masters come from positions 9 to 11, managers from 6 to 8 and plain members from 3 to 5,
        // so nobody is in two guilds. A half, a third and a sixth add up to the guild's
        // experience, but for rounding.
        guild.members = {{players[9 + i].csn, Guild::Member::master, row.exp / 2},
                         {players[6 + i].csn, Guild::Member::manager, row.exp / 3},
                         {players[3 + i].csn, Guild::Member::plain, row.exp / 6}};
    }
    return guilds;
}

std::vector<int64_t> Cast::Applicants() const {
    return {players[0].csn, players[1].csn, players[2].csn};
}

}  // namespace standin
