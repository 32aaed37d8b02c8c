/*
 * Answers the requests that concern the account as a whole, from entering the world to deleting
 * the character. Profile, Bag, MailAndSeasons and Collection share out the account among four
 * answers, with helpers that turn its containers into FlatBuffers vectors. Handlers that change
 * something check the request with Need, write to call.me and then tell the result. Nested
 * strings, vectors and tables have to be finished before the table that holds them is begun, so
 * they are built beforehand or as arguments.
 */
#include "engine/data/Unicode.h"
#include "protocol/login_generated.h"
#include "standin/Days.h"
#include "standin/Rankings.h"
#include "standin/Routes.h"
#include "tables/creature/TamerTable.h"
#include "tables/event/AttendanceTable.h"
#include "tables/item/ItemTable.h"
#include "tables/stage/StageTable.h"
#include "tables/text/LocalTutoTable.h"
#include "tables/text/TutoTable.h"

namespace standin {
namespace {
using namespace wire;
using flatbuffers::GetString;

constexpr size_t kShortestName = 2, kLongestName = 10;
constexpr int32_t kCouponUnknown = -100004, kCouponUsed = -100005, kCouponDiamonds = 200;

// Tests the text and its length first, then the duplicates. The player's own present name counts
// as taken too, so a rename to the same name is refused.
void NeedFreeName(const Call& call, const std::string& name) {
    Need(IsText(name, kShortestName, kLongestName), Code::eInvalid);
    Need(!call.cast.HasName(name) && name != call.me.name, Code::eDuplication);
}

// Turns a pending application into a membership. The application is cleared before anything is
// checked, so it is gone even if the guild isn't listed or the player already has one; in both
// cases nobody is admitted and no notice is queued. Lobby hands the notice out later.
void Admit(Account& me) {
    const int32_t gsn = std::exchange(me.appliedGuild, 0);
    const auto guild = std::ranges::find(me.guilds, gsn, &Guild::gsn);
    if (guild == me.guilds.end() || me.OwnGuild()) return;
    guild->members.emplace_back(me.csn);
    me.guildNotices.push_back(Account::admitted);
}

Answer EnterWorld(Call& call, const C2S_Common&) {
    Admit(call.me);
    // A battle left open is dropped here, so CloseBattle finds none afterwards.
    call.me.battle = {};
    return CreateS2C_EnterWorld(call.out, call.me.csn);
}

Answer Create(Call& call, const C2S_CharacterCreate& request) {
    Need(!call.me.HasCharacter(), Code::eAlreadyExist);
    const std::string name = GetString(request.CharName());
    NeedFreeName(call, name);
    CreateCharacter(call, call.me, name, Row(call.tables.tamerTable, request.TamerID()).index);
    return Success(call);
}

// The account in four answers

auto Furthest(Call& call, std::initializer_list<eSTAGE_TYPE> types) {
    // Gives one id for each type asked for, in that order, and 0 for a type without an entry, so
    // that the position tells the type.
    std::vector<int32_t> ids;
    for (eSTAGE_TYPE type : types) {
        const auto found = call.me.furthest.find(static_cast<int32_t>(type));
        ids.push_back(found == call.me.furthest.end() ? 0 : found->second);
    }
    return call.out.CreateVector(ids);
}

/// Lists the cleared stages of a type, the highest first.
auto AllCleared(Call& call, eSTAGE_TYPE type) {
    std::vector<int32_t> ids;
    // A stage counts as cleared if its index doesn't exceed the furthest of its type. Inserting at
    // the front reverses the table's order, so the highest comes first as long as the table
    // ascends.
    if (const auto furthest = call.me.furthest.find(static_cast<int32_t>(type));
        furthest != call.me.furthest.end())
        for (const StageRecord* stage : call.tables.stageTable->getRecordList())
            if (stage->stageType == type && stage->index <= furthest->second)
                ids.insert(ids.begin(), stage->index);
    return call.out.CreateVector(ids);
}

// The answer holds a byte, so a count of 256 is told as 255 and doesn't wrap round to 0.
uint8_t Plays(const Account& me, int32_t group) {
    const auto found = me.plays.find(group);
    return found == me.plays.end() ? 0 : std::min(found->second, UINT8_MAX);
}

auto ListedPlays(Call& call) {
    std::vector<uint8_t> counts;
    // The position in the list is the group's number, so groups without plays are listed too, with
    // 0.
    for (int32_t group = 0; group < kListedPlayGroups; ++group) counts.push_back(Plays(call.me, group));
    return call.out.CreateVector(counts);
}

int32_t TodaysRaid(const Call& call) {
    const auto raids = call.tables.stageTable->Select(
        [](const StageRecord& stage) { return stage.stageType == eSTAGE_TYPE::raid; });
    // Steps through the raids by the day number: with 3 raids, day 10 gives raids[1] and day 11
    // raids[2]. The empty case must be caught first, as a remainder by 0 is undefined.
    return raids.empty() ? 0 : raids[DayOf(call.now) % raids.size()]->index;
}

template <class Record>
List<Record> Boards(Call& call, eATTENDANCE_TYPE first, eATTENDANCE_TYPE last,
                    Offset<Record> (*create)(flatbuffers::FlatBufferBuilder&, uint8_t, uint8_t, uint8_t)) {
    // A board outside the range becomes a null offset, which ListOf leaves out.
    return ListOf(call, call.me.boards, [&](const Board& board) -> Offset<Record> {
        const auto type = static_cast<eATTENDANCE_TYPE>(board.type);
        return type >= first && type <= last ? create(call.out, board.type, board.day, board.isTaken) : 0;
    });
}

List<ProductStampCommon> StampBoards(Call& call) {
    return ListOf(call, call.me.boards, [&](const Board& board) -> Offset<ProductStampCommon> {
        if (board.product == 0) return 0;
        return CreateProductStampCommon(call.out, RationOf(board), board.day, board.isTaken, board.product);
    });
}

Answer Profile(Call& call, const C2S_Common&) {
    using enum eSTAGE_TYPE;
    using Kind = eATTENDANCE_TYPE;
    // Must come before the answer is put together: HealTime settles the stamina, and me.stamina is
    // read below. As arguments of one call, the two would have no fixed order.
    const uint16_t healTime = HealTime(call);
    auto& out = call.out;
    Account& me = call.me;
    const Ladder& arena = me.ladders[Ladder::arena];
    const auto tamers = ListOf(call, me.tamers, [&](const auto& owned) {
        return CreateTamerCommon(out, owned.first, owned.second.equipment[0], owned.second.equipment[1]);
    });
    const auto purchases = ListOf(call, me.purchases, [&](const auto& bought) {
        return CreateItemBuyCntCommon(out, bought.first, std::min(bought.second, UINT8_MAX));
    });
    const auto questList =
        ListOf(call, me.quests, [&](const auto& quest) { return Write(call, quest.first, quest.second); });
    const auto team = ListOf(call, me.arenaTeam, [&](const Place& place) {
        return CreateSNnValue(out, place.serial, place.position);
    });
    const auto leader = [&](bool isLastSeason) {
        return out.CreateString(ArenaRanking(call, me, Ladder::arena, isLastSeason).front().name);
    };
    return CreateS2C_CharacterInfo(
        out, me.csn, call.now, out.CreateString(me.name), me.tamer, me.exp, me.gold, me.diamonds, me.coins,
        me.souls, me.stamina, healTime, me.questPoints, Furthest(call, {easy, normal, hard, theme, veryhard}),
        Furthest(call, {mon, tue, wed, thur, fri, week}), AllCleared(call, raid),
        AllCleared(call, event_normal), AllCleared(call, defence), tamers, ListedPlays(call), purchases,
        questList, Boards(call, Kind::normal, Kind::back, CreateAttendInfoCommon),
        Boards(call, Kind::event1, Kind::event3, CreateAttendEventInfoCommon),
        out.CreateVector(std::vector<uint8_t>(me.openedDays.begin(), me.openedDays.end())), TodaysRaid(call),
        me.tutorialStep, arena.points, Plays(me, PlayGroup(pvp)), arena.wins, arena.losses, team,
        leader(false), Write(call, me.campBuffs), StampBoards(call), me.mileage, 0, leader(true));
}

Answer Bag(Call& call, const C2S_Common&) {
    return CreateS2C_CharacterInfo_2(
        call.out, ListOf(call, call.me.items, [&](const Item& item) { return Write(call, item); }));
}

/// Names who gathered the most souls in the last season: the player, or the strongest of the cast.
List<BattleMapWinnerCommon> IslandWinner(Call& call) {
    constexpr int32_t kSoulsOfCast = 12'600, kWinsOfCast = 18, kWinningMap = 12;
    const Account& me = call.me;
    const Player& best = call.cast.players.back();
    // The player has to beat the cast's figure: 12,600 souls still leave the cast as the winner,
    // 12,601 name the player.
    const auto winner =
        me.island.lastSouls > kSoulsOfCast
            ? CreateBattleMapWinnerCommonDirect(call.out, me.csn, me.tamer, me.name.c_str(),
                                                me.island.lastSouls, me.island.lastWins, kWinningMap)
            : CreateBattleMapWinnerCommonDirect(call.out, best.csn, best.tamer, best.name.c_str(),
                                                kSoulsOfCast, kWinsOfCast, kWinningMap);
    return call.out.CreateVector(&winner, 1);
}

Answer MailAndSeasons(Call& call, const C2S_Common&) {
    auto& out = call.out;
    Account& me = call.me;
    const Island& island = me.island;
    const auto waits = [&](int32_t ladder) { return me.ladders[ladder].isRewardWaiting; };
    // The last season's reward is a null offset, and so absent from the answer, if no souls were
    // gathered in that season.
    return CreateS2C_CharacterInfo_3(
        out, ListOf(call, me.mail, [&](const Mail& mail) { return Write(call, mail); }), waits(Ladder::arena),
        waits(Ladder::eventArena), waits(Ladder::guildRaid), waits(Ladder::tower),
        CreateBattleMapRepositCommon(out, island.souls, island.storageLevel, island.boughtSlots, island.wins),
        island.lastSouls > 0
            ? CreateBattleMapRewardCommon(out, island.lastSouls, island.isRewardTaken, island.lastWins)
            : 0,
        IslandWinner(call),
        CreateBattleMapWorldInfoCommon(out, 0, IslandSeasonStart(call.now),
                                       out.CreateVector(MapsClosingOn(call, 1)),
                                       out.CreateVector(MapsClosingOn(call, 2))));
}

Answer Collection(Call& call, const C2S_Common&) {
    auto& out = call.out;
    Account& me = call.me;
    const Ladder& event = me.ladders[Ladder::eventArena];
    const Guild* guild = me.OwnGuild();
    const auto discounts = ListOf(call, me.draws, [&](const auto& draw) -> Offset<GachaIDCommon> {
        return draw.second.discountTime > 0 ? CreateGachaIDCommon(out, draw.first, draw.second.discountTime)
                                            : 0;
    });
    return CreateS2C_CharacterInfo_4(
        out, ListOf(call, me.creatures, [&](const Creature& creature) { return Write(call, creature); }),
        Write(call, me.luckyBox),
        CreatePvPEventCommon(out, event.points, Plays(me, PlayGroup(eSTAGE_TYPE::event_Pvp)), event.wins,
                             event.losses),
        guild ? guild->gsn : 0, discounts, 0, out.CreateVector(me.subTutorials), SpendTotals(call),
        out.CreateVector(me.claimedSpendSteps));
}

// Upkeep

Answer Tutorial(Call& call, const C2S_Tutorial& request) {
    Account& me = call.me;
    const int32_t step = request.TutorialID();
    if (request.TutorialType() != 0) {
        // Sub-tutorials may come in any order, but each is noted once. Collection sends this list
        // back.
        Need(!std::ranges::count(me.subTutorials, step), Code::eMaxLimit);
        me.subTutorials.push_back(Row(call.tables.localTutoTable, step).index);
    } else {
        const TutoRecord& row = Row(call.tables.tutoTable, step);
        // Main steps go one by one: after step 4, only 5 is accepted. A repeated request therefore
        // can't collect the rewards again.
        Need(step == me.tutorialStep + 1, Code::eMaxLimit);
        me.tutorialStep = step;
        for (const RewardData& reward : row.rewardList) call.Grant(reward);
    }
    return CreateS2C_Tutorial(call.out, ItemUpdates(call), GoldUpdate(call), NewCreatures(call));
}

Answer Lobby(Call& call, const C2S_Lobby&) {
    const Guild* guild = call.me.OwnGuild();
    // Takes the notices out of the account while listing them, so each is told once. The temporary
    // list lives until ListOf has returned.
    const auto notices = ListOf(call, std::exchange(call.me.guildNotices, {}), [&](int32_t type) {
        return CreateNotificationDirect(call.out, static_cast<enumNotificationType>(type), call.now,
                                        guild ? guild->gsn : 0, 0, 0, 0, 0, 0,
                                        guild ? guild->name.c_str() : "");
    });
    return CreateS2C_Lobby(call.out, notices, ListOf(call, call.me.quests, [&](const auto& quest) {
                               return CreateQuest_Update(call.out, Write(call, quest.first, quest.second));
                           }));
}

Answer Rename(Call& call, const C2S_CharName_Change& request) {
    const std::string name = GetString(request.ChangeName());
    NeedFreeName(call, name);
    const Item& card = Held(call.me.FindItem(request.ISNMaterial()));
    Need(Row(call.tables.itemTable, card.id).itemType == eITEM_TYPE::namecard, Code::eOutOfItem);
    // The card is the price of the change, so the name and the card's type are both checked before
    // it is taken.
    call.Take(card.serial, 1);
    call.me.name = name;
    return CreateS2C_CharName_Change(call.out, ItemUpdates(call));
}

Answer Coupon(Call& call, const C2S_Coupon& request) {
    // Upper case lets welcome and Welcome match as well, and gives the stored code one spelling
    // for the later search.
    const std::string code = Unicode::Upper(GetString(request.CouponCode()));
    // An unknown or used code isn't refused through Need: the answer keeps eSuccess and carries
    // the reason as a negative number.
    if (code != "WELCOME") return CreateS2C_Coupon(call.out, Code::eSuccess, kCouponUnknown);
    if (std::ranges::count(call.me.usedCoupons, code))
        return CreateS2C_Coupon(call.out, Code::eSuccess, kCouponUsed);
    call.me.usedCoupons.push_back(code);
    // The diamonds go into a mail and not into the wallet, so the answer carries that mail and no
    // gold update.
    const auto gift = Write(call, call.me.AddMail(kMailCoupon, kDiamonds, kCouponDiamonds, call.now));
    return CreateS2C_Coupon(call.out, Code::eSuccess, 0, call.out.CreateVector(&gift, 1));
}

/// The store sets the file aside when this has succeeded.
Answer Delete(Call& call, const C2S_UserDelete&) {
    // Clearing the account wipes its usn as well, which is then restored from the state before the
    // call. Everything else falls back to its defaults.
    call.me = {};
    call.me.usn = call.before.usn;
    return Success(call);
}
}  // namespace

// The third argument corresponds to the updates that a handler writes: Tutorial's answer has
// items, gold and new creatures, Rename's has items. Lobby names none, as it sends all quests and
// not just the changed ones.
void AddAccountRoutes(Routes& routes) {
    routes.Add(Id::eC2S_EnterWorld, EnterWorld);
    routes.Add(Id::eC2S_CharacterCreate, Create);
    routes.Add(Id::eC2S_CharacterInfo, Profile);
    routes.Add(Id::eC2S_CharacterInfo_2, Bag);
    routes.Add(Id::eC2S_CharacterInfo_3, MailAndSeasons);
    routes.Add(Id::eC2S_CharacterInfo_4, Collection);
    routes.Add(Id::eC2S_Tutorial, Tutorial, items | wallet | creatures);
    routes.Add(Id::eC2S_Lobby, Lobby);
    routes.Add(Id::eC2S_CharName_Change, Rename, items);
    routes.Add(Id::eC2S_Coupon, Coupon);
    routes.Add(Id::eC2S_UserDelete, Delete);
}

}  // namespace standin
