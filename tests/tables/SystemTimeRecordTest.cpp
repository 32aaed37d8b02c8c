/*
 * Checks whether a time window is open and how its period is written out. Windows are built from
 * ticks, and the clock is either passed in or set through SetNow, which the calls without an
 * argument read.
 */
#include "tables/base/SystemTimeRecord.h"

#include "TablesFixture.h"
#include "tables/text/StringTable.h"

namespace {
const DateTime kMay1(2024, 5, 1), kMay8(2024, 5, 8);

SystemTimeRecord Window(DateTime start, DateTime end) {
    SystemTimeRecord window;
    window.startTime = start.ticks;
    window.endTime = end.ticks;
    return window;
}
}  // namespace

// The server's clock runs nine hours ahead of UTC, so SetNow takes them off: midnight on May 8 is
// stored as 15:00 on May 7.
class SystemTimeRecordTest : public TablesFixture {
protected:
    /// Sets the server's wall clock.
    void SetNow(DateTime now) { utc = (now - DateTime::FromUnix(0)).ticks / TimeSpan::kSecond - 9 * 3600; }
};

TEST_F(SystemTimeRecordTest, AWindowIsOpenBetweenBothEndsAndAlwaysWithoutOne) {
    // A window that lacks either end is open at any time, even before its start or after its end.
    // With both set, the two limits themselves still count as open.
    struct {
        int64_t start, end, now;
        bool open;
    } cases[] = {
        {0, 0, 5, true},    {10, 0, 5, true},   {0, 10, 15, true},   {10, 20, 9, false},
        {10, 20, 10, true}, {10, 20, 20, true}, {10, 20, 21, false},
    };
    for (const auto& [start, end, now, open] : cases)
        EXPECT_EQ(Window(DateTime(start), DateTime(end)).IsEnableSystemTime(now), open)
            << start << " " << end << " " << now;

    SetNow(kMay8.AddSeconds(-1));
    EXPECT_TRUE(Window(kMay1, kMay8).IsEnableSystemTime());
    EXPECT_FALSE(Window(kMay1, kMay8).IsEndSystemTime());
    SetNow(kMay8.AddSeconds(1));
    EXPECT_FALSE(Window(kMay1, kMay8).IsEnableSystemTime());
    EXPECT_TRUE(Window(kMay1, kMay8).IsEndSystemTime());
}

TEST_F(SystemTimeRecordTest, PeriodsAreShownWithTheirLastWholeDay) {
    Tables()->stringTable->AddRecord(533)->korea = "{0} ~ {1}";
    Tables()->stringTable->AddRecord(260)->korea = "{0}d {1}h {2}m";
    SystemTimeRecord week = Window(kMay1, kMay8);
    // The end is midnight at the start of May 8, so the last whole day is May 7.
    // GetStringMonthEndTime does not step back and shows 05.08.
    EXPECT_EQ(week.GetOpenTime(), "2024-05-01 ~ 2024-05-07");
    EXPECT_EQ(week.GetOpenTime("{1}"), "2024-05-07");
    EXPECT_EQ(week.GetStringStartTime(), "24/05/01");
    EXPECT_EQ(week.GetStringEndTime(), "24/05/07");
    EXPECT_EQ(week.GetStringMonthEndTime(), "05.08");
    // These 18 hours hold no whole day, so there is no period to show.
    EXPECT_EQ(Window(DateTime(2024, 5, 1, 12), DateTime(2024, 5, 2, 6)).GetOpenTime(), "");
    EXPECT_EQ(Window(DateTime(1, 1, 2), kMay8).GetStringStartTime(), "01/01/02");

    SystemTimeRecord endless;
    // Joining the three texts checks at once that each is empty.
    EXPECT_EQ(endless.GetOpenTime() + endless.GetStringStartTime() + endless.GetStringMonthEndTime(), "");

    // From 21:57 on May 6 to midnight before May 8 it is one day, two hours and three minutes.
    SetNow(DateTime(2024, 5, 6, 21, 57));
    EXPECT_EQ(week.GetRemainTimesString(), "1d 2h 3m");
}
