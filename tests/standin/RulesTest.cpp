#include <gtest/gtest.h>

#include "Caller.h"
#include "engine/data/JsonArchive.h"
#include "protocol/creature_generated.h"
#include "protocol/guild_generated.h"
#include "protocol/island_generated.h"
#include "protocol/item_generated.h"
#include "protocol/ladder_generated.h"
#include "protocol/shop_generated.h"
#include "protocol/stage_generated.h"
#include "tables/event/CostEventListTable.h"
#include "tables/shop/ShopListTable.h"
#include "tables/social/EventPvpTable.h"
#include "tables/stage/StageTable.h"

// The numbers are ids and prices of the sample game.

using namespace wire;
using standin::kDay, standin::kHour, standin::kMinute;

class StandInRulesTest : public testing::Test, protected Caller {
protected:
    StandInRulesTest() { Play("mid"); }

    // With `pays` the player agrees to pay diamonds for a play beyond the free ones. While free
    // plays are left, it costs nothing.
    Code Start(int32_t stage, bool pays = false) {
        return Send(Id::eC2S_StartStage, CreateC2S_StartStage(out, usn, stage, pays));
    }
    Code End(bool isWon, std::vector<int64_t> team = {}) {
        return Send(Id::eC2S_EndStage, CreateC2S_EndStageDirect(out, usn, isWon, &team));
    }
    Code Buy(int32_t row, int32_t count = 1) {
        return Send(Id::eC2S_ItemBuy, CreateC2S_ItemBuy(out, usn, row, count));
    }
    // With costType 1 the draw is paid in diamonds. With 0 it can be refused with eOutOfItem.
    Code Draw(int32_t offer, int32_t count, int32_t costType) {
        return Send(Id::eC2S_Gacha, CreateC2S_Gacha(out, usn, offer, count, costType, 1));
    }
    Code Attack(int32_t map) {
        return Send(Id::eC2S_Battle_Map_Start, CreateC2S_Battle_Map_Start(out, usn, 0, map));
    }
    Code Shield(int32_t map) {
        return Send(Id::eC2S_Battle_Item_Use, CreateC2S_Battle_Item_Use(out, usn, map, 301));
    }
    /// Leaves no room for another item of that kind.
    void FillBag(int32_t item = 0) {
        // An existing stack could take more without needing a place, so it is emptied before the
        // bag is filled to 200.
        me.SetCount(item, 0);
        while (me.items.size() < 200) me.AddItem(50111);
    }
    // Anything a test wants the login to act on must be set before this call.
    void ComeBack(DateTime wallClock) {
        now = standin::UnixTime(wallClock);
        LogIn();
    }
};

