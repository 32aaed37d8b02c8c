/*
 * Sorts the loaded stages into nine ways to play, and within these by stage type and chapter, so
 * that a stage can be found by type, chapter and number. OnLoad builds this index from the record
 * list; until it has run, lookups by type find nothing. A lookup first finds the StageType that
 * handles the type, then the chapter's group, and goes through its stages in order. The groups
 * hold plain pointers, so the records must outlive them and stay in place.
 */
#include "tables/stage/StageTable.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "tables/base/TableBody.h"

template class TTableBase<StageRecord>;

constexpr int32_t kUsualLength = 10;  ///< of a chapter that has no stages

void StageType::StageGroup::Add(const StageRecord* record) {
    // Both tests are strict, so of two records with the same number the earlier one stays first or
    // last. The list itself keeps the order of arrival.
    if (!m_LastRecord || m_LastRecord->stage < record->stage) m_LastRecord = record;
    if (!m_FirstRecord || m_FirstRecord->stage > record->stage) m_FirstRecord = record;
    m_stageList.push_back(record);
}

const StageRecord* StageType::StageGroup::GetRecord(int32_t number) const {
    for (const StageRecord* record : m_stageList)
        if (record->stage == number) return record;
    return nullptr;
}

bool StageType::IsUseType(eSTAGE_TYPE type) const {
    return std::find(m_types.begin(), m_types.end(), type) != m_types.end();
}

bool StageType::AddRecord(const StageRecord* record) {
    if (!IsUseType(record->stageType)) return false;
    if (!m_LastRecord || m_LastRecord->chapter < record->chapter || m_LastRecord->stage < record->stage)
        m_LastRecord = record;
    std::vector<StageGroup>& groups = m_stageList[record->stageType];
    // Chapters stand in the order in which they first appeared, so a group has to be searched by
    // its number and not taken by position.
    auto group = std::find_if(groups.begin(), groups.end(),
                              [&](const StageGroup& g) { return g.m_group == record->chapter; });
    if (group == groups.end()) {
        // Adding a group may move the vector's storage, so the iterator is taken anew from the
        // result.
        group = groups.emplace(groups.end());
        group->m_group = record->chapter;
    }
    group->Add(record);
    return true;
}

const StageType::StageGroup* StageType::GetStageGroup(eSTAGE_TYPE type, int32_t chapter) const {
    auto groups = m_stageList.find(type);
    if (groups == m_stageList.end()) return nullptr;
    for (const StageGroup& group : groups->second)
        if (group.m_group == chapter) return &group;
    return nullptr;
}

const StageRecord* StageType::GetRecord(eSTAGE_TYPE type, int32_t chapter, int32_t number) const {
    const StageGroup* group = GetStageGroup(type, chapter);
    return group ? group->GetRecord(number) : nullptr;
}

const StageRecord* StageType::GetLastRecord(eSTAGE_TYPE type, int32_t chapter) const {
    const StageGroup* group = GetStageGroup(type, chapter);
    return group ? group->m_LastRecord : nullptr;
}

const std::vector<const StageRecord*>& StageType::GetRecordList(eSTAGE_TYPE type, int32_t chapter) const {
    // One shared empty list lets a reference be returned even if the chapter does not exist.
    static const std::vector<const StageRecord*> none;
    const StageGroup* group = GetStageGroup(type, chapter);
    return group ? group->m_stageList : none;
}

void StageTable::OnLoad() {
    using enum eSTAGE_TYPE;
    // Assigning a new list drops the old index, so loading again does not add the stages twice.
    m_stageTypeList = {
        StageType({easy, normal, hard, veryhard}),
        StageType({mon, tue, wed, thur, fri, week}),
        StageType({raid}),
        StageType({event1, event2, event3, event4, event5, event_normal}),
        StageType({pvp, event_Pvp, tower}),
        StageType({guild_raid}),
        StageType({defence}),
        StageType({cragmere}),
        StageType({nest}),
    };
    // A stage goes to the first StageType that takes it; one whose type is not listed above stays
    // out of the index.
    for (const StageRecord* record : getRecordList())
        for (StageType& type : m_stageTypeList)
            if (type.AddRecord(record)) break;
}

const StageType* StageTable::GetStageType(eSTAGE_TYPE type) const {
    for (const StageType& stageType : m_stageTypeList)
        if (stageType.IsUseType(type)) return &stageType;
    return nullptr;
}

const std::vector<const StageRecord*>& StageTable::GetRecordList(eSTAGE_TYPE type, int32_t chapter) const {
    static const std::vector<const StageRecord*> none;
    const StageType* stageType = GetStageType(type);
    return stageType ? stageType->GetRecordList(type, chapter) : none;
}

const StageRecord* StageTable::GetRecord(eSTAGE_TYPE type, int32_t chapter, int32_t number) const {
    const StageType* stageType = GetStageType(type);
    if (!stageType) {
        Log::Error("null == _stageType : " + EnumName(type));
        return nullptr;
    }
    if (const StageRecord* record = stageType->GetRecord(type, chapter, number)) return record;
    const StageRecord* last = stageType->GetLastRecord(type, chapter);
    // The length tells whether the number runs past the chapter. In a chapter of 8, a missing 9
    // leads to stage 1 of the next chapter, but a missing 5 leads to stage 5 there.
    const int32_t length = last ? last->stage : kUsualLength;
    const StageRecord* next = stageType->GetRecord(type, chapter + 1, number <= length ? number : 1);
    // If the next chapter lacks that stage, this chapter's last one is returned, which is null if
    // the chapter has no stages.
    return next ? next : last;
}

bool StageTable::IsLastGroupStage(const StageRecord* record) const {
    const StageType* stageType = GetStageType(record->stageType);
    // Compares pointers, so a copy of the last record would not count as the last.
    return stageType && stageType->GetLastRecord(record->stageType, record->chapter) == record;
}
