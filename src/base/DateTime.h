/*
 * Keeps moments and their differences as one 64-bit count of ticks, from which the parts are
 * computed on demand. Subtracting two DateTimes gives a TimeSpan, and the clock getters of
 * DateTime read its ticks as the span since the year 1 began. Both types compare by their ticks
 * alone.
 */
#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

/// A difference of two moments, in parts as a clock shows them.
struct TimeSpan {
    int64_t ticks = 0;

    // Each part is what the larger ones leave over: 93,784 seconds give 1 day, 2 hours, 3 minutes
    // and 4 seconds. Division truncates toward zero, so a negative span has no positive part.
    int32_t Days() const { return static_cast<int32_t>(ticks / kDay); }
    int32_t Hours() const { return static_cast<int32_t>(ticks / kHour % 24); }
    int32_t Minutes() const { return static_cast<int32_t>(ticks / kMinute % 60); }
    int32_t Seconds() const { return static_cast<int32_t>(ticks / kSecond % 60); }
    // The whole span with its fraction, unlike Seconds: 900,000,000 ticks give 90.0 here and 30
    // there.
    double TotalSeconds() const { return static_cast<double>(ticks) / kSecond; }
    auto operator<=>(const TimeSpan&) const = default;

    static constexpr int64_t kSecond = 10'000'000, kMinute = 60 * kSecond, kHour = 60 * kMinute,
                             kDay = 24 * kHour;
};

/// A date with its time of day, without a time zone: ticks of 100 ns since the year 1.
struct DateTime {
    int64_t ticks = 0;

    DateTime() = default;
    explicit DateTime(int64_t ticks) : ticks(ticks) {}
    DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0);
    static DateTime FromUnix(int64_t seconds);
    /// Parses "2024-05-01", "2024/5/1 9:30" or "2024.05.01 09:30:00".
    static std::optional<DateTime> Parse(std::string_view text);

    int Year() const;
    int Month() const;
    int Day() const;
    int Hour() const { return TimeSpan{ticks}.Hours(); }
    int Minute() const { return TimeSpan{ticks}.Minutes(); }
    int Second() const { return TimeSpan{ticks}.Seconds(); }
    int DayOfWeek() const;  ///< from Sunday 0 to Saturday 6
    // Midnight of the same day, which makes two moments comparable by date.
    DateTime Date() const { return DateTime(ticks - ticks % TimeSpan::kDay); }
    DateTime AddDays(int days) const { return DateTime(ticks + days * TimeSpan::kDay); }
    DateTime AddSeconds(double seconds) const {
        // The product is cut to whole ticks; negative seconds go back in time.
        return DateTime(ticks + static_cast<int64_t>(seconds * TimeSpan::kSecond));
    }

    std::string ShortDate() const;  ///< "2024-05-01"
    std::string Text() const;       ///< "2024-05-01 09:30:00"

    TimeSpan operator-(DateTime other) const { return {ticks - other.ticks}; }
    auto operator<=>(const DateTime&) const = default;
};
