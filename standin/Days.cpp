/*
 * Brings an account up to the present when a request comes in. CatchUp pulls back times that lie
 * ahead, follows the island season and gives up closed lands; if the day number has grown, it also
 * resets daily counts, moves the attendance boards and, in a new week, closes the ladders. These
 * steps compare today with account.day, so CatchUp replaces it after they have run and before the
 * cast attacks. CreateCharacter builds the first state with the same helpers.
 */
#include "standin/Days.h"

#include "standin/Call.h"
#include "standin/Rankings.h"
#include "tables/event/AttendanceTable.h"
#include "tables/event/CostEventListTable.h"
#include "tables/event/EventContentTable.h"
#include "tables/event/QuestTable.h"
#include "tables/item/ItemTable.h"
#include "tables/shop/ShopListTable.h"
#include "tables/social/CragmereMapInfoTable.h"

namespace standin {
namespace {
constexpr int32_t kStartGold = 5000, kStartDiamonds = 300, kCreatureTicket = 4001, kStartTickets = 10;
constexpr int32_t kGiftDiamonds = 100, kDaysAwayToReturn = 14;
constexpr int32_t kPointsForDefence = 10, kPointsForLostDefence = -5;
constexpr size_t kHistoryLength = 20;

// Keeps the newest fight in front. With 20 fights noted, another makes 21 and the oldest drops off
// the back.
void Note(std::vector<Fight>& history, const Fight& fight) {
    history.insert(history.begin(), fight);
    if (history.size() > kHistoryLength) history.pop_back();
}

const Player& Somebody(const World& world) {
    return world.cast.players[world.chance.Between(0, static_cast<int32_t>(world.cast.players.size()) - 1)];
}

/// Takes back times that are still to come. A clock that was ahead has set them, and until then no day would
/// begin and no box open.
void ForgetTheFuture(const World& world, Account& account) {
    // Lowers a time and never raises it, so past times and 0 stay as they are.
    const auto limit = [](int64_t& time, int64_t latest) { time = std::min(time, latest); };
    limit(account.day, DayOf(world.now));
    limit(account.luckyBox.endTime, world.now + kDay);
    for (TimeBox& box : account.timeBoxes) limit(box.endTime, world.now + SecondsToOpen(world, box));
    for (auto& [tab, shop] : account.eventShops) limit(shop.renewTime, world.now);
    for (auto& [offer, draw] : account.draws) limit(draw.discountTime, world.now);
    for (auto& [type, ladder] : account.ladders) limit(ladder.matchTime, world.now);
    for (auto& [map, land] : account.island.territories) limit(land.harvestTime, world.now);
}

// Clears the quests but keeps the state and count of event quests. The reset itself counts as a
// login: a daily login quest with a clearAmount of 1 is reached at once, while a running event
// login quest gains one with each reset.
void ResetQuests(const World& world, Account& account) {
    account.questPoints = 0;
    for (const QuestRecord* row : world.tables.questTable->getRecordList()) {
        Quest& quest = account.quests[row->index];
        if (row->quest != eQUEST::quest_event) quest = {};
        if (row->questClear != eQUEST_CLEAR::login || quest.state != Quest::running) continue;
        if (++quest.count >= row->clearAmount) quest.state = Quest::reached;
    }
}

/// Begins the board anew if the tables offer it now.
void OpenBoard(const World& world, Account& account, eATTENDANCE_TYPE type) {
    // The old board goes even if the tables offer no new one.
    std::erase_if(account.boards,
                  [&](const Board& board) { return board.type == static_cast<int32_t>(type); });
    const AttendRecordGroup* days = world.tables.attendanceTable->GetAttendRecordGroup(type, 0);
    if (days && world.IsOpen(days->GetFirstRecord()->systemTime))
        account.boards.emplace_back().type = static_cast<int32_t>(type);
}

void OpenEventBoards(const World& world, Account& account) {
    for (auto type : {eATTENDANCE_TYPE::event1, eATTENDANCE_TYPE::event2, eATTENDANCE_TYPE::event3})
        if (!std::ranges::count(account.boards, static_cast<int32_t>(type), &Board::type))
            OpenBoard(world, account, type);
}

// A board moves on only if its day was taken: day 6 taken becomes day 7, day 6 not taken stays.
// This has to come before the check for full boards, which looks for a day past the last record.
void MoveBoards(const World& world, Account& account) {
    for (Board& board : account.boards)
        if (std::exchange(board.isTaken, false)) ++board.day;
    // A stamp board that is full makes way for the next purchase of its product.
    std::erase_if(account.boards, [&](const Board& board) {
        // With 30 records the last stamp moves the day to 31, and 31 <= 30 fails, so the board and
        // its purchase go. They also go if the tables have lost the board's records.
        const AttendRecordGroup* days = world.tables.attendanceTable->GetAttendRecordGroup(
            static_cast<eATTENDANCE_TYPE>(board.type), board.product);
        if (board.product == 0 || (days && board.day <= std::ssize(days->recordList))) return false;
        account.purchases.erase(board.product);
        return true;
    });
    // The year counts too, or a player who returns in the same month a year later would get no new
    // monthly board.
    const DateTime today = WallClock(StartOf(DayOf(world.now))), lastSeen = WallClock(StartOf(account.day));
    if (today.Month() != lastSeen.Month() || today.Year() != lastSeen.Year())
        OpenBoard(world, account, eATTENDANCE_TYPE::normal);
    if (DayOf(world.now) - account.day >= kDaysAwayToReturn)
        OpenBoard(world, account, eATTENDANCE_TYPE::back);
    OpenEventBoards(world, account);
}

void ResetPurchases(const World& world, Account& account, e_MAXDAY period) {
    for (const ShopListRecord* row : world.tables.shopListTable->getRecordList())
        if (row->maxDay == period) account.purchases.erase(row->index);
}

// Starts from a fresh Ladder, so wins, losses and history do not carry over. A season that ends
// with 1130 points in rank 4 leaves lastPoints 1130, lastRank 4 and a waiting reward; rank 0
// leaves none waiting.
void EndSeason(Ladder& ladder, int32_t rank, int32_t startPoints) {
    Ladder next;
    next.points = startPoints;
    next.lastPoints = ladder.points;
    next.lastRank = rank;
    next.isRewardWaiting = rank > 0;
    ladder = next;
}

/// Mails what a claim would bring.
template <class Claim>
void MailReward(const World& world, Account& account, int32_t title, Claim claim) {
    // The claim changes call.me, and the account takes it back afterwards, even after a refusal.
    // This replaces the whole account, so do not hold references into it across the call.
    Call call(world, account, /*carries=*/0);
    call.mailTitle = title;
    try {
        claim(call);
    } catch (const Refusal&) {  // the tables have lost the reward, and every request would be refused for it
    }
    account = std::move(call.me);
}

void MailSeasonReward(const World& world, Account& account, int32_t type) {
    // The flag goes down before the claim, so a second call mails nothing.
    if (!std::exchange(account.ladders[type].isRewardWaiting, false)) return;
    MailReward(world, account, kMailSeason,
               [&](Call& call) { call.GrantGroup(SeasonReward(world, type, account.ladders[type])); });
}

// Mails steps that were reached but not claimed: 165 spent brings a step of 150 and not one of
// 200. They are not marked as claimed, so BeginWeek has to clear the sums in the same run.
void MailSpendGifts(const World& world, Account& account) {
    for (const CostEventListRecord* step : world.tables.costEventListTable->getRecordList())
        if (account.spent.contains(step->EventType) && account.spent[step->EventType] >= step->Count &&
            !std::ranges::count(account.claimedSpendSteps, step->index))
            MailReward(world, account, kMailGift,
                       [&](Call& call) { call.Grant(step->RewardIndex, step->RewardCount); });
}

// Runs once, however many weeks have passed. Waiting rewards are mailed first, because EndSeason
// overwrites the points and rank that they depend on; scores are cleared last, because the
// rankings still read them.
void BeginWeek(const World& world, Account& account) {
    ResetPurchases(world, account, e_MAXDAY::week);
    // A season that ends takes the place of the one before, whose reward the player may not have claimed.
    for (int32_t type : {Ladder::arena, Ladder::eventArena, Ladder::guildRaid, Ladder::tower})
        MailSeasonReward(world, account, type);
    MailSpendGifts(world, account);
    for (int32_t type : {Ladder::arena, Ladder::eventArena}) {
        Ladder& ladder = account.ladders[type];
        EndSeason(ladder, RankOf(ArenaRanking(world, account, type), account.csn),
                  world.Etc(kEtcEventPvpStartPoints));
    }
    // The page that gives the event arena's reward closes with the event.
    if (!EventArena(world)) MailSeasonReward(world, account, Ladder::eventArena);
    const std::vector<Standing> climbers = TowerRanking(world, account);
    const int32_t towerRank = RankOf(climbers, account.csn);
    // account.day still holds the day last seen, so the win is noted for the week that ends.
    if (towerRank == 1) account.towerWins[WeekOf(account.day)] = climbers.front().score;
    EndSeason(account.ladders[Ladder::tower], towerRank, 0);
    // Without a raid score of their own, players get no rank, whatever their guild has reached.
    EndSeason(account.ladders[Ladder::guildRaid], account.raidScore > 0 ? GuildRaidRank(world, account) : 0,
              0);
    account.spent.clear();
    account.claimedSpendSteps.clear();
    account.towerTimes.clear();
    account.furthest.erase(static_cast<int32_t>(eSTAGE_TYPE::tower));
    account.raidScore = 0;
}

/// Whether others find the player among their opponents.
bool IsInArena(const World& world, const Account& account) {
    return IsLadderSeason(world.now) && account.exp >= world.Etc(kEtcPvpOpenExp) &&
           !account.arenaTeam.empty();
}

// The defence holds against the same or a lower level: at level 10, an attacker of level 10 brings
// 10 points and one of level 11 costs 5. isWon is the player's win here, while Conquer notes true
// for the attacker. Wins and losses are not counted, so a defence does not bring an unranked
// player into the ranking.
void AttackInArena(const World& world, Account& account) {
    const Player& attacker = Somebody(world);
    Ladder& arena = account.ladders[Ladder::arena];
    Fight fight;
    fight.attacker = attacker.csn;
    fight.time = world.now;
    fight.isWon = attacker.level <= world.LevelOf(account);
    fight.isOpen = true;
    // The loss stops at zero points: with 3 points it is max(-5, -3) = -3.
    fight.change = fight.isWon ? kPointsForDefence : std::max(kPointsForLostDefence, -arena.points);
    arena.points += fight.change;
    Note(arena.history, fight);
}

/// The attack that a new day brings comes only with the player's next visit. A shield that was up in between
/// turns it away, though it may have run out since.
bool IsShielded(const World& world, int64_t lastDay, Territory& territory) {
    // A shield that has run out still spares the land once, if it ended after lastDay began. Take
    // a shield until 18:00 on day 12: a visit at noon that day is spared and sets hasSpared, so
    // the attack of day 13 goes through, although the shield ended after day 12 began.
    const bool isUp = territory.shieldEnd >= world.now;
    if (!isUp && (territory.shieldEnd <= StartOf(lastDay) || territory.hasSpared)) return false;
    return territory.hasSpared = true;
}

int32_t AttackOnIsland(const World& world, int64_t lastDay, Account& account) {
    for (auto& [map, territory] : account.island.territories) {
        // IsShielded comes last because it writes hasSpared, which would be wrong for closed lands
        // or those of others. At most one land falls, the first that passes.
        if (territory.holder != account.csn || !IsMapOpen(world, map) ||
            IsShielded(world, lastDay, territory))
            continue;
        Conquer(world, account, map, Somebody(world).csn);
        return map;
    }
    return 0;
}

// island.season is the start time of the season last seen, or 0 between seasons. A season is
// closed once, on the first visit in the gap or in the next season; coming from 0, the last souls
// and wins stay as they are.
void FollowIslandSeason(const World& world, Account& account) {
    Island& island = account.island;
    const int64_t season = IslandSeasonAt(world.now);
    if (season == island.season) return;
    if (island.season != 0) {
        // An untaken reward is mailed before lastSouls is overwritten, since its amount comes from
        // there.
        if (island.lastSouls > 0 && !island.isRewardTaken)
            account.AddMail(kMailSeason, kSouls, LastSeasonsSouls(world, island), world.now);
        island.lastSouls = std::exchange(island.souls, 0);
        island.lastWins = std::exchange(island.wins, 0);
        island.isRewardTaken = false;
    }
    island.season = season;
    island.territories.clear();
    if (season == 0) return;
    // The copy is set to the season's start, so harvests and battle times count from there however
    // late the player comes.
    World atStart = world;
    atStart.now = season;
    const auto& maps = world.tables.cragmereMapInfoTable->getRecordList();
    for (size_t i = 1; i < maps.size(); i += 2)
        Conquer(atStart, account, maps[i]->index, world.cast.players[i % world.cast.players.size()].csn);
}

/// A land that has closed would keep the player's place and defenders until the season ends.
void GiveUpClosedLands(const World& world, Account& account) {
    std::erase_if(account.island.territories, [&](const auto& land) {
        return land.second.holder == account.csn && !IsMapOpen(world, land.first);
    });
}
}  // namespace

// usn must be set before, as csn is derived from it: 4'200'017 gives 4'300'017.
void CreateCharacter(const World& world, Account& account, const std::string& name, int32_t tamer) {
    account.csn = account.usn + 100'000;
    account.name = name;
    account.day = DayOf(world.now);
    account.tamer = tamer;
    account.tamers[tamer] = {};
    account.gold = kStartGold;
    account.diamonds = kStartDiamonds;
    account.stamina = world.Etc(kEtcStaminaMax);
    account.staminaTime = world.now;
    account.AddItem(kCreatureTicket, kStartTickets);
    account.AddMail(kMailGift, kDiamonds, kGiftDiamonds, world.now);
    account.guilds = world.cast.Guilds(world.now);
    for (int32_t type : {Ladder::arena, Ladder::eventArena})
        account.ladders[type].points = world.Etc(kEtcEventPvpStartPoints);
    ResetQuests(world, account);
    OpenBoard(world, account, eATTENDANCE_TYPE::normal);
    OpenBoard(world, account, eATTENDANCE_TYPE::newbie);
    OpenEventBoards(world, account);
    FollowIslandSeason(world, account);
}

int32_t CatchUp(const World& world, Account& account) {
    if (!account.HasCharacter()) return 0;
    ForgetTheFuture(world, account);
    std::erase_if(account.quests, [&](const auto& quest) {  // the tables may have changed since
        return !world.tables.questTable->IsHasRecord(quest.first);
    });
    // The season comes first, as it drops the lands of an old season before closed ones are looked
    // for.
    FollowIslandSeason(world, account);
    GiveUpClosedLands(world, account);
    LuckyBox& box = account.luckyBox;
    if (box.endTime != 0 && box.endTime <= world.now) box.endTime = box.points = 0;

    const int64_t today = DayOf(world.now);
    if (today <= account.day) return 0;
    account.plays.clear();
    account.openedDays = {};
    ResetQuests(world, account);
    ResetPurchases(world, account, e_MAXDAY::day);
    MoveBoards(world, account);
    if (WeekOf(today) != WeekOf(account.day)) BeginWeek(world, account);
    const int64_t lastDay = std::exchange(account.day, today);
    if (IsInArena(world, account)) AttackInArena(world, account);
    return AttackOnIsland(world, lastDay, account);
}

int32_t SecondsToOpen(const World& world, const TimeBox& box) {
    const ItemTable& items = *world.tables.itemTable;
    return items.IsHasRecord(box.item) ? items.GetRecord(box.item)->grade * world.Etc(kEtcTimeBoxSeconds) : 0;
}

int32_t LastSeasonsSouls(const World& world, const Island& island) {
    const EventContentRecord* bonus =
        world.tables.eventContentTable->Find([&](const EventContentRecord& event) {
            return event.m_type == eSTAGE_TYPE::cragmere && event.m_itemType == eITEM_TYPE::zibsoul &&
                   world.IsOpen(event.m_systemTime);
        });
    const int64_t percent = 100 + (bonus ? bonus->m_value : 0);
    // Rounds up: 33 souls with a bonus of 10 give (3630 + 99) / 100 = 37.
    return static_cast<int32_t>(std::min<int64_t>((island.lastSouls * percent + 99) / 100, INT32_MAX));
}

// Works on places in the list, not on map indexes: day 1 closes places 2 and 3, day 2 places 6 and
// 7. Day 0 gives -2 and -1, so nothing closes.
std::vector<uint8_t> MapsClosingOn(const World& world, int64_t islandDay) {
    const auto& maps = world.tables.cragmereMapInfoTable->getRecordList();
    std::vector<uint8_t> closing;
    for (int64_t i : {4 * islandDay - 2, 4 * islandDay - 1})
        if (i >= 0 && i < std::ssize(maps)) closing.push_back(static_cast<uint8_t>(maps[i]->index));
    return closing;
}

bool IsMapOpen(const World& world, int32_t map) {
    if (!IsIslandSeason(world.now)) return false;
    for (int64_t day = 1; day <= IslandDay(world.now); ++day)
        if (std::ranges::count(MapsClosingOn(world, day), map)) return false;
    return true;
}

void NoteAttack(const World& world, Territory& territory, int64_t attacker, bool isWon) {
    Fight fight;
    fight.attacker = attacker;
    fight.time = world.now;
    fight.isWon = isWon;
    Note(territory.history, fight);
}

// Adds the territory if the account has none for the map. The history stays, but shield and
// defenders go, so callers set those on the returned territory.
Territory& Conquer(const World& world, Account& account, int32_t map, int64_t holder) {
    Territory& territory = account.island.territories[map];
    territory.holder = holder;
    territory.harvestTime = world.now;
    territory.shieldEnd = 0;
    territory.hasSpared = false;
    territory.team.clear();
    NoteAttack(world, territory, holder, true);
    return territory;
}

}  // namespace standin
