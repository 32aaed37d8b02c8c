#pragma once
#include <cstdint>

#include "base/DateTime.h"

// The server's calendar. Times are Unix seconds; its wall clock is nine hours ahead of them.
namespace standin {

constexpr int64_t kMinute = 60, kHour = 60 * kMinute, kDay = 24 * kHour;
constexpr int64_t kAheadOfUtc = 9 * kHour, kDayBegins = 6 * kHour;

inline DateTime WallClock(int64_t time) {
    return DateTime::FromUnix(time + kAheadOfUtc);
}
inline int64_t UnixTime(DateTime wallClock) {
    return (wallClock - DateTime::FromUnix(kAheadOfUtc)).ticks / TimeSpan::kSecond;
}

/// Counts the days that begin at midnight.
constexpr int64_t DateOf(int64_t time) {
    return (time + kAheadOfUtc) / kDay;
}
/// Counts the game's days, which begin at 06:00.
constexpr int64_t DayOf(int64_t time) {
    return DateOf(time - kDayBegins);
}
constexpr int64_t StartOf(int64_t day) {
    return day * kDay + kDayBegins - kAheadOfUtc;
}

enum Weekday { sunday, monday, tuesday, wednesday, thursday, friday, saturday };
constexpr int WeekdayOf(int64_t day) {
    return static_cast<int>((day + thursday) % 7);
}
/// Counts the weeks, which begin on Monday.
constexpr int64_t WeekOf(int64_t day) {
    return (day + thursday - monday) / 7;
}

/// The ladders rest from Sunday 00:00 until the next week begins.
constexpr bool IsLadderSeason(int64_t time) {
    return WeekdayOf(DateOf(time)) != sunday && WeekdayOf(DayOf(time)) != sunday;
}

/// Returns when the latest island season began: on a Monday or a Friday.
constexpr int64_t IslandSeasonStart(int64_t time) {
    int64_t day = DayOf(time);
    while (WeekdayOf(day) != monday && WeekdayOf(day) != friday) --day;
    return StartOf(day);
}
/// Counts the calendar days of that season from 0.
constexpr int64_t IslandDay(int64_t time) {
    return DateOf(time) - DateOf(IslandSeasonStart(time));
}
constexpr bool IsIslandSeason(int64_t time) {
    return IslandDay(time) < 3;
}
/// Tells the running season by its start; 0 between two seasons.
constexpr int64_t IslandSeasonAt(int64_t time) {
    return IsIslandSeason(time) ? IslandSeasonStart(time) : 0;
}

}  // namespace standin
