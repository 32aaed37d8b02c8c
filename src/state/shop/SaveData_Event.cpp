/*
 * Tracks how much has been spent in each event and which reward steps can be claimed. A group is
 * made on first use and fills its steps from the table; the server's totals and claimed ids are
 * then laid over them. A step's state is not stored but worked out by GetState from the group's
 * total and the claimed flag, so it follows each new total by itself.
 */
#include "state/shop/SaveData_Event.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "protocol/common_generated.h"
#include "tables/TableMgr.h"
#include "tables/event/CostEventListTable.h"
#include "tables/event/CostEventTable.h"

using nsProtocol_HTTP::AchieveCommon;
using eSTATE = QuestSaveData::eSTATE;

eSTATE CostEventData::GetState(int32_t total) const {
    // A claim outranks the total. For an unclaimed step with a Count of 500, a total of 499 is
    // still in progress and 500 makes it claimable.
    if (IsClear) return eSTATE::complete;
    return CostEventListRecord && total >= CostEventListRecord->Count ? eSTATE::reward : eSTATE::progress;
}

CostEventGroup::CostEventGroup(int32_t eventType) : EventType(eventType) {
    for (const auto* step : TableMgr::Instance()->costEventListTable->GetRecordList_EventType(eventType))
        CostEventDataList.push_back({step->index, false, step});
}

bool CostEventGroup::IsHaveReward() const {
    return std::any_of(CostEventDataList.begin(), CostEventDataList.end(), [&](const CostEventData& step) {
        return step.GetState(TotalUseCost) == eSTATE::reward;
    });
}

void CostEventGroup::SetClearData(int32_t stepId) {
    for (CostEventData& step : CostEventDataList)
        if (step.Index == stepId) return step.SetClear(true);
}

void CostEventGroup::Sort() {
    const auto place = [&](const CostEventData& step) {
        const eSTATE state = step.GetState(TotalUseCost);
        // Claimable steps get -1 to go ahead of the others, which keep the order of the enum's
        // values. The stable sort preserves the existing order among steps in the same state.
        return state == eSTATE::reward ? -1 : static_cast<int>(state);
    };
    std::stable_sort(CostEventDataList.begin(), CostEventDataList.end(),
                     [&](const CostEventData& a, const CostEventData& b) { return place(a) < place(b); });
}

const CostEventRecord* CostEventGroup::CostEventRecord() const {
    if (EventType > 0) return TableMgr::Instance()->costEventTable->GetRecord(EventType);
    Log::Error("CostEventGroup CostEventRecord : " + std::to_string(EventType));
    return nullptr;
}

const ItemRecord* CostEventGroup::CostItemRecord() const {
    // Inside the class the plain name means the member function, so the type needs the global
    // qualifier.
    const ::CostEventRecord* record = CostEventRecord();
    return record ? record->CostItemRecord() : nullptr;
}

std::shared_ptr<CostEventGroup> CostEvent::GetCostEventGroup(int32_t eventType) {
    return FindOrAdd(CostEventGroupList, &CostEventGroup::EventType, eventType);
}

void CostEvent::SetUpdate(MessageList<AchieveCommon> totals) {
    for (const AchieveCommon* total : totals)
        GetCostEventGroup(total->Index())->SetTotalUseCost(total->CostValue());
}

void CostEvent::SetData(MessageList<AchieveCommon> totals, MessageList<int32_t> claimed) {
    SetUpdate(totals);
    const CostEventListTable& steps = *TableMgr::Instance()->costEventListTable;
    // A claimed id does not tell its event, so the step's row supplies it. Ids without a row are
    // skipped.
    for (int32_t id : claimed)
        if (steps.IsHasRecord(id)) GetCostEventGroup(steps.GetRecord(id)->EventType)->SetClearData(id);
}

bool CostEvent::IsHaveReward() const {
    return std::any_of(CostEventGroupList.begin(), CostEventGroupList.end(),
                       [](const auto& group) { return group->IsHaveReward(); });
}
