/*
 * Names a lucky box's stored stamina use and instantiates its table.
 */
#include "tables/LuckyBoxTable.h"

#include "tables/TableBody.h"

template class TTableBase<LuckyBoxRecord>;

void LuckyBoxRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("staminaUse", staminaUse);
}
