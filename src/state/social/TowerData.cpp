/*
 * Holds the player's progress in the tower, the holder of each floor and the former champions.
 * SetData joins two lists of the server into one entry per floor, and SetClear updates such an
 * entry after a won battle. Both raise lastStageIdx, from which GetState and IsAllClear derive
 * what is cleared, open or locked.
 */
#include "state/social/TowerData.h"

#include <algorithm>

#include "core/GameText.h"
#include "core/TimeUtil.h"
#include "engine/core/Time.h"
#include "engine/data/Format.h"
#include "protocol/ladder_generated.h"
#include "state/social/SaveData_Pvp.h"
#include "tables/TableMgr.h"
#include "tables/creature/TamerTable.h"
#include "tables/stage/StageTable.h"

using namespace nsProtocol_HTTP;

namespace {
constexpr int32_t kTextMonthWeek = 437;

const StageTable& Stages() {
    return *TableMgr::Instance()->stageTable;
}
}  // namespace

PvpRank::PvpRank(const PvPRank& row)
    : rank(row.Rank()),
      charName(flatbuffers::GetString(row.CharName())),
      point(row.PvPPoint()),
      tamerId(row.TamerID()) {}

// The clear time takes the place of the points, so that the tower and the ladders can share one
// row type.
PvpRank::PvpRank(const TowerRankCommon& row)
    : rank(row.Rank()),
      charName(flatbuffers::GetString(row.CharName())),
      point(row.ClearTick()),
      tamerId(row.TamerID()) {}

const StageRecord* TowerStageData::getStageRecord() const {
    return stageIdx > 0 ? Stages().GetRecord(stageIdx) : nullptr;
}

std::string TowerStageData::GetClearTimeStr() const {
    return clearTick > 0 ? TimeUtil::GetClearTimeText(clearTick) : "";
}

void TowerDataGroup::SetData(MessageList<TowerClearIDCommon> clears, MessageList<TowerRankCommon> holders) {
    dataList.clear();
    resetTime = Time::Now();
    for (const TowerClearIDCommon* floor : clears)
        AddTowerData(floor->StageID())->clearTick = floor->ClearTick();
    // For a tower's holder, Rank carries the stage id of the floor, so it serves as the key here.
    // A floor that the player hasn't cleared gets an entry too, with a clearTick of 0.
    for (const TowerRankCommon* holder : holders) AddTowerData(holder->Rank())->pvpRank.emplace(*holder);
    // The entries needn't be in order, so the highest is searched for. Floors that only have a
    // holder are passed over.
    for (const std::shared_ptr<TowerStageData>& floor : dataList)
        if (floor->isClear()) lastStageIdx = std::max(lastStageIdx, floor->stageIdx);
}

bool TowerDataGroup::SetClear(int32_t stageIdx, int32_t seconds) {
    const std::shared_ptr<TowerStageData> floor = AddTowerData(stageIdx);
    // This has to be decided before clearTick is overwritten. With a best time of 90, a run of 80
    // is a new best, and another 90 isn't. The first clear is one in any case.
    const bool isBest = floor->clearTick <= 0 || seconds < floor->clearTick;
    if (isBest) floor->clearTick = seconds;
    lastStageIdx = std::max(lastStageIdx, stageIdx);
    return isBest;
}

// Being static, it reads the progress from the group in SaveData_Pvp. If stage 7 was cleared last,
// 7 is clear, 8 is in progress and 9 is locked. Without a clear, stage 1 is in progress.
TowerDataGroup::eSTATE TowerDataGroup::GetState(const StageRecord& floor) {
    const StageRecord* last = SaveData_Pvp::Instance()->towerOwnerGroup.getLastStageRecord();
    const int32_t cleared = last ? last->stage : 0;
    if (floor.stage <= cleared) return eSTATE::clear;
    return floor.stage == cleared + 1 ? eSTATE::progress : eSTATE::stageLock;
}

const StageRecord* TowerDataGroup::getLastStageRecord() const {
    return lastStageIdx > 0 ? Stages().GetRecord(lastStageIdx) : nullptr;
}

bool TowerDataGroup::IsAllClear() const {
    const StageRecord* last = getLastStageRecord();
    const StageType* tower = Stages().GetStageType(eSTAGE_TYPE::tower);
    // This compares addresses, which works because both records come from the same table.
    return last && tower && last == tower->getLastRecord();
}

int32_t TowerDataGroup::GetTotalTime() const {
    // The sum is kept in 64 bits and capped at the end, so that many long times can't overflow the
    // result.
    int64_t sum = 0;
    for (const std::shared_ptr<TowerStageData>& floor : dataList) sum += std::max(0, floor->clearTick);
    return static_cast<int32_t>(std::min<int64_t>(sum, INT32_MAX));
}

std::shared_ptr<TowerStageData> TowerDataGroup::GetTowerData(int32_t stageIdx) const {
    return Find(dataList, &TowerStageData::stageIdx, stageIdx);
}

std::shared_ptr<TowerStageData> TowerDataGroup::AddTowerData(int32_t stageIdx) {
    return FindOrAdd(dataList, &TowerStageData::stageIdx, stageIdx);
}

TowerLegendRank::TowerLegendRank(const TowerLegendCommon& row)
    : recordTime(row.CreateTime()),
      charName(flatbuffers::GetString(row.CharName())),
      clearTime(row.ClearTick()),
      tamerID(row.TamerID()),
      recordDateTime(TimeUtil::GetTime_Unix(row.CreateTime())) {}

std::string TowerLegendRank::GetClearTime_Str() const {
    return TimeUtil::GetClearTimeText(clearTime);
}

std::string TowerLegendRank::GetRecordTime_Str() const {
    return Format(GetText(kTextMonthWeek), recordDateTime.Month(), GetWeekCnt());
}

int32_t TowerLegendRank::GetWeekCnt() const {
    const int32_t day = recordDateTime.Day();
    // AddDays goes back to the first of the month, whose weekday shifts the count. If the first is
    // a Wednesday (3), day 4 gives 13 / 7 = 1, and day 5, a Sunday, gives 14 / 7 = 2.
    return (recordDateTime.AddDays(1 - day).DayOfWeek() + day + 6) / 7;
}

const TamerRecord* TowerLegendRank::getTamerRecord() const {
    return tamerID > 0 ? TableMgr::Instance()->tamerTable->GetRecord(tamerID) : nullptr;
}
