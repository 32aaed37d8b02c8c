/*
 * Reads the price of the next tamer, with cost_value as the item and cost as the amount.
 */
#include "tables/creature/TamerPriceTable.h"

#include "tables/base/TableBody.h"

template class TTableBase<TamerPriceRecord>;

void TamerPriceRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("costType", costType, "e_type")("costIdx", costIdx, "cost_value")("costCount", costCount, "cost");
}
