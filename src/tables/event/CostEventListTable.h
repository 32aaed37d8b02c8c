#pragma once
#include <map>

#include "tables/base/TTableBase.h"

struct ItemRecord;

/// A step of an event that rewards spending.
struct CostEventListRecord : RecordBase {
    int32_t EventType = 0;  ///< the event
    int32_t Count = 0;      ///< reached when so much has been spent
    int32_t RewardIndex = 0;
    int32_t RewardCount = 0;

    void Fields(Archive& a) override;

    const ItemRecord* RewardItemRecord() const;
};

class CostEventListTable : public TTableBase<CostEventListRecord> {
public:
    using TTableBase::TTableBase;

    void OnLoad() override;

    const std::vector<const CostEventListRecord*>& GetRecordList_EventType(int32_t eventType) const;

private:
    std::map<int32_t, std::vector<const CostEventListRecord*>> CostEventRecordList;
};
