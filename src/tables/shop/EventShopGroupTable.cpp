/*
 * Reads the line-ups of event shops, with their ten slots taken from numbered columns.
 */
#include "tables/shop/EventShopGroupTable.h"

#include "tables/base/TableBody.h"

template class TTableBase<EventShopGroupTableRecord>;

void EventShopGroupTableRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("group_id", group_id)("rate", rate)("slots", slots);
}

void EventShopGroupTableRecord::LoadExcel(SheetRow& row) {
    RecordBase::LoadExcel(row);
    // Columns count from 1: slots[0] comes from slot1, slots[9] from slot10.
    for (size_t i = 0; i < slots.size(); ++i) slots[i] = row.Get<int32_t>("slot" + std::to_string(i + 1));
}
