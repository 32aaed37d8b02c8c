/*
 * Lists the fields of an event shop's product: what is sold, what it costs and the badge numbers
 * that IsBest and IsSale test.
 */
#include "tables/shop/EventShopListTable.h"

#include "tables/base/TableBody.h"

template class TTableBase<EventShopListTableRecord>;

void EventShopListTableRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("itemIdx", itemIdx, "product_item_id")("itemValue", itemValue, "product_item_value");
    a("costKind", costKind, "e_cost_kind")("costIdx", costIdx, "cost_value")("costValue", costValue, "cost");
    a("recommend1", recommend1)("recommend2", recommend2);
}