TEST_F(StandInRulesTest, ARefusalNamesItsReasonAndChangesNothing) {
    const auto nothing = [] {};
    // Both steps are functions because they must run after Play, when `me` and `now` have their
    // values for the row. The shield rows sit at the edge: one that ends at now + 1 still protects
    // the land, and one that ended at now - 1 still forbids a second use.
    const struct {
        Code code;
        std::function<void()> prepare;
        std::function<Code()> send;
    } rows[] = {
        {Code::eNotFindTable, nothing, [this] { return Start(77); }},
        {Code::eNotFind, nothing, [this] { return End(true); }},
        {Code::eNotClearStage, nothing, [this] { return Start(240104); }},
        {Code::eOutOfLevel, nothing, [this] { return Start(60103); }},
        {Code::eTimeNotStart, nothing, [this] { return Start(50101); }},  // Monday's stage
        {Code::eOutOfStamina, [this] { me.stamina = 4; }, [this] { return Start(10101); }},
        {Code::eMaxLimit, [this] { me.plays[0] = 3; }, [this] { return Start(60101); }},
        {Code::eOutOfGold, [this] { me.plays[0] = 3, me.diamonds = 29; },
         [this] { return Start(60101, true); }},
        {Code::eOutofClearTicket, nothing,
         [this] {
             // The account owns this stack, but it is item 3001 and no clear ticket, so the kind
             // is refused and not the ownership.
             return Send(Id::eC2S_UseClearTicket,
                         CreateC2S_UseClearTicket(out, usn, 10101, me.ItemOf(3001)->serial));
         }},
        {Code::eMaxLimit, [this] { me.purchases[3001] = 3; }, [this] { return Buy(3001); }},
        {Code::eOutOfInven, [this] { FillBag(); }, [this] { return Buy(2005); }},
        {Code::eOutOfInven, [this] { FillBag(); }, [this] { return Draw(2, 1, 0); }},
        {Code::eOutOfInven, [this] { FillBag(3001); },
         [this] { return Send(Id::eC2S_QuestReward, CreateC2S_QuestReward(out, usn, 2)); }},
        {Code::eOutOfInven, [this] { FillBag(3001), me.boards[0].day = 2, me.boards[0].isTaken = false; },
         [this] { return Send(Id::eC2S_AttendReward); }},
        {Code::eOutOfInven, [this] { FillBag(4101); },
         [this] { return Send(Id::eC2S_CostEvent_Reward, CreateC2S_CostEvent_Reward(out, usn, 1, 2)); }},
        {Code::eOutOfItem, nothing, [this] { return Draw(4, 10, 0); }},
        {Code::eOutOfPiece, nothing,
         [this] {
             return Send(Id::eC2S_ZibbetGradeup, CreateC2S_ZibbetGradeup(out, usn, me.creatures[0].serial));
         }},
        {Code::eAlreadyExist, nothing,
         [this] {
             return Send(Id::eC2S_ZibbetCreate_ByPiece, CreateC2S_ZibbetCreate_ByPiece(out, usn, 10012));
         }},
        {Code::eOutOfItem, nothing,
         [this] {
             // The item exists, but a creature is wearing it, and that alone must keep it from
             // being taken apart.
             const std::vector worn = {me.creatures[0].equipment[0]};
             return Send(Id::eC2S_ItemDecomposition, CreateC2S_ItemDecompositionDirect(out, usn, &worn));
         }},
        {Code::eMaxLimit, nothing,
         [this] { return Send(Id::eC2S_QuestReward, CreateC2S_QuestReward(out, usn, 1)); }},
        {Code::eMaxLimit, nothing,
         [this] { return Send(Id::eC2S_Tutorial, CreateC2S_Tutorial(out, usn, 3)); }},
        {Code::eOutOfLevel, nothing,
         [this] { return Send(Id::eC2S_GuildUpdate, CreateC2S_GuildUpdate(out, usn, 1)); }},
        {Code::eRewardRecv, nothing, [this] { return Send(Id::eC2S_PvPReward); }},
        {Code::eMapMine, nothing, [this] { return Attack(1); }},
        {Code::eMapNotItemTimeEnd, [this] { me.island.territories[2].shieldEnd = now + 1; },
         [this] { return Attack(2); }},
        {Code::eMapNotMine, nothing, [this] { return Shield(2); }},
        {Code::eMapAlreadyUseOnce, [this] { me.island.territories[1].shieldEnd = now - 1; },
         [this] { return Shield(1); }},
        {Code::eMapNothigGain, nothing, [this] { return Send(Id::eC2S_Battle_RewardRound); }},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(&row - rows);
        // A fresh account for each row, so that no preparation reaches into the next one.
        Play("mid");
        row.prepare();
        // Taken after the preparation, which is no change of the request's making. The whole
        // account is compared as text, so a refusal that comes after half the work was done is
        // noticed too.
        const std::string before = ToJson(me);
        EXPECT_STREQ(EnumNameenumResult(row.send()), EnumNameenumResult(row.code));
        EXPECT_EQ(ToJson(me), before);
    }
}

TEST_F(StandInRulesTest, ABattleTakesItsStaminaAtTheEndAndOnlyAWinPays) {
    const standin::Account before = me;
    Start(10201);
    EXPECT_EQ(me.stamina, before.stamina);
    End(false);
    EXPECT_EQ(std::tuple(me.stamina, me.exp, me.gold),
              std::tuple(before.stamina - 5, before.exp, before.gold));

    const int64_t fighter = me.creatures[1].serial;
    for (bool isFirst : {true, false}) {
        Start(10201);
        // The same creature is named twice, yet it may earn just once per battle: two wins bring
        // it 100, as much as the player, and not 200.
        End(true, {fighter, fighter});
        // Diamonds are paid for the first win of a stage and not for a repeat.
        EXPECT_EQ(Answer<S2C_EndStage>()->RewardCashDia() > 0, isFirst);
    }
    EXPECT_EQ(me.exp, before.exp + 100);
    EXPECT_EQ(me.creatures[1].exp, before.creatures[1].exp + 100);
    EXPECT_EQ(me.luckyBox.points, before.luckyBox.points + 10);
    // Spent stamina counts the lost battle too: 3 battles of 5 make 15. Experience counts the two
    // wins alone.
    EXPECT_EQ(me.spent[1], before.spent.at(1) + 15);
    // The last end used up the battle, so there is none left to finish.
    EXPECT_EQ(End(true), Code::eNotFind);
}

