/*
 * Names a team buff's stored fields and instantiates its table's template code.
 */
#include "tables/CampBuffTable.h"

#include "tables/TableBody.h"

template class TTableBase<CampBuffRecord>;

void CampBuffRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("recordList", recordList);
}
