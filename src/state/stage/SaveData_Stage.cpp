/*
 * Tracks how far the player has come in each stage type, how often stages were played and which
 * days are open. Progress is kept as one cleared id in tableIdx or as a list in clearTableIdx, and
 * GetClearStage reduces both to a single record. The checks for cleared and playable stages
 * compare chapter and number with that record, except that raids go by id. Play counts are kept
 * per group, and ConventPlayCntType maps the stage types to these groups.
 */
#include "state/stage/SaveData_Stage.h"

#include <algorithm>

#include "engine/core/EnumName.h"
#include "engine/core/Log.h"
#include "state/social/SaveData_Pvp.h"
#include "tables/TableMgr.h"
#include "tables/event/EventContentTable.h"
#include "tables/stage/StageTable.h"

namespace {
const StageTable& Stages() {
    return *TableMgr::Instance()->stageTable;
}

/// Whether a stage comes before that one of its type, or is the same.
bool IsUpTo(const StageRecord& last, int32_t chapter, int32_t number) {
    // The number matters only within the same chapter. With 2-5 as the last, 1-9 and 2-5 pass, and
    // 2-6 doesn't.
    return chapter < last.chapter || (chapter == last.chapter && number <= last.stage);
}
}  // namespace

// Keeps each id once. The order is of no matter, since readers search the list or take its highest
// id.
void StageSaveData::AddClearTableIdx(int32_t id) {
    if (std::find(clearTableIdx.begin(), clearTableIdx.end(), id) == clearTableIdx.end())
        clearTableIdx.push_back(id);
}

void SaveData_Stage::SetClearNormal(MessageList<int32_t> ids) {
    // The position in the message decides the type, so this order is part of the protocol: the
    // third id is for hard. Surplus ids are ignored, and types without an id keep what they had.
    constexpr eSTAGE_TYPE kTypes[] = {eSTAGE_TYPE::easy, eSTAGE_TYPE::normal, eSTAGE_TYPE::hard,
                                      eSTAGE_TYPE::theme, eSTAGE_TYPE::veryhard};
    // This overload of SetClearStage doesn't notify, so observers are told once after the loop and
    // not for each type.
    for (size_t i = 0; i < std::min(ids.size(), std::size(kTypes)); ++i) SetClearStage(kTypes[i], ids[i]);
    if (!ids.empty()) SetNotify(true);
}

void SaveData_Stage::SetClearWeek(MessageList<int32_t> ids) {
    // Relies on the six types having consecutive values from mon onwards: the id at index 2 goes
    // to mon + 2.
    for (size_t i = 0; i < std::min<size_t>(ids.size(), 6); ++i)
        SetClearStage(static_cast<eSTAGE_TYPE>(static_cast<int>(eSTAGE_TYPE::mon) + i), ids[i]);
    if (!ids.empty()) SetNotify(true);
}

// Replaces the list and leaves tableIdx alone. If that is above 0, it still takes precedence in
// GetClearStage.
void SaveData_Stage::SetClearStage(eSTAGE_TYPE type, MessageList<int32_t> ids) {
    GetAddStageData(type).clearTableIdx = ids.Numbers();
    SetNotify(true);
}

// The position in the message is the group's number. The list is emptied first, which also removes
// the ladders' groups 1000 and 1001, so their counts have to be set after this call.
void SaveData_Stage::SetPlayCnt(MessageList<uint8_t> counts) {
    stagePlayCntList.clear();
    for (size_t i = 0; i < counts.size(); ++i)
        stagePlayCntList.push_back(std::make_shared<StagePlayCnt>(static_cast<int32_t>(i), counts[i]));
}

void SaveData_Stage::SetStageOpne(MessageList<uint8_t> days) {
    stageOpenList.clear();
    for (size_t i = 0; i < days.size(); ++i)
        stageOpenList.emplace_back(static_cast<int32_t>(i), days[i] != 0);
    SetNotify(true);
}

// The table supplies the type, and an id that it doesn't know changes nothing.
void SaveData_Stage::SetStageClear(int32_t stageId) {
    if (const StageRecord* stage = Stages().GetRecord(stageId)) SetClearStage(stage->stageType, stageId);
}

// Neither compares the id with the stored one nor notifies, so both are up to the caller.
void SaveData_Stage::SetClearStage(eSTAGE_TYPE type, int32_t stageId) {
    GetAddStageData(type).tableIdx = stageId;
}

