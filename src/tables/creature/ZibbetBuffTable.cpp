/*
 * Maps the record's fields to their names in the archive, with posList spread over nine numbered
 * ones.
 */
#include "tables/creature/ZibbetBuffTable.h"

#include "tables/base/TableBody.h"

template class TTableBase<ZibbetBuffRecord>;

void ZibbetBuffRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("buffIdx", buffIdx)("selfPosition", selfPosition)("posList", posList, "position_{1..9}");
}
