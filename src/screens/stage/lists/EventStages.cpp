/*
 * Looks up events and their stages in the tables, and locks in the player's progress. It keeps no
 * state: each call of `OpenEvents` asks the table again, so its result can change between two
 * calls.
 */
#include "screens/stage/lists/EventStages.h"

#include <algorithm>

#include "state/stage/SaveData_Stage.h"
#include "tables/TableMgr.h"
#include "tables/event/EventTable.h"
#include "tables/stage/StageTable.h"

std::vector<const EventRecord*> EventStages::OpenEvents() {
    std::vector<const EventRecord*> events = TableMgr::Instance()->eventTable->GetOpenEventList();
    // Stable, so events with an equal sortIdx keep the order in which the table gave them.
    std::ranges::stable_sort(events, {}, &EventRecord::sortIdx);
    return events;
}

const EventRecord* EventStages::OpenEventOf(const StageRecord& stage) {
    // If several open events list the stage, the one shown first wins.
    for (const EventRecord* event : OpenEvents())
        if (std::ranges::count(event->stageIdxList, stage.index) > 0) return event;
    return nullptr;
}

const EventRecord* EventStages::SampleEvent() {
    return TableMgr::Instance()->eventTable->getRecordList().front();
}

std::vector<const StageRecord*> EventStages::StagesOf(const EventRecord& event) {
    return TableMgr::Instance()->stageTable->GetRecords(event.stageIdxList);
}

const StageRecord* EventStages::LastStageOf(const EventRecord& event) {
    if (event.stageIdxList.empty()) return nullptr;
    const StageRecord* last = TableMgr::Instance()->stageTable->GetRecord(event.stageIdxList.back());
    // A last stage without the count mod means that the event has no limit to show.
    return last && last->IsHaveMod(eStageMod::count) ? last : nullptr;
}

bool EventStages::IsLocked(const StageRecord& stage) {
    return !SaveData_Stage::Instance()->IsClearStage(stage.condition);
}
