#include "tables/RewardGroupTable.h"

#include "tables/TableBody.h"

template class TTableBase<RewardGroupRecord>;