TEST_F(StandInRulesTest, EveryWinCountsItsMonsters) {
    constexpr int32_t kCalmQuest = 3, kLastOfChapter = 10110, kLane = 240101;
    for (int32_t stage : {kLastOfChapter, kLane}) {
        SCOPED_TRACE(stage);
        // Emptied before each stage, so that the count can come from this win alone.
        me.quests[kCalmQuest] = {};
        Start(stage);
        End(true);
        EXPECT_GT(me.quests[kCalmQuest].count, 0);
    }
}

TEST_F(StandInRulesTest, StaminaGrowsUpToFullAndZeroIsToldWithAHealTime) {
    const auto told = [this] {
        Send(Id::eC2S_CharacterInfo);
        return std::pair<int, int>(Answer<S2C_CharacterInfo>()->Stamina(),
                                   Answer<S2C_CharacterInfo>()->StaminaHealTime());
    };
    // The heal time is the number of seconds already gathered towards the next point. Right at the
    // start that would be 0, which is also what a full account shows, so 1 is told instead.
    me.stamina = 0, me.staminaTime = now;
    EXPECT_EQ(told(), std::pair(0, 1));
    now += 11 * kMinute;
    // A point takes five minutes: 11 minutes give 2 points and leave 60 seconds.
    EXPECT_EQ(told(), std::pair(2, 60));
    now += 10 * kHour;
    // Ten hours would be enough for 120 points, but growth ends at 60 and nothing is gathered
    // beyond.
    EXPECT_EQ(told(), std::pair(60, 0));
}

TEST_F(StandInRulesTest, RewardsBeyondTheBagWaitInTheMailbox) {
    // Without a stack of 3001 and without a free place, the loot of the battle cannot go into the
    // bag.
    FillBag(3001);
    Start(10101);
    End(true);
    const auto mail = std::ranges::find(me.mail, 3001, &standin::Mail::item);
    ASSERT_NE(mail, me.mail.end());
    const std::vector serials = {mail->serial};
    const auto take = [&] {
        return Send(Id::eC2S_PostBoxRecvItem, CreateC2S_PostBoxRecvItemDirect(out, usn, &serials));
    };
    EXPECT_EQ(take(), Code::eOutOfInven);
    // Frees exactly one place. The refused attempt must have left the mail where it was, because
    // the same serial is used again.
    me.items.pop_back();
    EXPECT_EQ(take(), Code::eSuccess);
    EXPECT_EQ(me.Count(3001), 1);
}

TEST_F(StandInRulesTest, NothingIsBoughtOrTakenFromAMailBeyondAStacksLimit) {
    // The offer and the loot share the number 3001, but one is a row of the shop and the other an
    // item.
    constexpr int32_t kFood = 3002, kFoodOffer = 3001, kLoot = 3001, kFull = 9999;
    const std::vector serials = {me.AddMail(1, kFood, 20, now).serial};
    const auto take = [&] {
        return Send(Id::eC2S_PostBoxRecvItem, CreateC2S_PostBoxRecvItemDirect(out, usn, &serials));
    };
    // 9980 + 20 would be 10000, one too many. With 9979 the mail fills the stack to exactly 9999.
    // Nothing is taken in part.
    me.SetCount(kFood, kFull - 19);
    EXPECT_EQ(take(), Code::eOutOfInven);
    me.SetCount(kFood, kFull - 20);
    EXPECT_EQ(take(), Code::eSuccess);
    EXPECT_EQ(me.Count(kFood), kFull);
    EXPECT_EQ(Buy(kFoodOffer), Code::eMaxLimitOver);
    const size_t mails = me.mail.size();
    me.SetCount(kLoot, kFull);
    Start(10101);
    EXPECT_EQ(End(true), Code::eSuccess);
    // A full stack differs from a full bag: the battle still succeeds, but what the stack cannot
    // hold is not mailed.
    EXPECT_EQ(me.mail.size(), mails);
}

