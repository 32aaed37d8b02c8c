#pragma once
#include <cstdint>
#include <string>
#include <string_view>

#include "base/DateTime.h"

/// Countdowns and dates as the player reads them. Durations are in seconds.
class TimeUtil {
public:
    /// The hour at which a new day begins on the server's clock.
    static constexpr int32_t kDayBeginsAt = 6;

    static int32_t GetDay(int32_t t) { return t / 86400; }
    static int32_t GetHour(int32_t t) { return t / 3600; }  ///< not wrapped at 24
    static int32_t GetMinute(int32_t t) { return t % 3600 / 60; }
    static int32_t GetSecond(int32_t t) { return t % 3600 % 60; }
    static int32_t GetTime_Second(TimeSpan span) {  ///< without its whole days
        return span.Hours() * 3600 + span.Minutes() * 60 + span.Seconds();
    }
    static int64_t GetSystemTimeSecond(int64_t ticks) { return ticks / TimeSpan::kSecond; }

    /// Formats a duration as "05", "01:05" or "25:01:05".
    static std::string GetTimeDest(float time);
    /// Formats a duration as hours, minutes and seconds with their units, leaving out those that are 0.
    static std::string GetTimeDest_Text(float time);
    /// Formats the time of a battle as "3m 25s". Whole hours are left out.
    static std::string GetClearTimeText(int32_t seconds);

    /// Returns whether the daily or the weekly reset lies between `check` and `now`. Weekdays count from
    /// Sunday 0.
    static bool IsOverDay(DateTime now, DateTime check, int32_t resetHour);
    static bool IsOverWeek(DateTime now, DateTime check, int32_t resetWeek, int32_t resetHour);

    /// Returns the time left until the next daily reset: hours, minutes and seconds for {0}, {1} and {2}.
    static std::string GetOverDayString(std::string_view format, DateTime time, int32_t resetHour);
    /// Returns the time left until the coming Sunday at the reset hour: days, hours and minutes.
    static std::string GetOverWeekString(std::string_view format, DateTime time, int32_t resetWeek,
                                         int32_t resetHour);

    /// Returns the server's wall clock at a moment that it gave in Unix seconds.
    static DateTime GetTime_Unix(int64_t seconds) {
        return DateTime(DateTime::FromUnix(seconds).ticks + addTime * TimeSpan::kSecond);
    }

    /// The offset of the server's region from UTC, in seconds. The version manifest's language selects it.
    static constexpr int64_t kAddTime = 32400, kAddTime_HongKong = 28800;
    static inline int64_t addTime = kAddTime;
};
