/*
 * Names the stored type and value of a level reward and instantiates its table.
 */
#include "tables/LevelRewardTable.h"

#include "tables/TableBody.h"

template class TTableBase<LevelRewardRecord>;

void LevelRewardRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("rewardType", rewardType)("rewardValue", rewardValue);
}
