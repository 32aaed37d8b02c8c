/*
 * Lists the reward's fields; the level has none here, being the record's index.
 */
#include "tables/event/LevelRewardTable.h"

#include "tables/base/TableBody.h"

template class TTableBase<LevelRewardRecord>;

void LevelRewardRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("rewardType", rewardType)("rewardValue", rewardValue);
}
