/*
 * Builds ready-made accounts by name: one without a character, one midway and one far along. Maker
 * creates a character through CreateCharacter, and its methods then add to or replace parts of
 * that account. The order of calls matters: creatures are named by their place in the collection,
 * so they must be there before they are dressed, defend a land or fill a draw history. Times are
 * set back from world.now, so the accounts look equally recent whenever they are made.
 */
#include "standin/SampleAccounts.h"

#include "standin/Days.h"
#include "tables/creature/EntityTable.h"
#include "tables/event/AttendanceTable.h"
#include "tables/event/QuestTable.h"
#include "tables/item/ItemTable.h"
#include "tables/stage/StageTable.h"
#include "tables/text/LocalTutoTable.h"
#include "tables/text/TutoTable.h"

namespace standin {
namespace {
constexpr int64_t kUsn = 4'200'017;
constexpr int32_t kTeamPositions[] = {2, 4, 6, 7, 9};

/// Fills an account with the sample game's things, which it names by their indexes.
struct Maker {
    // usn comes before CreateCharacter, which derives csn from it. The welcome mail is cleared
    // because Mails dates its mails by how many there are. The tutorial ends at the table's last
    // step.
    Maker(const World& world, const char* name, int32_t tamer, int32_t level) : world(world) {
        me.usn = kUsn;
        CreateCharacter(world, me, name, tamer);
        me.exp = Exp(eEXP_KIND::user, level);
        me.mail.clear();
        for (const TutoRecord* step : world.tables.tutoTable->getRecordList()) me.tutorialStep = step->index;
        for (const LocalTutoRecord* guide : world.tables.localTutoTable->getRecordList())
            me.subTutorials.push_back(guide->index);
    }

    /// Returns a total about two fifths into the level.
    int32_t Exp(eEXP_KIND kind, int32_t level) const {
        const int32_t start = ExpOfLevel(world.tables, kind, level);
        // From 1000 to 1500 this gives 1000 + 500 * 2 / 5 = 1200.
        return start + (ExpOfLevel(world.tables, kind, level + 1) - start) * 2 / 5;
    }

    // A creature gets as many skills as its grade, each three levels below the one before and at
    // least 1: grade 3 at level 9 gives 7, 4 and 1.
    void Creatures(std::initializer_list<std::array<int32_t, 3>> idGradeLevel) {
        for (const auto& [id, grade, level] : idGradeLevel) {
            Creature& creature = me.AddCreature(id, grade, Exp(eEXP_KIND::entity, level));
            for (int32_t slot = 0; slot < grade; ++slot)
                creature.skills[slot] = std::max(1, level - 2 - 3 * slot);
        }
        // The first five creatures form the arena team, so at least five must be there. Call this
        // once per account, as a second call would add the same five again.
        for (size_t i = 0; i < std::size(kTeamPositions); ++i)
            me.arenaTeam.emplace_back(me.creatures[i].serial, kTeamPositions[i]);
    }

    void Stacks(std::initializer_list<std::pair<int32_t, int32_t>> idCount) {
        for (const auto& [id, count] : idCount) me.SetCount(id, count);
    }

    /// Level 0 leaves the item without experience.
    int64_t Equipment(int32_t id, int32_t level) {
        // Taken before the item is added, so the first item has n = 0 and gets titles 1 and 8. The
        // two titles are 7 apart in a circle of 15 and so never equal.
        const auto n = static_cast<int32_t>(me.items.size());
        Item& item = me.AddItem(id);
        item.exp = level > 0 ? ExpOfLevel(world.tables, eEXP_KIND::item, level) : 0;
        item.titles = {1 + n % 15, 1 + (n + 7) % 15};
        item.titleStats = {21 + n % 9, 30};
        return item.serial;
    }

    int64_t TamerEquipment(int32_t id, int32_t exp) {
        // The tens digit tells the kind: 60221 has 2 and gets a title, 60211 has 1 and gets none.
        const bool hasTitle = id / 10 % 10 == 2;
        Item& item = me.AddItem(id);
        item.exp = exp;
        if (hasTitle) item.titles[0] = 4, item.titleStats[0] = 17;
        return item.serial;
    }

