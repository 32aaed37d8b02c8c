/*
 * Stores a record as its key followed by idxBuff; calls of ApplyBuff and RemoveBuff are reported
 * to the log and leave the cells as they are.
 */
#include "tables/ZibbetCampBuffTable.h"

#include "engine/core/Log.h"
#include "tables/TableBody.h"

template class TTableBase<ZibbetCampBuffRecord>;

void ZibbetCampBuffRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("idxBuff", idxBuff);
}

void ZibbetCampBuffTable::ApplyBuff(int32_t, int32_t, ZibbetCampBuffs&) const {
    Log::Missing("ZibbetCampBuffTable::ApplyBuff");
}

void ZibbetCampBuffTable::RemoveBuff(int32_t, int32_t, ZibbetCampBuffs&) const {
    Log::Missing("ZibbetCampBuffTable::RemoveBuff");
}
