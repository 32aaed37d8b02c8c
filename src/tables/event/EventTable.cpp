/*
 * Handles events that offer stages for a period. LoadExcel lets the base class read the sheet and
 * then joins lines that belong together. Later GetOpenEventList filters by period, and IsOpenEvent
 * and GetTodayStageList build on its result, while GetEventRecord searches the stage lists
 * whatever the period.
 */
#include "tables/event/EventTable.h"

#include <algorithm>

#include "core/GameText.h"
#include "tables/TableMgr.h"
#include "tables/base/TableBody.h"
#include "tables/stage/StageTable.h"

template class TTableBase<EventRecord>;

void EventRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("systemTime", systemTime)("stageIdxList", stageIdxList, "Stage{1..10}")("nameIdx", nameIdx);
    a("desIdx", desIdx)("icon", icon, "image")("type", type, "e_type")("sortIdx", sortIdx);
}

std::string EventRecord::getName() const {
    return GetText(nameIdx);
}

std::string EventRecord::getDest() const {
    return GetText(desIdx);
}

std::vector<const EventRecord*> EventTable::GetOpenEventList() const {
    return Select([](const EventRecord& event) { return event.systemTime.IsEnableSystemTime(); });
}

bool EventTable::IsOpenEvent() const {
    return !GetOpenEventList().empty();
}

std::vector<const StageRecord*> EventTable::GetTodayStageList() const {
    std::vector<const StageRecord*> stages;
    // Nothing here removes duplicates, so a stage shared by two open events is listed for both.
    for (const EventRecord* event : GetOpenEventList())
        for (const StageRecord* stage : TableMgr::Instance()->stageTable->GetRecords(event->stageIdxList))
            stages.push_back(stage);
    return stages;
}

const EventRecord* EventTable::GetEventRecord(int32_t stageIdx) const {
    return Find([&](const EventRecord& event) {
        const std::vector<int32_t>& stages = event.stageIdxList;
        return std::find(stages.begin(), stages.end(), stageIdx) != stages.end();
    });
}

void EventTable::LoadExcel(const std::string& sheetName, Sheet& rows) {
    // The records must be filled first, since CopyRecords draws on them.
    TTableBase::LoadExcel(sheetName, rows);
    std::vector<EventRecord> kept;
    for (EventRecord& event : CopyRecords()) {
        auto same = std::find_if(kept.begin(), kept.end(),
                                 [&](const EventRecord& e) { return e.type == event.type; });
        // On a match only the stages are taken over: {1, 2} and {3} become {1, 2, 3}, while name,
        // icon and sortIdx stay those of the earlier line.
        if (same != kept.end() && same->systemTime.IsSameTime(&event.systemTime))
            same->stageIdxList.insert(same->stageIdxList.end(), event.stageIdxList.begin(),
                                      event.stageIdxList.end());
        else
            kept.push_back(std::move(event));
    }
    // The table's own list is replaced only now, when the merging is done.
    m_recordList.SetRecordList(std::move(kept));
}