    void Dress(size_t creature, std::initializer_list<int32_t> ids, int32_t level) {
        // The tens digit also picks the slot: 50121 goes to slot 1, so it must not be 0. Each
        // further piece is a level lower: three pieces from level 8 get 8, 7 and 6.
        for (int32_t id : ids) me.creatures[creature].equipment[id / 10 % 10 - 1] = Equipment(id, level--);
    }

    void Mails(std::initializer_list<std::array<int32_t, 3>> titleItemCount) {
        // The mails so far set the age: the first is 1 hour old, the next 8, then 15.
        for (const auto& [title, item, count] : titleItemCount)
            me.AddMail(title, item, count, world.now - (1 + 7 * std::ssize(me.mail)) * kHour);
    }

    void Cleared(std::initializer_list<int32_t> stages) {
        // Keeps one stage for each type; of several with the same type, the last one handled
        // stays.
        for (const StageRecord* stage : world.tables.stageTable->GetRecords(stages))
            me.furthest[static_cast<int32_t>(stage->stageType)] = stage->index;
    }

    /// Counts the quests so far. Those in `claimed` have given their points.
    void Quests(std::map<int32_t, int32_t> counts, std::initializer_list<int32_t> claimed) {
        // The points are summed first, because quests of the kind quest_complete take them as
        // their count. A quest without an entry in `counts` counts 0, and `claimed` wins over the
        // state that follows from the count.
        for (const QuestRecord* row : world.tables.questTable->GetRecords(claimed))
            me.questPoints += row->questExp;
        for (const QuestRecord* row : world.tables.questTable->getRecordList()) {
            Quest& quest = me.quests[row->index];
            quest.count = row->quest == eQUEST::quest_complete ? me.questPoints : counts[row->index];
            quest.state = quest.count >= row->clearAmount ? Quest::reached : Quest::running;
            if (std::ranges::count(claimed, row->index)) quest.state = Quest::claimed;
        }
    }

    void OnBoard(eATTENDANCE_TYPE type, int32_t day, bool isTaken, int32_t product = 0) {
        // Replaces the board that CreateCharacter may have opened. A board with a product also
        // needs its purchase, which MoveBoards takes away once the board is full.
        std::erase_if(me.boards,
                      [&](const Board& board) { return board.type == static_cast<int32_t>(type); });
        Board& board = me.boards.emplace_back();
        board.type = static_cast<int32_t>(type);
        board.product = product;
        board.day = day;
        board.isTaken = isTaken;
        if (product != 0) me.purchases[product] = 1;
    }

    void Trained(int32_t row, int32_t level, int32_t first, int32_t second) {
        me.campBuffs[row].level = level;
        me.campBuffs[row].values = {first, second};
    }

    void Box(int32_t item, int64_t endTime) {
        TimeBox& box = me.timeBoxes.emplace_back();
        box.serial = me.nextSerial++;
        box.item = item;
        box.endTime = endTime;
    }

    // Makes up one draw for each creature owned, the newest first: 2, 7, 12 hours ago and so on.
    // The second of every three lines is a duplicate. Creatures that the tables do not know are
    // skipped without leaving a gap in the times.
    void Drew(int32_t drawId, int32_t sincePick) {
        Draw& draw = me.draws[drawId];
        draw.sincePick = sincePick;
        draw.total = sincePick + 20;
        for (const Creature& creature : me.creatures) {
            const EntityRecord* form = world.tables.entityTable->GetRecord(creature.id);
            if (!form) continue;
            Draw::Line line;
            line.time = world.now - (2 + 5 * std::ssize(draw.history)) * kHour;
            line.type = draw.history.size() % 3 == 1 ? Draw::Line::duplicate : Draw::Line::creature;
            // The owned creature may have evolved, so the line shows the lowest form. A duplicate
            // names the species and the number of pieces instead.
            const EntityRecord& first = *world.tables.entityTable->GetRecord_MinEvolution(form->zibbetidx);
            line.id = line.type == Draw::Line::creature ? first.index : first.zibbetidx;
            line.count = line.type == Draw::Line::creature ? 1 : first.pieceNum;
            line.rare = first.grade >= eENTITY_GRADE::SR ? static_cast<int32_t>(first.grade) - 1 : 0;
            draw.history.push_back(line);
        }
    }

