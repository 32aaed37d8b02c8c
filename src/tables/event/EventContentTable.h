#pragma once
#include "tables/base/SystemTimeRecord.h"
#include "tables/base/TTableBase.h"
#include "tables/base/TableEnums.h"

struct StageRecord;

/// What an event adds to a kind of stages.
enum class eVALUE_TYPE { StageEnterCnt, AddReward };

struct EventContentRecord : RecordBase {
    eSTAGE_TYPE m_type{};
    eITEM_TYPE m_itemType{};
    eVALUE_TYPE m_valueType{};
    int32_t m_itemIdx = 0;
    int32_t m_value = 0;
    SystemTimeRecord m_systemTime;

    void Fields(Archive& a) override;

    /// Returns the number of extra entries, or the extra reward as a fraction.
    float getValue() const { return m_valueType == eVALUE_TYPE::AddReward ? m_value * 0.01f : m_value; }
};

class EventContentTable : public TTableBase<EventContentRecord> {
public:
    using TTableBase::GetRecord;
    using TTableBase::TTableBase;

    // Returns the events of that stage type that are open now.
    std::vector<const EventContentRecord*> getRecords(eSTAGE_TYPE type) const;
    const EventContentRecord* getRecord(eSTAGE_TYPE type, eITEM_TYPE itemType) const;
    /// Returns how often the stage can be played a day: by its own rule, or by an open event that allows
    /// more. It is -1 without a limit.
    int32_t GetPlayLimit(const StageRecord& stage) const;
    /// Returns the first of that kind, open or not.
    const EventContentRecord* GetRecord(eSTAGE_TYPE type) const;
};
