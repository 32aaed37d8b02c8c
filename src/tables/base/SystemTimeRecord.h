#pragma once
#include <string>

#include "base/DateTime.h"
#include "engine/data/Archive.h"

class SheetRow;

/// A time window in ticks of the server's clock. Both ends are inclusive; if one is missing, the window is
/// always open.
struct SystemTimeRecord : Record {
    int64_t startTime = 0, endTime = 0;

    bool IsEnableSystemTime() const;
    bool IsEnableSystemTime(int64_t nowTicks) const;
    bool isHaveEnableTime() const { return startTime > 0 && endTime > 0; }
    bool IsStartSystemTime() const;
    bool IsEndSystemTime() const;
    bool IsSameTime(const SystemTimeRecord* other) const {
        return other && other->startTime == startTime && other->endTime == endTime;
    }

    DateTime getStartDateTime() const { return DateTime(startTime); }
    DateTime getEndDateTime() const { return DateTime(endTime); }

    /// Formats the window as "2024-05-01 ~ 2024-05-07", ending on its last whole day. Returns an empty string
    /// if an end is missing.
    std::string GetOpenTime(std::string format = "") const;
    std::string GetRemainTimesString() const;
    std::string GetStringStartTime() const;       ///< "24/05/01"
    std::string GetStringEndTime() const;         ///< "24/05/07", the day before the end
    std::string GetStringMonthStartTime() const;  ///< "05.01"
    std::string GetStringMonthEndTime() const;    ///< "05.08", the end itself

    void Fields(Archive& a) override;
    void LoadExcel(SheetRow& row, const std::string& startColumn = "start_time",
                   const std::string& endColumn = "end_time");
};