    // The attacks are for show and need not add up to the points, wins or losses. They lie 3, 12,
    // 21 hours back, newest first, and begin with a loss; every second one is won. The ladder is
    // returned so that a last season can be added.
    Ladder& Fought(int32_t type, int32_t points, int32_t wins, int32_t losses, int32_t attacks) {
        Ladder& ladder = me.ladders[type];
        ladder.points = points;
        ladder.wins = wins;
        ladder.losses = losses;
        for (int32_t i = 0; i < attacks; ++i) {
            Fight& fight = ladder.history.emplace_back();
            fight.attacker = world.cast.players[(8 + 5 * i) % world.cast.players.size()].csn;
            fight.time = world.now - (3 + 9 * i) * kHour;
            fight.isWon = i % 2 == 1;
            fight.isOpen = i % 3 == 0;
            fight.change = fight.isWon ? 10 : -5;
        }
        return ladder;
    }

    // The time grows by 11 with each floor: 2 floors from 52 take 63 and 74 seconds. Expects empty
    // towerTimes, as their number ends the loop; a shorter table ends it earlier.
    void Climbed(size_t floors, int32_t seconds) {
        for (const StageRecord* floor : world.tables.stageTable->GetRecordList(eSTAGE_TYPE::tower, 1)) {
            if (me.towerTimes.size() == floors) break;
            me.towerTimes[floor->index] = seconds += 11;
            Cleared({floor->index});
        }
    }

    /// The creatures at those positions of the collection defend the map.
    void Holds(int32_t map, std::initializer_list<size_t> creatures, int64_t hours, int64_t shieldHours = 0) {
        if (me.island.season == 0) return;
        // Plays two battles, so that the history has both: with hours = 3, one of the cast takes
        // the map 5 hours ago and the player 3 hours ago. Conquer empties the team and the shield,
        // so these are set after it. A team has room for five, one for each position.
        World then = world;
        then.now -= (hours + 2) * kHour;
        Conquer(then, me, map, world.cast.players[map % world.cast.players.size()].csn);
        then.now += 2 * kHour;
        Territory& territory = Conquer(then, me, map, me.csn);
        for (size_t i : creatures)
            territory.team.emplace_back(me.creatures[i].serial, kTeamPositions[territory.team.size()]);
        if (shieldHours > 0) territory.shieldEnd = world.now + shieldHours * kHour;
    }