TEST_F(StandInRulesTest, ThePickUpIsCertainAtItsCountAndASecondOneIsPieces) {
    // The order matters, since the first round gives the creature that makes the second one a
    // duplicate.
    for (bool isOwned : {false, true}) {
        // With 49 draws behind it, the next is the fiftieth and must bring the pick-up. The
        // counter then starts again at 0.
        me.draws[1].sincePick = 49;
        ASSERT_EQ(Draw(1, 1, 0), Code::eSuccess);
        const auto drawn = Answer<S2C_Gacha>();
        // The first time the creature 10152 itself is drawn, the second time pieces of it, item
        // 1015, and no new creature.
        EXPECT_EQ(drawn->RewardID()->Get(0)->ID(), isOwned ? 1015 : 10152);
        EXPECT_EQ(drawn->RewardZibbetID()->size(), isOwned ? 1u : 0u);
        EXPECT_EQ(drawn->Zibbet()->size(), isOwned ? 0u : 1u);
        EXPECT_EQ(me.Count(1015), isOwned ? drawn->RewardID()->Get(0)->Value() : 0);
        EXPECT_EQ(drawn->GachaPickCnt(), 0);
    }
}

TEST_F(StandInRulesTest, PricesFollowSaleAndCount) {
    const auto cost = [this](const std::function<Code()>& send) {
        // Set anew for each purchase, so the difference is the price of this one alone.
        me.diamonds = 5000;
        EXPECT_EQ(send(), Code::eSuccess);
        return 5000 - me.diamonds;
    };
    EXPECT_EQ(cost([this] { return Buy(3001); }), 42);
    // The count multiplies the price: 3 x 150 = 450. The ten draws below cost 1500, ten times the
    // single draw, so there is no discount for many.
    EXPECT_EQ(cost([this] { return Buy(2001, 3); }), 450);
    EXPECT_EQ(cost([this] { return Draw(2, 10, 1); }), 1500);
    EXPECT_EQ(cost([this] { return Draw(2, 1, 1); }), 150);
    EXPECT_EQ(cost([this] { return Start(60101, true); }), 0);
    // Three plays use up the free ones, so the same request that cost nothing now costs 30.
    me.plays[0] = 3;
    EXPECT_EQ(cost([this] { return Start(60101, true); }), 30);

    const int64_t box = me.timeBoxes[1].serial;
    Send(Id::eC2S_TimeBoxStartTime, CreateC2S_TimeBoxStartTime(out, usn, box));
    now += 10 * kMinute;
    EXPECT_EQ(cost([&] { return Send(Id::eC2S_TimeBoxOpen, CreateC2S_TimeBoxOpen(out, usn, box, 0, true)); }),
              30);
}

TEST_F(StandInRulesTest, ASessionOfTheDayBeforeMayOnlyFinishItsBattle) {
    // One minute before the day changes. The battle begins in the old day and ends in the new one.
    now = standin::UnixTime({2025, 6, 18, 5, 59});
    EXPECT_EQ(Start(60101), Code::eSuccess);
    now += kMinute;
    EXPECT_EQ(Buy(2001), Code::eDailyReConnect);
    // Allowed while the battle is open, so that the client is not thrown out of it. Once it has
    // ended, the same request is refused.
    EXPECT_EQ(Send(Id::eC2S_Lobby), Code::eSuccess);
    EXPECT_EQ(End(true), Code::eSuccess);
    EXPECT_EQ(me.plays[0], 0) << "it was a play of the day before";
    EXPECT_EQ(End(true), Code::eDailyReConnect);
    EXPECT_EQ(Send(Id::eC2S_Lobby), Code::eDailyReConnect) << "an idle client learns of the new day";
    LogIn();
    EXPECT_EQ(Buy(2001), Code::eSuccess);
}

