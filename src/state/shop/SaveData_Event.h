#pragma once
#include <cstdint>

#include "protocol/MessageList.h"
#include "state/account/SaveData_Quest.h"
#include "state/base/SaveData.h"

struct CostEventListRecord;
struct CostEventRecord;
struct ItemRecord;
namespace nsProtocol_HTTP {
struct AchieveCommon;
}

/// A reward for having spent so much.
struct CostEventData {
    QuestSaveData::eSTATE GetState(int32_t total) const;
    void SetClear(bool isClear) { IsClear = isClear; }

    int32_t Index;
    bool IsClear = false;  ///< it has been claimed
    const ::CostEventListRecord* CostEventListRecord;
};

/// An event that counts what the player spends of a currency.
class CostEventGroup {
public:
    explicit CostEventGroup(int32_t eventType);

    bool IsHaveReward() const;
    void SetClearData(int32_t stepId);
    void SetTotalUseCost(int32_t total) { TotalUseCost = total; }
    /// Sorts the steps: claimable first, then in progress, then claimed.
    void Sort();
    const ::CostEventRecord* CostEventRecord() const;
    const ItemRecord* CostItemRecord() const;  ///< the currency

    int32_t EventType;
    std::vector<CostEventData> CostEventDataList;
    int32_t TotalUseCost = 0;
};

/// The account's spend events.
class CostEvent {
public:
    std::shared_ptr<CostEventGroup> GetCostEventGroup(int32_t eventType);  ///< made when it is missing
    void SetUpdate(MessageList<nsProtocol_HTTP::AchieveCommon> totals);
    void SetData(MessageList<nsProtocol_HTTP::AchieveCommon> totals, MessageList<int32_t> claimed);
    bool IsHaveReward() const;

    SaveList<CostEventGroup> CostEventGroupList;
};

class SaveData_Event : public TSaveData<SaveData_Event> {
public:
    ::CostEvent CostEvent;
};