void SaveData_Stage::AddPlayCnt(int32_t stageId) {
    if (const StageRecord* stage = Stages().GetRecord(stageId)) AddPlayCnt(stage->stageType, 1);
}

// A type without a group reads as 0 plays, and SetPlayCnt then drops the new count, so nothing is
// stored for it.
void SaveData_Stage::AddPlayCnt(eSTAGE_TYPE type, int32_t add) {
    SetPlayCnt(type, GetPlayCnt(type) + add);
}

void SaveData_Stage::SetPlayCnt(eSTAGE_TYPE type, int32_t count) {
    const int32_t group = ConventPlayCntType(type);
    if (group >= 0) FindOrAdd(stagePlayCntList, &StagePlayCnt::index, group)->cnt = count;
}

void SaveData_Stage::SetStageOpne(int32_t day, bool isOpen) {
    // The bindings are references, so the assignment changes the list itself. Returning at the
    // match keeps a known day from being added a second time.
    for (auto& [openDay, open] : stageOpenList) {
        if (openDay != day) continue;
        open = isOpen;
        return SetNotify(true);
    }
    stageOpenList.emplace_back(day, isOpen);
}

// Progress

StageSaveData& SaveData_Stage::GetAddStageData(eSTAGE_TYPE type) {
    return *FindOrAdd(stageClearList, &StageSaveData::stageType, type);
}

const StageRecord* SaveData_Stage::GetClearStage(eSTAGE_TYPE type) {
    // A tableIdx above 0 wins. Otherwise the highest listed id counts as the furthest stage, so
    // 103 and 101 give 103. This needs ids that rise with progress within a type.
    const StageSaveData& data = GetAddStageData(type);
    int32_t id = data.tableIdx;
    // The login lists them in any order.
    if (id <= 0 && !data.clearTableIdx.empty()) id = std::ranges::max(data.clearTableIdx);
    return id > 0 ? Stages().GetRecord(id) : nullptr;
}

// This is the stage after the furthest clear: 2-4 leads to a lookup of 2-5. Without any clear it
// is 1-1.
const StageRecord* SaveData_Stage::GetCurStage(eSTAGE_TYPE type) {
    const StageRecord* clear = GetClearStage(type);
    return clear ? Stages().GetRecord(type, clear->chapter, clear->stage + 1)
                 : Stages().GetRecord(type, 1, 1);
}

const StageRecord* SaveData_Stage::GetNextStage(const StageRecord* stage) {
    const StageType* family = stage ? Stages().GetStageType(stage->stageType) : nullptr;
    return family ? family->GetRecord(stage->stageType, stage->chapter, stage->stage + 1) : nullptr;
}

// The current stage itself is playable as well. If that is 1-4, then 1-1 to 1-4 pass and 1-5
// doesn't.
bool SaveData_Stage::IsEnableStage(eSTAGE_TYPE type, int32_t chapter, int32_t number) {
    if (const StageRecord* next = GetCurStage(type)) return IsUpTo(*next, chapter, number);
    Log::Error("IsEnableStage == null ");
    return false;
}

bool SaveData_Stage::IsEnableStage(const StageRecord* stage) {
    return stage && IsEnableStage(stage->stageType, stage->chapter, stage->stage);
}

bool SaveData_Stage::IsClearStage(const StageRecord* stage) {
    if (!stage) return false;
    // Raids are judged by their id and not by chapter and number.
    if (stage->stageType != eSTAGE_TYPE::raid)
        return IsClearStage(stage->stageType, stage->chapter, stage->stage);
    const StageSaveData& data = GetAddStageData(stage->stageType);
    // A single id covers all raids up to it, so 205 includes 203. The list is exact: with 203 and
    // 205 in it, 204 isn't cleared.
    if (data.tableIdx > 0) return data.tableIdx >= stage->index;
    return std::find(data.clearTableIdx.begin(), data.clearTableIdx.end(), stage->index) !=
           data.clearTableIdx.end();
}

bool SaveData_Stage::IsClearStage(eSTAGE_TYPE type, int32_t chapter, int32_t number) {
    const StageRecord* clear = GetClearStage(type);
    return clear && IsUpTo(*clear, chapter, number);
}

// An id of 0 or less counts as cleared, so a condition without a stage is met. A positive id that
// the table doesn't know isn't.
bool SaveData_Stage::IsClearStage(int32_t stageId) {
    return stageId <= 0 || IsClearStage(Stages().GetRecord(stageId));
}