TEST_F(StandInRulesTest, DaysWeeksAndSeasonsResetWhatBelongsToThem) {
    using standin::Ladder;
    constexpr int32_t kOldQuest = 999;  // of tables that listed more
    me.purchases[3003] = 1;             // a weekly row
    me.boards[1].isTaken = false;
    me.quests[kOldQuest].state = standin::Quest::reached;
    const standin::Account before = me;
    // Still the same day: a quest missing from the tables goes at any login, not just at a change
    // of day.
    LogIn();
    EXPECT_FALSE(me.quests.contains(kOldQuest));

    // Daily things go and weekly ones stay: the plays are cleared, while the purchase of row 3003
    // remains.
    ComeBack({2025, 6, 18, 6, 0});
    EXPECT_TRUE(me.plays.empty());
    EXPECT_EQ(me.purchases, (std::map<int32_t, int32_t>{{3003, 1}}));
    EXPECT_EQ(me.quests[3].count, 0);
    EXPECT_EQ(me.quests[1].state, standin::Quest::reached);
    // A board moves on after its reward was taken. Board 1 was marked as not taken above, so it
    // waits on the same day.
    EXPECT_EQ(std::pair(me.boards[0].day, me.boards[1].day),
              std::pair(before.boards[0].day + 1, before.boards[1].day));
    EXPECT_EQ(me.ladders[Ladder::arena].history.size(), before.ladders.at(Ladder::arena).history.size() + 1);
    EXPECT_NE(me.island.territories[1].holder, me.csn);

    ComeBack({2025, 6, 19, 0, 0});  // the island's season has ended
    EXPECT_EQ(Attack(5), Code::eTimeEnd);
    EXPECT_EQ(Send(Id::eC2S_Battle_RewardRound), Code::eSuccess);
    // A fifth is added to the souls, in whole numbers that round down: 33 would give 3960 / 100 =
    // 39.
    EXPECT_EQ(me.souls, before.souls + before.island.souls * 120 / 100);
    EXPECT_EQ(Send(Id::eC2S_Battle_RewardRound), Code::eRewardRecv);

    // The last minute of the week: the tower is already closed, but the next reward of the arena
    // is not there yet. One minute later the week turns and it can be claimed once.
    ComeBack({2025, 6, 23, 5, 59});
    EXPECT_EQ(Send(Id::eC2S_StartTower, CreateC2S_StartTower(out, usn, 230101)), Code::eTimeEnd);
    EXPECT_EQ(Send(Id::eC2S_PvPReward), Code::eRewardRecv);
    ComeBack({2025, 6, 23, 6, 0});
    EXPECT_TRUE(me.purchases.empty() && me.towerTimes.empty());
    EXPECT_TRUE(me.spent.empty() && me.claimedSpendSteps.empty());
    EXPECT_EQ(Send(Id::eC2S_PvPReward), Code::eSuccess);
    EXPECT_EQ(Send(Id::eC2S_PvPReward), Code::eRewardRecv);

    ComeBack({2025, 6, 30, 6, 0});
    // The calendar says July, but the day runs until 6:00, so this still takes June's reward. A
    // minute later the count begins again at 1.
    ComeBack({2025, 7, 1, 5, 59});
    EXPECT_EQ(Send(Id::eC2S_AttendReward), Code::eSuccess) << "June's last day has not ended";
    ComeBack({2025, 7, 1, 6, 0});
    EXPECT_EQ(Send(Id::eC2S_AttendReward), Code::eSuccess);
    EXPECT_EQ(Answer<S2C_AttendReward>()->AttendCnt(), 1);
}

TEST_F(StandInRulesTest, ARewardThatWaitsLongerThanASeasonComesByMail) {
    const auto mailed = [this](int32_t item) {
        int32_t count = 0;
        // Counts items and not mails, and leaves out mails with another title.
        for (const standin::Mail& mail : me.mail)
            if (mail.item == item && mail.title == standin::kMailSeason) count += mail.count;
        return count;
    };
    constexpr int32_t kFestivalTicket = 4003;
    me.mail.clear();
    me.spent.clear();
    // Clears what the sample left waiting, so that the mail can hold nothing but what the coming
    // weeks bring.
    for (auto& [type, ladder] : me.ladders) ladder.isRewardWaiting = false;
    // The first week ends with the rewards still open to be claimed, hence no mail yet. When the
    // second ends unclaimed, they are sent.
    ComeBack({2025, 6, 23, 6, 0});
    // Worked out before the next login, which may replace lastSouls with those of a newer season.
    const int32_t souls = me.island.lastSouls * 120 / 100;
    EXPECT_TRUE(me.mail.empty());
    EXPECT_GT(souls, 0);
    ComeBack({2025, 6, 30, 6, 0});
    EXPECT_EQ(mailed(kFestivalTicket), 3);
    EXPECT_EQ(mailed(standin::kSouls), souls);
}

