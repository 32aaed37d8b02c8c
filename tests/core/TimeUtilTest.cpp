/*
 * Checks the calendar type DateTime and the helpers of TimeUtil built on it. Dates are made from
 * parts, from Unix seconds or from text, and the helpers turn them into countdowns, reset checks
 * and the time left. Most tests need no set-up, because each function gets its moments as
 * arguments instead of asking a clock.
 */
#include "core/TimeUtil.h"

#include <gtest/gtest.h>

#include "core/GameText.h"
#include "engine/app/App.h"
#include "engine/core/Log.h"

TEST(DateTimeTest, TicksAndCalendarAgree) {
    // Two seconds before the end of a leap day, so the addition below has to carry into the next
    // month.
    DateTime leap(2024, 2, 29, 23, 59, 58);
    EXPECT_EQ(leap.ticks, 638448479980000000);
    EXPECT_EQ(leap.AddSeconds(2).Text(), "2024-03-01 00:00:00");
    // A Thursday: days count from Sunday as 0, which the weekly resets use too.
    EXPECT_EQ(leap.DayOfWeek(), 4);
    EXPECT_EQ(DateTime(1, 1, 1).ticks, 0);
    EXPECT_EQ(DateTime::FromUnix(0), DateTime(1970, 1, 1));
    // Seconds beyond the calendar are held at its last or first moment instead of overflowing.
    EXPECT_EQ(DateTime::FromUnix(INT64_MAX).Year(), 9999);
    EXPECT_EQ(DateTime::FromUnix(INT64_MIN), DateTime());
    EXPECT_EQ(DateTime(9999, 12, 31).ShortDate(), "9999-12-31");
}

TEST(DateTimeTest, DatesAreReadAsPeopleWriteThem) {
    EXPECT_EQ(DateTime::Parse("2024-05-01"), DateTime(2024, 5, 1));
    EXPECT_EQ(DateTime::Parse("2024/5/1 9:30"), DateTime(2024, 5, 1, 9, 30));
    EXPECT_EQ(DateTime::Parse("2024.05.01 09:30:05"), DateTime(2024, 5, 1, 9, 30, 5));
    // The whole text must fit: leftovers, missing parts, days that don't exist and numbers too
    // large are refused.
    for (const char* wrong : {"", "2024", "2024-05", "2023-02-29", "2024-05-01x", "2024-05-01 24:00",
                              "2024-05--1", "0-1-1", "2024-05-01 1:2:3:4", "99999999999-1-1"})
        EXPECT_EQ(DateTime::Parse(wrong), std::nullopt) << wrong;
}

TEST(TimeUtilTest, CountdownsAreWrittenAsAClock) {
    EXPECT_EQ(TimeUtil::GetTimeDest(59.9f), "59");
    EXPECT_EQ(TimeUtil::GetTimeDest(60), "01:00");
    // 25 * 3600 + 60 + 1: hours run on past 24 instead of becoming days.
    EXPECT_EQ(TimeUtil::GetTimeDest(90061), "25:01:01");
    EXPECT_EQ(TimeUtil::GetTimeDest(-5), "-05");
}

TEST(TimeUtilTest, WordedDurationsNameOnlyWhatThereIs) {
    App app(AppOptions{});
    Log::Capture log;
    EXPECT_EQ(TimeUtil::GetTimeDest_Text(0), "");
    EXPECT_EQ(TimeUtil::GetTimeDest_Text(3600), GetText(622));
    // The blank belongs to the seconds part, so it stays even with nothing in front.
    EXPECT_EQ(TimeUtil::GetTimeDest_Text(59), " " + GetText(1048));
    EXPECT_EQ(TimeUtil::GetTimeDest_Text(3661), GetText(622) + " " + GetText(1047) + " " + GetText(1048));
}

TEST(TimeUtilTest, ResetsLieBetweenTwoMoments) {
    DateTime monday(2024, 5, 6, 12);
    // The reset at 6 has passed, but a full day must have gone by as well.
    EXPECT_FALSE(TimeUtil::IsOverDay(monday.AddDays(1).AddSeconds(-1), monday, 6)) << "less than a day";
    EXPECT_TRUE(TimeUtil::IsOverDay(monday.AddDays(1), monday, 12));
    EXPECT_FALSE(TimeUtil::IsOverDay(monday.AddDays(1), monday, 13));
    // Now the reset of Tuesday at 13 lies between the two moments.
    EXPECT_TRUE(TimeUtil::IsOverDay(monday.AddDays(2), monday, 13));

    EXPECT_FALSE(TimeUtil::IsOverWeek(monday.AddDays(2), monday, 4, 0)) << "Wednesday, reset on Thursday";
    EXPECT_TRUE(TimeUtil::IsOverWeek(monday.AddDays(3), monday, 4, 0));
    EXPECT_FALSE(TimeUtil::IsOverWeek(monday.AddDays(5), monday, 0, 0)) << "Saturday, reset on Sunday";
    // Sunday is day 0 but still follows Saturday, so the check can't just compare day numbers.
    EXPECT_TRUE(TimeUtil::IsOverWeek(monday.AddDays(6), monday, 0, 0));
}

TEST(TimeUtilTest, TheTimeLeftRunsToTheNextReset) {
    EXPECT_EQ(TimeUtil::GetOverDayString("{0}:{1}:{2}", DateTime(2024, 4, 30, 3), 6), "3:0:0");
    EXPECT_EQ(TimeUtil::GetOverDayString("{0}:{1}:{2}", DateTime(2024, 4, 30, 23, 59, 1), 0), "0:0:59");
    EXPECT_EQ(TimeUtil::GetOverWeekString("{0} {1} {2}", DateTime(2024, 5, 4, 22, 30), 0, 0), "0 1 30");
    // Exactly on a reset the next one counts, a full week away.
    EXPECT_EQ(TimeUtil::GetOverWeekString("{0} {1} {2}", DateTime(2024, 5, 5), 0, 0), "7 0 0");
}

TEST(TimeUtilTest, ServerTimesShowItsRegionsWallClock) {
    // Unix time 0 is shown nine hours later than in UTC.
    EXPECT_EQ(TimeUtil::GetTime_Unix(0), DateTime(1970, 1, 1, 9));
    // The span is one day and two seconds; the result is its seconds part, not the total of 86402.
    EXPECT_EQ(TimeUtil::GetTime_Second(DateTime(1970, 1, 2, 0, 0, 2) - DateTime(1970, 1, 1)), 2);
}
