/*
 * Gives the picture guides their archive keys and finds a guide by the screen it belongs to, with
 * a predicate instead of the record's index.
 */
#include "tables/text/LocalTutoTable.h"

#include "tables/base/TableBody.h"

template class TTableBase<LocalTutoRecord>;

void LocalTutoRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("openType", openType)("imgPath", imgPath, "helpImage")("imgCnt", imgCnt, "helpCount");
}

const LocalTutoRecord* LocalTutoTable::GetRecord_OpenType(eTUTO_OPEN_TYPE openType) const {
    return Find([&](const LocalTutoRecord& record) { return record.openType == openType; });
}