TEST_F(StandInRulesTest, WhatAWeekHasEarnedComesByMailWhenItCanNoLongerBeClaimed) {
    constexpr int32_t kFestivalTicket = 4003, kSpendEvent = 1, kClaimedStep = 1;
    const auto tables = LoadTables();
    const int32_t cup = tables->eventPvpTable->getRecordList().back()->index;
    // Lets the last cup end before the week does. With no cup left in which to claim it, its
    // reward must come at once and not a week later, as in the test above.
    tables->eventPvpTable->AddRecord(cup)->enable_SystemTime.endTime = DateTime(2025, 6, 22, 23, 59).ticks;
    standIn.SetTables(tables);
    me.mail.clear();
    me.spent[kSpendEvent] = 300;
    // Step 1 was claimed already, so the mail must hold just the other steps that 300 spent has
    // reached.
    me.claimedSpendSteps = {kClaimedStep};
    ComeBack({2025, 6, 23, 6, 0});
    std::map<int32_t, int32_t> mailed;
    for (const standin::Mail& mail : me.mail) mailed[mail.item] += mail.count;
    EXPECT_EQ(
        mailed,
        (std::map<int32_t, int32_t>{
            {4101, 3}, {2002, 5}, {kFestivalTicket, 3}, {standin::kDiamonds, 100}, {standin::kCoins, 20}}));
    ComeBack({2025, 6, 30, 6, 0});
    // Another week passes, and the tickets must not be sent a second time.
    EXPECT_EQ(std::ranges::count(me.mail, kFestivalTicket, &standin::Mail::item), 1);
}

TEST_F(StandInRulesTest, AShieldOfTheEveningSparesItsLandOnce) {
    const auto isHeld = [this] { return me.island.territories[1].holder == me.csn; };
    // The shield starts at 20:00 or at 4:00 the next morning, both within the same game day.
    // Either way it must save the land at the first 6:00 and no longer at the second.
    for (const int lateHours : {0, 8}) {  // the shield ends before the day does, or after
        SCOPED_TRACE(lateHours);
        now = standin::UnixTime({2025, 6, 16, 20, 0}) + lateHours * kHour;
        Play("mid");
        // Enough of both, so that the price cannot be what refuses the shield.
        me.souls = 100'000, me.gold = 100'000;
        ASSERT_EQ(Send(Id::eC2S_Battle_Item_Use, CreateC2S_Battle_Item_Use(out, usn, 1, 303)),
                  Code::eSuccess);
        ComeBack({2025, 6, 17, 6, 0});
        EXPECT_TRUE(isHeld());
        ComeBack({2025, 6, 18, 6, 0});
        EXPECT_FALSE(isHeld());
    }
}

TEST_F(StandInRulesTest, OnlyWhoeverCanFightInTheArenaIsAttackedThere) {
    constexpr int32_t kBelowTheArena = 579;
    const auto nothing = [] {};
    const struct {
        DateTime when;
        std::function<void()> prepare;
        bool isAttacked;
    } rows[] = {{{2025, 6, 21, 6, 0}, nothing, true},
                {{2025, 6, 22, 2, 0}, nothing, false},  // the season has ended, Saturday has not
                {{2025, 6, 22, 6, 0}, nothing, false},
                {{2025, 6, 21, 6, 0}, [this] { me.exp = kBelowTheArena; }, false},
                {{2025, 6, 21, 6, 0}, [this] { me.arenaTeam.clear(); }, false}};
    for (const auto& row : rows) {
        SCOPED_TRACE(&row - rows);
        now = standin::UnixTime({2025, 6, 20, 14, 0});
        Play("mid");
        row.prepare();
        // A copy, because the login changes the ladder in place. An attack leaves two traces, a
        // line in the history and changed points, and both must agree with the row.
        const standin::Ladder before = me.ladders[standin::Ladder::arena];
        ComeBack(row.when);
        const standin::Ladder& arena = me.ladders[standin::Ladder::arena];
        EXPECT_EQ(arena.history.size() > before.history.size(), row.isAttacked);
        EXPECT_EQ(arena.points != before.points, row.isAttacked);
    }
}

