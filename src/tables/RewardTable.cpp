/*
 * Names a reward's stored type and lines, and instantiates its table.
 */
#include "tables/RewardTable.h"

#include "tables/TableBody.h"

template class TTableBase<RewardRecord>;

void RewardRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("rewardType", rewardType)("rewardList", rewardList);
}
