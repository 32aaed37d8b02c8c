/*
 * Names a shop row's stored attendance type and instantiates its table.
 */
#include "tables/ShopListTable.h"

#include "tables/TableBody.h"

template class TTableBase<ShopListRecord>;

void ShopListRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("rationType", rationType);
}