TEST_F(StandInRulesTest, WhatLeavesTheTablesShutsNobodyOut) {
    constexpr int32_t kGone = 99, kStamps = 4501, kReachedStep = 3, kOffer = 2;
    Play("rich");
    // The account's own rows point to nothing, as if the tables had lost theirs.
    me.items[0].id = me.creatures[0].id = me.mail[0].item = me.timeBoxes[0].item = me.luckyBox.id = kGone;
    for (std::map<int32_t, int32_t>* rows : {&me.spent, &me.purchases, &me.towerTimes, &me.furthest})
        (*rows)[kGone] = 1;
    // Naming a missing key in a map creates an empty entry, which is all that is wanted here.
    me.quests[kGone], me.tamers[kGone], me.eventShops[kGone], me.draws[kGone], me.campBuffs[kGone];
    me.claimedSpendSteps.push_back(kGone);
    me.island.territories[kGone] = me.island.territories[1];
    const auto tables = LoadTables();
    tables->shopListTable->AddRecord(kStamps)->index = kStamps - 1;
    tables->costEventListTable->AddRecord(kReachedStep)->RewardIndex = kGone;
    standIn.SetTables(tables);

    // Crosses into a new week, so the resets have to cope with the dangling rows before any
    // request does.
    ComeBack({2025, 6, 23, 6, 0});
    for (Id request : {Id::eC2S_CharacterInfo, Id::eC2S_CharacterInfo_2, Id::eC2S_CharacterInfo_3,
                       Id::eC2S_CharacterInfo_4, Id::eC2S_Lobby, Id::eC2S_TimeBoxInfo, Id::eC2S_GuildInfo,
                       Id::eC2S_PvPHistory, Id::eC2S_TowerOwnerList, Id::eC2S_Battle_Map_Info})
        EXPECT_EQ(Send(request), Code::eSuccess) << EnumNameenumHeaderType(request);
    EXPECT_EQ(Send(Id::eC2S_Product_Stamp, CreateC2S_Product_Stamp(out, usn, kStamps)), Code::eSuccess);
    EXPECT_EQ(Draw(kOffer, 1, 1), Code::eSuccess);
}

TEST_F(StandInRulesTest, AClockThatWasAheadHoldsNothingUp) {
    // The true time is kept, so that the clock can be put back after the account has stored times
    // 400 days ahead.
    const int64_t box = me.timeBoxes[1].serial, today = now;
    now += 400 * kDay;
    LogIn();
    Send(Id::eC2S_TimeBoxStartTime, CreateC2S_TimeBoxStartTime(out, usn, box));
    now = today;
    LogIn();
    me.boards[0].isTaken = true;
    // The last login lies far in the future, yet one day after the true date must still count as a
    // new day.
    now += kDay;
    LogIn();
    EXPECT_FALSE(me.boards[0].isTaken) << "a new day has begun";
    // The box was started ahead of today and has not been paid for, yet it opens.
    EXPECT_EQ(Send(Id::eC2S_TimeBoxOpen, CreateC2S_TimeBoxOpen(out, usn, box)), Code::eSuccess);
    // A harvest time that lies ahead is pulled back to now at login. Otherwise the land would
    // yield nothing until the clock had caught up.
    me.island.territories.begin()->second.harvestTime = now + kDay;
    LogIn();
    EXPECT_EQ(me.island.territories.begin()->second.harvestTime, now) << "the land makes souls again";
}

TEST_F(StandInRulesTest, AGuildThatConfirmsAdmitsAtTheNextLoginButNobodyJoinsOnTheDayOfLeaving) {
    // A number of 0 in the answer means that the player is not a member yet, even if the request
    // itself succeeded.
    const auto join = [this] {
        Send(Id::eC2S_GuildJoin, CreateC2S_GuildJoin(out, usn, me.guilds[2].gsn));
        return std::pair(Answer<S2C_GuildJoin>()->Result(), Answer<S2C_GuildJoin>()->GSN());
    };
    Send(Id::eC2S_GuildLeave);
    EXPECT_EQ(join(), std::pair(Code::eOutOfTime, 0));
    now += kDay;
    LogIn();
    EXPECT_EQ(join(), std::pair(Code::eSuccess, 0));
    EXPECT_EQ(Send(Id::eC2S_GuildInfo), Code::eNotFind);
    LogIn();
    // Compares addresses, so it must be this very entry of the list and not an equal one.
    EXPECT_EQ(me.OwnGuild(), &me.guilds[2]);
}

