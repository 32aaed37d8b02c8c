/*
 * Tells whether a record's period is open and formats its limits for display. Both limits are
 * ticks and are compared with the time that Server reports. LoadExcel fills them from two columns
 * of a sheet. A record without a period counts as enabled at any time.
 */
#include "tables/base/SystemTimeRecord.h"

#include "core/GameText.h"
#include "engine/data/Format.h"
#include "net/channel/Server.h"
#include "tables/import/SheetRow.h"

namespace {
constexpr int32_t kTextTimeLeft = 260;
constexpr int32_t kTextPeriod = 533;

int64_t Now() {
    return Server::Instance()->getNowTime().ticks;
}

/// "24/05/01"
std::string Date(DateTime time) {
    return Format("{0:00}/{1:00}/{2:00}", time.Year() % 100, time.Month(), time.Day());
}

std::string MonthAndDay(DateTime time) {
    return Format("{0:00}.{1:00}", time.Month(), time.Day());
}
}  // namespace

bool SystemTimeRecord::IsEnableSystemTime() const {
    return IsEnableSystemTime(Now());
}

bool SystemTimeRecord::IsEnableSystemTime(int64_t nowTicks) const {
    // Both limits belong to the period. At the exact tick of endTime this is still true, while
    // IsEndSystemTime is true already.
    return !isHaveEnableTime() || (startTime <= nowTicks && nowTicks <= endTime);
}

bool SystemTimeRecord::IsStartSystemTime() const {
    return Now() >= startTime;
}

bool SystemTimeRecord::IsEndSystemTime() const {
    return Now() >= endTime;
}

std::string SystemTimeRecord::GetOpenTime(std::string format) const {
    if (!isHaveEnableTime()) return "";
    // The end is read as the midnight after the last day: an end at 00:00 on 8 May is shown as 7
    // May.
    DateTime lastDay = getEndDateTime().AddDays(-1);
    // With less than a day between start and end, the last day would come before the start, so
    // there is no text.
    if (getStartDateTime() > lastDay) return "";
    if (format.empty()) format = GetText(kTextPeriod);
    return Format(format, getStartDateTime().ShortDate(), lastDay.ShortDate());
}

std::string SystemTimeRecord::GetRemainTimesString() const {
    TimeSpan left{endTime - Now()};
    return Format(GetText(kTextTimeLeft), left.Days(), left.Hours(), left.Minutes());
}

std::string SystemTimeRecord::GetStringStartTime() const {
    return startTime > 0 ? Date(getStartDateTime()) : "";
}

std::string SystemTimeRecord::GetStringEndTime() const {
    // Takes a day off for the same reason as GetOpenTime; 0 means that no end is set.
    return endTime > 0 ? Date(getEndDateTime().AddDays(-1)) : "";
}

std::string SystemTimeRecord::GetStringMonthStartTime() const {
    return startTime > 0 ? MonthAndDay(getStartDateTime()) : "";
}

std::string SystemTimeRecord::GetStringMonthEndTime() const {
    // Names the day of endTime itself: an end at 00:00 on 8 May gives "05.08".
    return endTime > 0 ? MonthAndDay(getEndDateTime()) : "";
}

void SystemTimeRecord::Fields(Archive& a) {
    a("startTime", startTime)("endTime", endTime);
}

void SystemTimeRecord::LoadExcel(SheetRow& row, const std::string& startColumn,
                                 const std::string& endColumn) {
    std::string start = row.Get<std::string>(startColumn), end = row.Get<std::string>(endColumn);
    // A cell with fewer than two characters, such as a blank or "0", means no date. One such cell
    // is enough to leave both limits as they were.
    if (start.size() < 2 || end.size() < 2) return;
    // The start is stored before the end is parsed, so a mistake in the end cell leaves the new
    // startTime in place.
    for (auto [cell, ticks] : {std::pair(&start, &startTime), std::pair(&end, &endTime)}) {
        std::optional<DateTime> time = DateTime::Parse(*cell);
        if (!time) return row.Mistake("index : " + row.Get<std::string>("index") + " : no date " + *cell);
        *ticks = time->ticks;
    }
}
