/*
 * Converts between calendar fields and a count of ticks since the year 1. The chrono calendar
 * counts its days from 1970, so a constant number of days bridges the two. The constructor takes
 * its fields as they are, while Parse checks them before it calls the constructor. The getters
 * work out the date from the ticks at each call, and the texts are built from the getters.
 */
#include "base/DateTime.h"

#include <algorithm>
#include <charconv>
#include <chrono>

#include "engine/data/Format.h"

namespace {
using std::chrono::days;
using std::chrono::sys_days;
using std::chrono::year;
using std::chrono::year_month_day;

constexpr int64_t kDaysToUnix = 719162;  // from the year 1 to 1970

year_month_day Calendar(int64_t ticks) {
    // The integer division drops the time of day: ticks worth 719163.5 days leave 1 day after
    // 1970-01-01, which is 1970-01-02.
    return sys_days(days(ticks / TimeSpan::kDay - kDaysToUnix));
}
}  // namespace

DateTime::DateTime(int y, int month, int day, int hour, int minute, int second) {
    year_month_day date{year(y), std::chrono::month(month), std::chrono::day(day)};
    int64_t count = sys_days(date).time_since_epoch().count() + kDaysToUnix;
    ticks = count * TimeSpan::kDay + hour * TimeSpan::kHour + minute * TimeSpan::kMinute +
            second * TimeSpan::kSecond;
}

DateTime DateTime::FromUnix(int64_t seconds) {
    // Clamped before the multiplication, which would overflow for extreme counts of seconds.
    seconds = std::clamp<int64_t>(seconds, -62135596800, 253402300799);  // the years 1 to 9999
    return DateTime(kDaysToUnix * TimeSpan::kDay + seconds * TimeSpan::kSecond);
}

std::optional<DateTime> DateTime::Parse(std::string_view text) {
    static constexpr std::string_view separators[] = {"-/.", "-/.", " T", ":", ":"};
    int parts[6] = {};
    size_t count = 0;
    const char* at = text.data();
    const char* end = at + text.size();
    for (;; ++at) {
        // Afterwards count is the number of fields read, so separators[count - 1] lists what may
        // follow: after "2024" it is 1, and "-/." applies.
        auto [next, error] = std::from_chars(at, end, parts[count++]);
        // A minus sign is accepted by from_chars, so "2024--5-01" yields -5 and is refused here. A
        // trailing separator fails too, as no digits follow it.
        if (error != std::errc() || parts[count - 1] < 0) return std::nullopt;
        at = next;
        if (at == end) break;
        if (count == 6 || separators[count - 1].find(*at) == std::string_view::npos) return std::nullopt;
    }
    auto [y, month, day, hour, minute, second] = parts;
    // A date alone is enough, and missing time fields stay 0. The ranges are tested before chrono
    // gets the numbers, because its month and day hold only small values; ok() then refuses dates
    // such as February 30.
    bool ok = count >= 3 && y >= 1 && y <= 9999 && month <= 12 && day <= 31 &&
              year_month_day(year(y), std::chrono::month(month), std::chrono::day(day)).ok();
    if (!ok || hour > 23 || minute > 59 || second > 59) return std::nullopt;
    return DateTime(y, month, day, hour, minute, second);
}

int DateTime::Year() const {
    return static_cast<int>(Calendar(ticks).year());
}

int DateTime::Month() const {
    return static_cast<int>(static_cast<unsigned>(Calendar(ticks).month()));
}

int DateTime::Day() const {
    return static_cast<int>(static_cast<unsigned>(Calendar(ticks).day()));
}

int DateTime::DayOfWeek() const {
    // Day 0 is a Monday, hence the + 1. For 1970-01-01, 719163 % 7 is 4, a Thursday.
    return static_cast<int>((ticks / TimeSpan::kDay + 1) % 7);
}

std::string DateTime::ShortDate() const {
    return Format("{0:0000}-{1:00}-{2:00}", Year(), Month(), Day());
}

std::string DateTime::Text() const {
    return Format("{0} {1:00}:{2:00}:{3:00}", ShortDate(), Hour(), Minute(), Second());
}