TEST_F(StandInRulesTest, NobodyWaitsAtAnOpenGuild) {
    const auto membersAndApplicants = [this] {
        return std::pair(me.OwnGuild()->members.size(), me.OwnGuild()->applicants.size());
    };
    for (const bool confirms : {true, false}) {
        Play("mid");
        Send(Id::eC2S_GuildLeave);
        now += kDay;
        LogIn();
        ASSERT_EQ(Send(Id::eC2S_GuildCreate, CreateC2S_GuildCreateDirect(out, usn, "Owls", confirms)),
                  Code::eSuccess);
        // The same three players come either way: a guild that confirms has one member and three
        // applicants, an open one has four members at once.
        EXPECT_EQ(membersAndApplicants(), confirms ? std::pair(1ul, 3ul) : std::pair(4ul, 0ul));
        C2S_GuildUpdateBuilder opens(out);
        opens.add_USN(usn);
        // Sets only the flag that the join type changes. The type itself is left out and so read
        // as its default, which opens the guild and lets the applicants in.
        opens.add_UpdateJoinType(true);
        Send(Id::eC2S_GuildUpdate, opens.Finish());
        EXPECT_EQ(membersAndApplicants(), std::pair(4ul, 0ul));
    }
}

TEST_F(StandInRulesTest, RaidsLetAGuildGrow) {
    constexpr int32_t kTuesdaysRaid = 220103;
    // A copy of the guild itself, since the pointer would show the later values.
    const standin::Guild before = *me.OwnGuild();
    Send(Id::eC2S_StartGuildRaid, CreateC2S_StartGuildRaid(out, usn, kTuesdaysRaid));
    ASSERT_EQ(Send(Id::eC2S_EndGuildRaid), Code::eSuccess);
    EXPECT_GT(me.OwnGuild()->exp, before.exp);
    EXPECT_GT(me.OwnGuild()->members.back().contribution, before.members.back().contribution);
}

TEST_F(StandInRulesTest, TheTowersLegendsNameAPlayerWhoHasWonAWeek) {
    // A time of 1 on each floor makes the total equal to the number of floors, which is easy to
    // recognise below.
    for (const StageRecord* floor : Tables()->stageTable->GetRecordList(eSTAGE_TYPE::tower, 1))
        me.towerTimes[floor->index] = 1;
    const auto floors = static_cast<int32_t>(me.towerTimes.size());
    for (const int weeks : {1, 2}) {
        ComeBack(DateTime(2025, 6, 16, 6, 0).AddDays(7 * weeks));
        Send(Id::eC2S_TowerLegend);
        const auto legends = Answer<S2C_TowerLegend>();
        for (int i = 0; i < 6; ++i) {
            const TowerLegendCommon* legend = legends->TowerLegendData()->Get(i);
            // The newest week comes first: the win stands at place 0 after one week and at place 1
            // after two. The new week starts without times, so the player does not win that one as
            // well.
            EXPECT_EQ(legend->CharName()->str() == me.name, i == weeks - 1);
            EXPECT_EQ(legend->ClearTick() == floors, i == weeks - 1);
        }
    }
}

TEST_F(StandInRulesTest, TheEventArenaGivesWhatItShows) {
    constexpr int32_t kFestivalTicket = 4003;
    ComeBack({2025, 6, 23, 6, 0});
    Send(Id::eC2S_PvPReward, CreateC2S_PvPReward(out, usn, standin::Ladder::eventArena));
    // As many tickets as the mail brings when the reward is left unclaimed.
    EXPECT_EQ(me.Count(kFestivalTicket), 3);
}

TEST_F(StandInRulesTest, ALandThatClosesFreesItsPlaceAndItsDefenders) {
    constexpr int32_t kClosesOnWednesday = 7;
    me.island.territories[kClosesOnWednesday] = me.island.territories[1];
    ComeBack({2025, 6, 17, 23, 59});
    EXPECT_TRUE(me.island.territories.contains(kClosesOnWednesday));
    // The land closes at midnight, when Wednesday begins by the calendar, and not at 6:00 with the
    // game's day.
    ComeBack({2025, 6, 18, 0, 0});
    EXPECT_FALSE(me.island.territories.contains(kClosesOnWednesday));
}

TEST_F(StandInRulesTest, ALandIsTakenOnlyIfSomebodyStaysToDefendIt) {
    // Without a team first: that win must leave the land free, or the second attack would meet the
    // player's own land.
    for (const bool hasTeam : {false, true}) {
        std::vector<flatbuffers::Offset<ZibbetBasicCommon>> team;
        Attack(5);
        // Made after Attack, because an offset is valid only within the message being built.
        if (hasTeam) team.push_back(CreateZibbetBasicCommon(out, 5, me.creatures[0].serial));
        Send(Id::eC2S_Battle_Map_End, CreateC2S_Battle_Map_EndDirect(out, usn, 5, true, &team));
        EXPECT_EQ(me.island.territories.contains(5), hasTeam);
    }
}
