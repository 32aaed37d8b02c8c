/*
 * Reads constants, which are all stored as float; GetInt cuts off the fraction, so 2.9 gives 2.
 */
#include "tables/base/EtcTable.h"

#include "tables/base/TableBody.h"

template class TTableBase<EtcRecord>;

void EtcRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("etcData", etcData);
}

float EtcTable::GetFloat(int32_t index) const {
    const EtcRecord* record = GetRecord(index);
    return record ? record->etcData : 0;
}
