/*
 * Loads the timed buffs of stage types and finds the one in force by the server's clock.
 */
#include "tables/stage/TimeStageBuffTable.h"

#include "net/channel/Server.h"
#include "tables/base/TableBody.h"

template class TTableBase<TimeBuffTableRecord>;

void TimeBuffTableRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("stageType", stageType)("buffIdxs", buffIdxs)("systemTime", systemTime);
}

void TimeBuffTableRecord::LoadExcel(SheetRow& row) {
    RecordBase::LoadExcel(row);
    // Zeros are kept, so a buff's place in the list is its column number less one.
    for (int i = 1; i <= 6; ++i) buffIdxs.push_back(row.Get<int32_t>("buffIdx_" + std::to_string(i)));
}

const TimeBuffTableRecord* TimeStageBuffTable::GetEnableBuff(eSTAGE_TYPE stageType) const {
    const int64_t now = Server::Instance()->getNowTime().ticks;
    // A buff from tick 100 to 200 runs at 100 but not at 200, so two back to back do not overlap.
    return Find([&](const TimeBuffTableRecord& record) {
        return record.stageType == stageType && record.systemTime.startTime <= now &&
               now < record.systemTime.endTime;
    });
}
