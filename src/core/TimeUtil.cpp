/*
 * Turns second counts into clock texts or texts with units, and places a moment relative to the
 * daily and weekly resets. The reset functions take the current time as an argument and do not
 * read a clock.
 */
#include "core/TimeUtil.h"

#include "core/GameText.h"
#include "engine/data/Format.h"

namespace {
constexpr int32_t kTextMinutesSeconds = 620;
}  // namespace

namespace {
constexpr int32_t kTextWholeHours = 622;
}  // namespace

std::string TimeUtil::GetTimeDest(float time) {
    auto t = static_cast<int32_t>(time);
    int32_t s = t % 3600;
    if (t >= 3600) return Format("{0:00}:{1:00}:{2:00}", t / 3600, s / 60, s % 60);
    if (s < 60) return Format("{0:00}", s % 60);
    return Format("{0:00}:{1:00}", s / 60, s % 60);
}

std::string TimeUtil::GetTimeDest_Text(float time) {
    auto t = static_cast<int32_t>(time);
    std::string text;
    if (t >= 3600) text += Format(GetText(kTextWholeHours), t / 3600);
    t %= 3600;
    if (t >= 60) text.append(" ").append(Format(GetText(kTextMinutes), t / 60));
    if (t % 60 > 0) text.append(" ").append(Format(GetText(kTextSeconds), t % 60));
    return text;
}

std::string TimeUtil::GetClearTimeText(int32_t seconds) {
    return Format(GetText(kTextMinutesSeconds), GetMinute(seconds), GetSecond(seconds));
}

bool TimeUtil::IsOverDay(DateTime now, DateTime check, int32_t resetHour) {
    int32_t days = (now - check).Days();
    // With check at midnight on the 1st and resetHour 6, the 2nd at 05:59 is one whole day but too
    // early; 06:00 counts.
    return days > 1 || (days >= 1 && now.Hour() >= resetHour);
}

bool TimeUtil::IsOverWeek(DateTime now, DateTime check, int32_t resetWeek, int32_t resetHour) {
    // Moves check to the reset weekday of its own week: with a reset on Monday 1, a Wednesday 3
    // goes back two days.
    int32_t days = (now - check.AddDays(resetWeek - check.DayOfWeek())).Days();
    bool isPastHour = now.Hour() >= resetHour;
    if (days > 7 || (days >= 7 && isPastHour)) return true;
    return check.DayOfWeek() < resetWeek && now.DayOfWeek() >= resetWeek && (days >= 1 || isPastHour);
}

std::string TimeUtil::GetOverDayString(std::string_view format, DateTime time, int32_t resetHour) {
    // At 03:00 with resetHour 6 the span is 27 hours, and Hours() leaves out the whole day, which
    // gives 3.
    TimeSpan span = time.Date().AddDays(1).AddSeconds(resetHour * 3600) - time;
    return Format(format, span.Hours(), span.Minutes(), span.Seconds());
}

std::string TimeUtil::GetOverWeekString(std::string_view format, DateTime time, int32_t, int32_t resetHour) {
    TimeSpan span = time.Date().AddDays(7 - time.DayOfWeek()).AddSeconds(resetHour * 3600) - time;
    return Format(format, span.Days(), span.Hours(), span.Minutes());
}
