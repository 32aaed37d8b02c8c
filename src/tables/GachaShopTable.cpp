/*
 * Names the stored fields of a draw, including its discount, and instantiates its table.
 */
#include "tables/GachaShopTable.h"

#include "tables/TableBody.h"

template class TTableBase<GachaShopRecord>;

void GachaShopRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("pickCount", pickCount)("discount_time", discount_time)("discount_cost", discount_cost);
}
