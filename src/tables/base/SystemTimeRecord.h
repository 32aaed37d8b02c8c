#pragma once
#include <string>

#include "base/DateTime.h"
#include "engine/data/Archive.h"

class SheetRow;

/// When something is offered, in ticks of the server's wall clock. Both ends belong to it; without one of
/// them it is always open.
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

    /// "2024-05-01 ~ 2024-05-07", the last whole day at its end; empty when it has no two ends.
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