    const World& world;
    Account me;
};

Account Mid(const World& world) {
    Maker make(world, "Robin", 2, 10);
    Account& me = make.me;
    me.gold = 48'250, me.diamonds = 1'340, me.coins = 85, me.souls = 610, me.mileage = 230;
    me.stamina = 41, me.staminaTime = world.now - 73;

    make.Creatures({{10013, 3, 9},
                    {10032, 2, 8},
                    {10093, 2, 10},
                    {10042, 3, 7},
                    {10052, 1, 6},
                    {10082, 2, 5},
                    {10022, 1, 3},
                    {10122, 2, 1}});
    make.Stacks({{1001, 34}, {1003, 45}, {1005, 12}, {1006, 31},   {1007, 18},   {2001, 27},
                 {2002, 16}, {3001, 38}, {3002, 9},  {3003, 2},    {3101, 22},   {3102, 19},
                 {3103, 7},  {3111, 4},  {3201, 26}, {3202, 6},    {4001, 13},   {4002, 3},
                 {4101, 8},  {4102, 1},  {4301, 5},  {90005, 140}, {90006, 175}, {90007, 95}});
    make.Dress(0, {50112, 50121, 50131}, 8);
    make.Dress(1, {50211}, 4);
    for (int32_t id : {50221, 50311, 50432}) make.Equipment(id, 1);
    make.Equipment(50111, 10);
    me.tamers[2].equipment = {make.TamerEquipment(60211, 200), make.TamerEquipment(60221, 100)};
    make.TamerEquipment(60211, 0);
    make.Trained(0, 2, 9, 84);

    make.Cleared({10110, 50101, 60101, 240102});
    me.plays = {{PlayGroup(eSTAGE_TYPE::mon), 1},
                {PlayGroup(eSTAGE_TYPE::tower), 2},
                {PlayGroup(eSTAGE_TYPE::pvp), 3}};
    make.Mails({{kMailGift, kDiamonds, 50}, {kMailFestival, 3002, 3}, {kMailThanks, 0, 0}});
    make.Quests({{1, 1}, {2, 3}, {3, 14}, {5, 17}, {7, 1}}, {1});
    make.OnBoard(eATTENDANCE_TYPE::normal, 6, true);
    make.OnBoard(eATTENDANCE_TYPE::newbie, 5, true);
    make.OnBoard(eATTENDANCE_TYPE::event1, 3, true);
    me.spent[1] = 165, me.claimedSpendSteps = {1};

    me.purchases[3001] = 1;
    me.luckyBox.points = 64;
    make.Box(4201, 0);
    make.Box(4202, 0);
    make.Drew(1, 11);

    make.Fought(Ladder::arena, 1'130, 15, 4, 3);
    make.Fought(Ladder::eventArena, 1'020, 2, 1, 1);
    make.Climbed(2, 52);
    me.guilds[0].members.emplace_back(me.csn, Guild::Member::plain, 320);
    // Has to be above 0 for the guild's rank to count when the week ends.
    me.raidScore = 8'760;
    me.island.souls = 240, me.island.wins = 1;
    // Places 6 and 7 lie outside the arena team, which holds 0 to 4.
    make.Holds(1, {6, 7}, 3);
    return me;
}

void RichCollection(Maker& make) {
    Account& me = make.me;
    // Two species are left to be made from their pieces, or drawn.
    make.Creatures({{10014, 5, 45},
                    {10034, 4, 44},
                    {10094, 5, 43},
                    {10044, 4, 42},
                    {10114, 5, 41},
                    {10154, 4, 40},
                    {10073, 3, 37},
                    {10133, 4, 33},
                    {10103, 3, 28},
                    {10063, 2, 24},
                    {10052, 2, 19},
                    {10082, 1, 12},
                    {10022, 1, 7},
                    {10122, 2, 1}});
    // Counts just the kinds that stack, and varies the numbers: the first row gives 8'000 + 13 =
    // 8'013 and the second 400 + 26 = 426, while a piece as the third gives 170 + 39 = 209.
    int32_t n = 0;
    for (const ItemRecord* row : make.world.tables.itemTable->getRecordList()) {
        using enum eITEM_TYPE;
        constexpr eITEM_TYPE stacked[] = {piece,    expitem,    material,   cupon, clearticket,
                                          namecard, packagebox, guildpoint, pvp,   defence};
        if (!std::ranges::count(stacked, row->itemType)) continue;
        ++n;
        me.SetCount(row->index, (row->isZibbetPiece() ? 170 : n % 2 ? 8'000 : 400) + 13 * n);
    }
    // Comes after the loop, which could otherwise overwrite it.
    me.SetCount(1016, 23);
    make.Dress(0, {50114, 50124, 50134}, 40);
    make.Dress(1, {50213, 50223, 50233}, 28);
    make.Dress(2, {50314, 50322, 50433}, 19);
    make.Dress(3, {50412, 50422}, 15);
    // The remainder spreads the levels from 1 to 7: 50111 % 7 is 5, which gives level 6.
    for (int32_t id : {50111, 50121, 50131, 50212, 50232, 50313, 50324, 50331, 50414, 50423})
        make.Equipment(id, 1 + id % 7);
    make.Equipment(50112, 20);
    make.Equipment(50221, 10);

    me.tamers[1].equipment = {make.TamerEquipment(60112, 700), 0};
    me.tamers[2] = {};
    me.tamers[3].equipment = {make.TamerEquipment(60314, 0), make.TamerEquipment(60323, 2'600)};
    for (int32_t id : {60311, 60311, 60321, 60321}) make.TamerEquipment(id, 500);
    for (int32_t id : {60111, 60121, 60212, 60312, 60411}) make.TamerEquipment(id, 0);
    make.Trained(0, 10, 96, 1'040);
    make.Trained(1, 7, 118, 57);
    make.Trained(2, 4, 21, 133);
}

void RichRivalry(Maker& make) {
    Account& me = make.me;
    // Sets what EndSeason would leave behind, so the reward can be claimed. The tower and the
    // guild raid have no fights of their own and get just this.
    const auto waits = [](Ladder& ladder, int32_t points, int32_t rank) {
        ladder.lastPoints = points;
        ladder.lastRank = rank;
        ladder.isRewardWaiting = true;
    };
    waits(make.Fought(Ladder::arena, 2'045, 1'287, 346, 8), 2'310, 1);
    waits(make.Fought(Ladder::eventArena, 1'560, 52, 29, 4), 1'710, 4);
    waits(me.ladders[Ladder::tower], 0, 3);
    waits(me.ladders[Ladder::guildRaid], 0, 2);
    make.Climbed(7, 24);

    Guild& guild = me.guilds[0];
    guild.name = "Wyrmwarden";
    guild.notice = "Raid every day before the reset, and tell a manager when you are away.";
    guild.exp = 431'900;
    guild.confirms = true;
    // The first member steps in as manager, because the player joins as master.
    guild.members[0].grade = Guild::Member::manager;
    guild.members.emplace_back(me.csn, Guild::Member::master, 417'650);
    guild.applicants = make.world.cast.Applicants();
    // Fits in 32 bits, and GuildRaidRank adds up the guild's scores in 64.
    me.raidScore = 1'234'567'890;

    Island& island = me.island;
    island.souls = 11'480, island.wins = 26, island.storageLevel = 4, island.boughtSlots = 1;
    // isRewardTaken is left alone, so the souls of the last season still wait.
    island.lastSouls = 14'725, island.lastWins = 31;
    // The two lands share no creature, and neither takes one from the arena team. The second was
    // taken 2 hours ago and is shielded for 3 more.
    make.Holds(1, {9, 10, 11}, 5);
    make.Holds(9, {6, 7, 8}, 2, 3);
}

Account Rich(const World& world) {
    Maker make(world, "Wilhelmina", 3, 46);
    Account& me = make.me;
    me.gold = 987'654'321, me.diamonds = 1'234'567, me.coins = 765'432, me.souls = 543'210,
    me.mileage = 98'760;
    me.stamina = 1'876;
    // The collection comes first, since the lands are defended by creatures from it.
    RichCollection(make);
    RichRivalry(make);

    make.Cleared({10210, 20208, 50103, 60102, 70101, 80103, 90102, 100101, 110101, 240108});
    me.plays = {{PlayGroup(eSTAGE_TYPE::mon), 1},   {PlayGroup(eSTAGE_TYPE::event2), 3},
                {PlayGroup(eSTAGE_TYPE::tower), 5}, {PlayGroup(eSTAGE_TYPE::guild_raid), 2},
                {PlayGroup(eSTAGE_TYPE::pvp), 6},   {PlayGroup(eSTAGE_TYPE::event_Pvp), 4}};
    me.openedDays[3] = 1;
    make.Mails({{kMailSeason, kDiamonds, 12'500},
                {kMailGift, kGold, 2'500'000},
                {kMailGuild, 90005, 150},
                {kMailFestival, 4003, 10},
                {kMailCoupon, kStamina, 120},
                {kMailOverflow, 50213, 1},
                {kMailGift, 1015, 40},
                {kMailThanks, 0, 0}});
    make.Quests({{1, 1}, {2, 3}, {3, 20}, {4, 1}, {5, 22}, {7, 1}}, {1, 2, 3, 101});
    make.OnBoard(eATTENDANCE_TYPE::normal, 17, true);
    make.OnBoard(eATTENDANCE_TYPE::newbie, 7, true);
    make.OnBoard(eATTENDANCE_TYPE::event1, 4, true);
    make.OnBoard(eATTENDANCE_TYPE::ration_month, 12, true, 4501);
    me.spent[1] = 640, me.claimedSpendSteps = {1, 2};

    // Inserts instead of assigning, which would lose the purchase of 4501 that OnBoard has just
    // noted.
    me.purchases.insert({{1000, 4}, {3001, 3}, {3003, 1}});
    // Stays below the one day that CatchUp allows from now, or it would be cut.
    me.luckyBox.id = 2, me.luckyBox.points = 300, me.luckyBox.endTime = world.now + 19 * kHour;
    make.Box(4203, world.now + 47 * kMinute);
    make.Box(4201, 0);
    make.Box(4202, 0);
    make.Drew(1, 38);
    make.Drew(2, 9);
    me.draws[2].discountTime = world.now - 30 * kHour;
    return me;
}
}  // namespace

std::optional<Account> MakeSampleAccount(const World& world, const std::string& name) {
    if (name == "mid") return Mid(world);
    if (name == "rich") return Rich(world);
    if (name != "fresh") return std::nullopt;
    // Has a user number but no character, as CreateCharacter has not run for it.
    Account fresh;
    fresh.usn = kUsn;
    return fresh;
}

}  // namespace standin
