#pragma once
#include "tables/base/SystemTimeRecord.h"
#include "tables/base/TTableBase.h"
#include "tables/base/TableEnums.h"

struct StageRecord;

/// A period with stages of its own.
struct EventRecord : RecordBase {
    SystemTimeRecord systemTime;
    std::vector<int32_t> stageIdxList;
    int32_t nameIdx = 0, desIdx = 0;
    std::string icon;
    eSTAGE_TYPE type{};
    int32_t sortIdx = 0;

    void Fields(Archive& a) override;

    std::string getName() const;
    std::string getDest() const;
};

class EventTable : public TTableBase<EventRecord> {
public:
    using TTableBase::TTableBase;

    std::vector<const EventRecord*> GetOpenEventList() const;
    bool IsOpenEvent() const;
    /// Returns the stages of all open events.
    std::vector<const StageRecord*> GetTodayStageList() const;
    /// Returns the event that the stage belongs to, open or not.
    const EventRecord* GetEventRecord(int32_t stageIdx) const;

    /// Merges lines with the same kind and period into one event that has all their stages.
    void LoadExcel(const std::string& sheetName, Sheet& rows) override;
};
