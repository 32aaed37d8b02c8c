#include "FreePlayer.h"
#include "engine/core/EnumName.h"
#include "tables/event/QuestTable.h"

namespace {
using enum eSTAGE_TYPE;
constexpr int kWeek = 7;
}  // namespace

/// The sample game's balance, as a new player meets it. A failure prints the player's diary.
class WeekJourney : public FreePlayer {
protected:
    void ExpectAGoodWeek() {
        ASSERT_EQ(std::ssize(days), kWeek);
        SCOPED_TRACE("\n" + Diary());
        ExpectProgressEachDay();
        ExpectEveryModeWonSoon();
        for (const char* news : {"evolution", "rank 3", "gear", "time box", "lucky box", "guild_raid",
                                 "normal 1", "market 3", "market 6"})
            EXPECT_TRUE(firsts.contains(news)) << news;
        for (const QuestRecord* quest : TableMgr::Instance()->questTable->getRecordList())
            EXPECT_TRUE(claimedQuests.contains(quest->index)) << "quest " << quest->index;
        EXPECT_LT(Stage(days.back().stage).stageType, hard) << "the hard stages are for later weeks";
    }

private:
    void ExpectProgressEachDay() {
        constexpr float kShortestVisit = 20, kLongestVisit = 65;
        for (int i = 0; i < kWeek; ++i) {
            SCOPED_TRACE("day " + std::to_string(i + 1));
            const Day &day = days[i], before = i > 0 ? days[i - 1] : Day{};
            // Whoever has just joined the team may be weaker at first than the one who left, but not for
            // long.
            EXPECT_GT(day.power, i < 2 ? before.power : days[i - 2].power);
            EXPECT_GT(day.minutes, kShortestVisit);
            EXPECT_LT(day.minutes, kLongestVisit);
            EXPECT_LT(day.bag, EtcInt(kEtcBagSize) / 2);
            // Bad luck may hold the player up at a stage, but not for long.
            EXPECT_GT(day.stage, i < 3 ? 0 : days[i - 3].stage);
            EXPECT_FALSE(day.news.empty());
        }
    }

    void ExpectEveryModeWonSoon() {
        constexpr int kMostDefeats = 2;
        for (eSTAGE_TYPE mode : {easy, mon, tue, wed, thur, fri, week, event1, event2, event5, raid, nest,
                                 defence, tower, pvp, event_Pvp, cragmere}) {
            const std::vector<bool>& battles = outcomes[mode];
            const auto victory = std::ranges::find(battles, true);
            EXPECT_TRUE(victory != battles.end() && victory - battles.begin() <= kMostDefeats)
                << EnumName(mode);
        }
    }
};

// This week has the ladders' day of rest, and the turn of a month and a year.
TEST_F(WeekJourney, ANewPlayerWhoPaysNothingGetsOnEveryDayAndWinsInEveryMode) {
    Begin({2026, 12, 26, 19}, 1);
    PlayDays(kWeek);
    ExpectAGoodWeek();
}

// The long runs, for whoever changes the balance; `./run balance` starts them.

class OtherWeeks : public WeekJourney, public testing::WithParamInterface<int> {};

/// Each of them begins on another weekday, at another hour and in another year.
TEST_P(OtherWeeks, DISABLED_AreAsGood) {
    constexpr int kDaysApart = 3 * 365 + 40, kFirstHour = 7, kWakingHours = 19;
    const int number = GetParam();
    fightsRepeats = true;
    Begin(DateTime(2025, 2, 25, (kFirstHour + 3 * number % kWakingHours) % 24).AddDays(kDaysApart * number),
          number);
    PlayDays(kWeek);
    std::cout << Diary();
    ExpectAGoodWeek();
}
INSTANTIATE_TEST_SUITE_P(WeekJourney, OtherWeeks, testing::Range(0, 2 * kWeek));

TEST_F(WeekJourney, DISABLED_TheLastStageFallsWithinAYear) {
    constexpr int kMonth = 30, kYear = 365, kLastStage = 40210;
    Begin({2026, 12, 26, 19}, 1);
    PlayDays(kMonth);
    EXPECT_LT(Stage(days.back().stage).stageType, veryhard);
    while (days.back().stage < kLastStage && std::ssize(days) < kYear && !HasFailure()) PlayDays(1);
    std::cout << Diary();
    EXPECT_EQ(days.back().stage, kLastStage);
}
