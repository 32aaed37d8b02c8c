/*
 * Runs the two arenas and the tower, from finding an opponent or floor to fights, rankings and
 * season rewards. A fight takes two requests: the start handler checks entry and opens a battle on
 * the account, and the end handler closes it and books the result. Arena results go into the
 * Ladder picked by the request's type, which also holds the opponents on offer and the history of
 * attacks. Tower results go into best times by floor. The other players come from call.cast, and
 * rankings are worked out anew for each request.
 */
#include "protocol/ladder_generated.h"
#include "standin/Rankings.h"
#include "standin/Routes.h"
#include "standin/handlers/Battles.h"
#include "tables/social/EventPvpTable.h"
#include "tables/stage/StageTable.h"

// The arenas and the tower.
namespace standin {
namespace {
using namespace wire;
// A win outweighs a loss two to one, so a player who wins more than one fight in three tends to
// climb.
constexpr int32_t kPointsForWin = 20, kPointsForLoss = -10, kLegends = 6;
constexpr size_t kOpponents = 3;
constexpr int64_t kFreeMatchAfter = 10 * kMinute;

// The type comes from the request and indexes the ladders, so it is checked first. Only the two
// arenas pass; ClaimSeason lets the other ladders in by itself.
Ladder& ArenaOf(Call& call, int32_t type) {
    Need(type == Ladder::arena || type == Ladder::eventArena, Code::eNotFindTable);
    return call.me.ladders[type];
}

/// Opponents are for fighting, so none are sought either while nobody can be fought.
void NeedArenaOpen(Call& call, int32_t type) {
    // The ordinary arena follows the ladder season, the event arena the start time of its own
    // record. A null cup counts as closed.
    const EventPvpRecord* cup = type == Ladder::arena ? nullptr : EventArena(call);
    Need(type == Ladder::arena ? IsLadderSeason(call.now) : cup && call.IsOpen(cup->start_SystemTime),
         Code::eTimeEnd);
}

// Anything but the ordinary arena maps to the event stage type, so callers must have passed the
// type through ArenaOf first, as StartFight and EndFight do.
eSTAGE_TYPE StageTypeOf(int32_t arena) {
    return arena == Ladder::arena ? eSTAGE_TYPE::pvp : eSTAGE_TYPE::event_Pvp;
}

Offset<PvPCharInfo> Write(Call& call, const Player& other) {
    // Creatures and team places are parallel lists: the creature at index i stands at team[i]. The
    // counter relies on ListOf visiting the creatures once each and in order, and the team must be
    // at least as long as the creature list.
    size_t i = 0;
    const auto team = ListOf(call, other.creatures, [&](const Creature& creature) {
        const auto& skills = creature.skills;
        return CreatePvPZibbetInfo(call.out, creature.id, other.team[i++].position, creature.exp,
                                   creature.grade, skills[0], skills[1], skills[2], skills[3], skills[4]);
    });
    // FlatBuffers doesn't allow a string or vector to be built while a table is open, so the
    // nested parts are made as arguments, before the table starts. The qualified call picks the
    // Write declared in standin itself rather than this one.
    return CreatePvPCharInfo(call.out, other.csn, call.out.CreateString(other.name), other.tamer, other.exp,
                             other.points, team, standin::Write(call, other.campBuffs));
}

List<PvPCharInfo> WriteAll(Call& call, const std::vector<int64_t>& csns) {
    return ListOf(call, csns, [&](int64_t csn) { return Write(call, Held(call.cast.Find(csn))); });
}

// The arenas

Answer SetTeam(Call& call, const C2S_PvPZibbetPos& request) {
    const MessageList<SNnValue> wanted(request.PvPZibbetPos());
    std::vector<Place> team;
    for (const SNnValue* place : wanted) team.emplace_back(place->SN(), place->Value());
    // The check comes before the assignment, so that a refused team doesn't replace the stored
    // one.
    call.NeedTeam(team);
    call.me.arenaTeam = team;
    return Success(call);
}

/// Picks those nearest in points who are not on offer now.
void Match(Call& call, Ladder& ladder) {
    // Leaving out the current opponents makes a rematch offer new faces. If too few others remain,
    // the list comes out shorter than three, or empty.
    std::vector<const Player*> others;
    for (const Player& other : call.cast.players)
        if (!std::ranges::count(ladder.opponents, other.csn)) others.push_back(&other);
    // With 100 points on the ladder and others at 90, 130, 105 and 60, the distances are 10, 30, 5
    // and 40, so 105, 90 and 130 are chosen. The stable sort leaves equal distances in cast order,
    // which keeps the choice repeatable.
    std::stable_sort(others.begin(), others.end(), [&](const Player* a, const Player* b) {
        return std::abs(a->points - ladder.points) < std::abs(b->points - ladder.points);
    });
    // Cleared only now, since the filter above still needed the old list.
    ladder.opponents.clear();
    for (size_t i = 0; i < std::min(kOpponents, others.size()); ++i)
        ladder.opponents.push_back(others[i]->csn);
    ladder.matchTime = call.now;
}

Answer Opponents(Call& call, const C2S_PvPMatching& request) {
    Ladder& ladder = ArenaOf(call, request.PvPType());
    // Worked out at each call, because Match moves matchTime: a match made four minutes ago leaves
    // six, and after a new match the answer tells the full ten.
    const auto secondsLeft = [&] {
        return std::max<int64_t>(0, ladder.matchTime + kFreeMatchAfter - call.now);
    };
    if (!request.IsGetData()) NeedArenaOpen(call, request.PvPType());
    // A new match costs diamonds or a finished wait. With IsGetData set, the stored list can be
    // read without either.
    if (request.IsUseCashDia())
        call.Pay(kDiamonds, call.Etc(kEtcPvpRematchCash));
    else
        Need(request.IsGetData() || secondsLeft() == 0, Code::eTimeNotStart);
    // A plain read also matches when nothing is stored, as after EndFight has cleared the list.
    if (!request.IsGetData() || ladder.opponents.empty()) Match(call, ladder);
    return CreateS2C_PvPMatching(call.out, GoldUpdate(call), WriteAll(call, ladder.opponents), secondsLeft(),
                                 SpendTotals(call));
}

Answer StartFight(Call& call, const C2S_StartPvP& request) {
    Ladder& ladder = ArenaOf(call, request.PvPType());
    const Player& opponent = Held(call.cast.Find(request.CSNTarget()));
    Need(call.me.exp >= call.Etc(kEtcPvpOpenExp), Code::eOutOfLevel);
    NeedArenaOpen(call, request.PvPType());
    if (request.Revenge()) {
        // Revenge needs an attack by this opponent that is still open, and closes it, so each
        // attack can be avenged once. History sends the same flag to the client.
        const auto attack = std::ranges::find_if(ladder.history, [&](const Fight& fight) {
            return fight.attacker == opponent.csn && fight.isOpen;
        });
        Need(attack != ladder.history.end(), Code::eNotFind);
        attack->isOpen = false;
    }
    // The arena's stage is the last one listed for its type. EndFight gets its stage back from
    // CloseBattle and takes the reward group from there.
    const auto& stages = call.tables.stageTable->GetRecordList(StageTypeOf(request.PvPType()), 1);
    Need(!stages.empty(), Code::eNotFindTable);
    OpenBattle(call, *stages.back(), request.IsUseCashDia());
    // Kept with the battle so that EndFight can report this opponent's rank.
    call.me.battle.opponent = opponent.csn;
    return CreateS2C_StartPvP(call.out, GoldUpdate(call), QuestUpdates(call), SpendTotals(call));
}

Answer EndFight(Call& call, const C2S_EndPvP& request) {
    Ladder& ladder = ArenaOf(call, request.PvPType());
    const StageRecord& stage = CloseBattle(call, StageTypeOf(request.PvPType()));
    CountPlay(call, stage);
    ++(request.Victory() ? ladder.wins : ladder.losses);
    // Points never fall below zero: a loss at 5 points leaves 0, a win at 5 gives 25.
    ladder.points = std::max(0, ladder.points + (request.Victory() ? kPointsForWin : kPointsForLoss));
    // The next request for opponents then finds an empty list and matches against the new points.
    ladder.opponents.clear();
    if (request.Victory()) call.GrantGroup(stage.rewardIdx);
    // The battle is closed by now, so the opponent is read from call.before. The ranking is made
    // after the points have changed and thus includes this result.
    return CreateS2C_EndPvP(
        call.out, ladder.points, ItemUpdates(call),
        RankOf(ArenaRanking(call, call.me, request.PvPType()), call.before.battle.opponent));
}

Answer ArenaRanks(Call& call, const C2S_PvPRank& request) {
    // Called only for its check of the type.
    ArenaOf(call, request.PvPType());
    // The request's Type chooses the page through the last argument. Each row's rank is then
    // looked up in that same list.
    const std::vector<Standing> ranking = ArenaRanking(call, call.me, request.PvPType(), request.Type() == 0);
    const auto rows = ListOf(call, ranking, [&](const Standing& line) {
        return CreatePvPRankDirect(call.out, RankOf(ranking, line.csn), line.name.c_str(), line.score,
                                   line.tamer);
    });
    // The client keeps one rank of its own, so both pages tell that of the running season.
    return CreateS2C_PvPRank(call.out, rows,
                             RankOf(ArenaRanking(call, call.me, request.PvPType()), call.me.csn));
}

Answer History(Call& call, const C2S_PvPHistory& request) {
    const Ladder& ladder = ArenaOf(call, request.PvPType());
    // Made once, outside the lambda, and shared by the rows.
    const std::vector<Standing> ranking = ArenaRanking(call, call.me, request.PvPType());
    return CreateS2C_PvPHistory(call.out, ListOf(call, ladder.history, [&](const Fight& fight) {
                                    const Player& other = Held(call.cast.Find(fight.attacker));
                                    return CreatePvPHistoryCommonDirect(
                                        call.out, other.csn, other.tamer, fight.isWon, fight.isOpen,
                                        RankOf(ranking, other.csn), fight.change, other.points,
                                        other.name.c_str());
                                }));
}

Answer Attacker(Call& call, const C2S_PvPHistory_Detail& request) {
    return CreateS2C_PvPHistory_Detail(call.out, WriteAll(call, {request.CSNTarget()}));
}

Answer ClaimSeason(Call& call, const C2S_PvPReward& request) {
    const int32_t type = request.Type();
    // The tower and the guild raid have season rewards too, but ArenaOf would refuse them.
    Ladder& ladder =
        type == Ladder::tower || type == Ladder::guildRaid ? call.me.ladders[type] : ArenaOf(call, type);
    // Testing and clearing the flag in one step makes a second claim fail.
    Need(std::exchange(ladder.isRewardWaiting, false), Code::eRewardRecv);
    call.mailTitle = kMailSeason;
    // Set before the grant, as in the other handlers that use it.
    call.needsRoom = true;
    const int32_t reward = SeasonReward(call, type, ladder);
    Need(reward > 0, Code::eNotFindTable);
    call.GrantGroup(reward);
    return CreateS2C_PvPReward(call.out, GrantedItems(call, true), ItemUpdates(call), GoldUpdate(call),
                               QuestUpdates(call), ladder.lastRank);
}

// The tower

Answer StartFloor(Call& call, const C2S_StartTower& request) {
    const StageRecord& floor = Row(call.tables.stageTable, request.StageID());
    // The id comes from the client and could name a stage of another kind.
    Need(floor.stageType == eSTAGE_TYPE::tower, Code::eNotFindTable);
    Need(call.me.exp >= call.Etc(kEtcTowerOpenExp), Code::eOutOfLevel);
    Need(IsLadderSeason(call.now), Code::eTimeEnd);
    OpenBattle(call, floor, request.IsUseCashDia());
    return CreateS2C_StartTower(call.out, GoldUpdate(call), QuestUpdates(call), 0, SpendTotals(call));
}

Answer EndFloor(Call& call, const C2S_EndTower& request) {
    const StageRecord& floor = CloseBattle(call, eSTAGE_TYPE::tower);
    // The start time comes from call.before because CloseBattle has already run. The lower bound
    // of one second matters: zero in towerTimes stands for a floor without a time. The upper bound
    // of a day keeps the cast within 32 bits.
    const auto seconds =
        static_cast<int32_t>(std::clamp<int64_t>(call.now - call.before.battle.startTime, 1, kDay));
    // Stamina is paid for a lost floor as well.
    PayStamina(call, floor.stamina);
    if (request.IsClear()) {
        WinStage(call, floor);
        // A first visit creates the entry with zero, which any time replaces. After that only
        // faster runs count: with a best of 95, a run of 80 is stored and one of 120 is not.
        int32_t& best = call.me.towerTimes[floor.index];
        if (best == 0 || seconds < best) best = seconds;
    }
    return CreateS2C_EndTower(call.out, ItemUpdates(call), GoldUpdate(call), 0, call.me.exp,
                              QuestUpdates(call), StaminaUpdate(call), GrantedItems(call, false),
                              Granted(call, kGold), Granted(call, kDiamonds), Granted(call, kStamina), 0, 0,
                              0, seconds, SpendTotals(call));
}

Answer TowerRanks(Call& call, const C2S_TowerRank&) {
    // One ranking serves both the rows and the player's own rank.
    const std::vector<Standing> ranking = TowerRanking(call, call.me);
    const auto rows = ListOf(call, ranking, [&](const Standing& line) {
        return CreateTowerRankCommonDirect(call.out, RankOf(ranking, line.csn), line.name.c_str(), line.score,
                                           line.tamer);
    });
    return CreateS2C_TowerRank(call.out, rows, RankOf(ranking, call.me.csn));
}

/// In the weeks that the player has not won, the strongest of the cast did so by turns.
Answer Legends(Call& call, const C2S_TowerLegend&) {
    // Counts from the end of the cast, which therefore has to be ordered with the strongest last
    // and hold at least three players.
    const auto strongest = call.cast.players.rbegin();
    const Account& me = call.me;
    std::vector<Offset<TowerLegendCommon>> rows;
    // Starts with the week before the current one and goes back until six rows are filled.
    // Everything follows from the week number, so a past week shows the same winner each time:
    // week 2900 gives strongest[2] and adds 30 seconds, as 2900 % 41 is 30.
    for (int64_t week = WeekOf(DayOf(call.now)) - 1; rows.size() < kLegends; --week) {
        const Player& other = strongest[week % 3];
        const auto own = me.towerWins.find(static_cast<int32_t>(week));
        const bool isOwn = own != me.towerWins.end();
        auto seconds = isOwn ? own->second : static_cast<int32_t>(week % 41);
        // A cast winner's time is the sum of their floor times plus that small weekly offset. The
        // player's own wins are stored as finished totals.
        if (!isOwn)
            for (const auto& [floor, time] : other.towerTimes) seconds += time;
        // The row isn't in the list yet when its date is computed, so the first is dated one week
        // back and the sixth six weeks.
        rows.push_back(CreateTowerLegendCommonDirect(call.out, (isOwn ? me.name : other.name).c_str(),
                                                     seconds, isOwn ? me.tamer : other.tamer,
                                                     call.now - (std::ssize(rows) + 1) * 7 * kDay));
    }
    return CreateS2C_TowerLegendDirect(call.out, &rows);
}

Answer FloorHolders(Call& call, const C2S_TowerOwnerList&) {
    std::map<int32_t, Standing> fastest;
    // Generic because cast players and the account are different types that both have towerTimes.
    const auto add = [&](const auto& climber) {
        for (const auto& [floor, seconds] : climber.towerTimes)
            if (!fastest.contains(floor) || seconds < fastest[floor].score)
                fastest[floor] = {climber.csn, climber.name, climber.tamer, seconds};
    };
    for (const Player& other : call.cast.players) add(other);
    add(call.me);
    const auto holders = ListOf(call, fastest, [&](const auto& entry) {
        const auto& [floor, holder] = entry;
        // The first field holds the floor here, where TowerRanks puts the rank in the same table
        // type. The map yields floors in ascending order.
        return CreateTowerRankCommonDirect(call.out, floor, holder.name.c_str(), holder.score, holder.tamer);
    });
    return CreateS2C_TowerOwnerList(call.out, holders,
                                    ListOf(call, call.me.towerTimes, [&](const auto& time) {
                                        return CreateTowerClearIDCommon(call.out, time.first, time.second);
                                    }));
}
}  // namespace

// Handlers without flags send none of the account updates in their answers. For the others, the
// flags match the updates that the answer carries.
void AddLadderRoutes(Routes& routes) {
    routes.Add(Id::eC2S_PvPZibbetPos, SetTeam);
    routes.Add(Id::eC2S_PvPMatching, Opponents, wallet | spending);
    routes.Add(Id::eC2S_StartPvP, StartFight, wallet | quests | spending);
    routes.Add(Id::eC2S_EndPvP, EndFight, items);
    routes.Add(Id::eC2S_PvPRank, ArenaRanks);
    routes.Add(Id::eC2S_PvPHistory, History);
    routes.Add(Id::eC2S_PvPHistory_Detail, Attacker);
    routes.Add(Id::eC2S_PvPReward, ClaimSeason, items | wallet | quests);
    routes.Add(Id::eC2S_StartTower, StartFloor, wallet | quests | spending);
    routes.Add(Id::eC2S_EndTower, EndFloor, items | wallet | stamina | quests | spending);
    routes.Add(Id::eC2S_TowerRank, TowerRanks);
    routes.Add(Id::eC2S_TowerLegend, Legends);
    routes.Add(Id::eC2S_TowerOwnerList, FloorHolders);
}

}  // namespace standin