// Looking at the chapter's last stage is enough, since clearing is judged by the furthest stage
// and thus includes those before it.
bool SaveData_Stage::IsLastStageClear(eSTAGE_TYPE type, int32_t chapter) {
    const StageType* stages = Stages().GetStageType(type);
    return stages && IsClearStage(stages->GetLastRecord(type, chapter));
}

// Weekdays

int32_t SaveData_Stage::GetStageTypeOpen(eSTAGE_TYPE type) {
    return type >= eSTAGE_TYPE::mon && type <= eSTAGE_TYPE::week
               ? static_cast<int32_t>(type) - static_cast<int32_t>(eSTAGE_TYPE::mon)
               : -1;
}

bool SaveData_Stage::IsStageOpne(int32_t day) const {
    // Searches for the day together with true, so a day that is listed as closed and a day that
    // isn't listed both give false.
    return std::find(stageOpenList.begin(), stageOpenList.end(), std::pair(day, true)) != stageOpenList.end();
}

// Plays

int32_t SaveData_Stage::ConventPlayCntType(eSTAGE_TYPE type) {
    // The small numbers are positions in the message that SetPlayCnt reads, so they can't be
    // renumbered freely. The six types from mon to week share group 0 and thus one count. The
    // ladders' numbers lie far above these positions, which keeps them apart.
    switch (type) {
        case eSTAGE_TYPE::mon:
        case eSTAGE_TYPE::tue:
        case eSTAGE_TYPE::wed:
        case eSTAGE_TYPE::thur:
        case eSTAGE_TYPE::fri:
        case eSTAGE_TYPE::week:
            return 0;
        case eSTAGE_TYPE::raid:
            return 1;
        case eSTAGE_TYPE::event1:
            return 2;
        case eSTAGE_TYPE::event2:
            return 3;
        case eSTAGE_TYPE::event3:
            return 4;
        case eSTAGE_TYPE::event4:
            return 5;
        case eSTAGE_TYPE::event5:
            return 6;
        case eSTAGE_TYPE::event_normal:
            return 7;
        case eSTAGE_TYPE::guild_raid:
            return 8;
        case eSTAGE_TYPE::tower:
            return 9;
        case eSTAGE_TYPE::nest:
            return 11;
        case eSTAGE_TYPE::pvp:  // the server sends the ladders' counts separately
            return 1000;
        case eSTAGE_TYPE::event_Pvp:
            return 1001;
        default:
            return -1;
    }
}

std::shared_ptr<StagePlayCnt> SaveData_Stage::GetPlayCnt(int32_t group) const {
    return Find(stagePlayCntList, &StagePlayCnt::index, group);
}

// A type without a group asks for -1, which no entry has, so the result is 0.
int32_t SaveData_Stage::GetPlayCnt(eSTAGE_TYPE type) const {
    const std::shared_ptr<StagePlayCnt> plays = GetPlayCnt(ConventPlayCntType(type));
    return plays ? plays->cnt : 0;
}

int32_t SaveData_Stage::GetPlayEnableCnt(const StageRecord* stage) const {
    if (!stage) return 0;
    const int32_t limit = TableMgr::Instance()->eventContentTable->GetPlayLimit(*stage);
    // With a limit of 3, one play leaves 2, and five plays leave 0 instead of -2. A negative count
    // is taken as 0, so it can't raise the result above the limit.
    return std::max(0, limit - std::max(0, GetPlayCnt(stage->stageType)));
}

// Uses stage 1-1 to represent the whole type, so the limit is the one that applies to that stage.
// A type without such a stage gives 0.
int32_t SaveData_Stage::GetPlayEnableCnt(eSTAGE_TYPE type) const {
    return GetPlayEnableCnt(Stages().GetRecord(type, 1, 1));
}

// Ladders

ePVP_TYPE SaveData_Stage::GetPvpType(eSTAGE_TYPE type) {
    if (type == eSTAGE_TYPE::pvp) return ePVP_TYPE::pvp;
    if (type == eSTAGE_TYPE::event_Pvp) return ePVP_TYPE::event_pvp;
    Log::Error("none code " + EnumName(type));
    return ePVP_TYPE::max;
}

// Accepts exactly the types that GetPvpType can convert, so asking here first avoids its error. A
// new ladder has to be added to both.
bool SaveData_Stage::IsPvpType(eSTAGE_TYPE type) {
    return type == eSTAGE_TYPE::pvp || type == eSTAGE_TYPE::event_Pvp;
}
