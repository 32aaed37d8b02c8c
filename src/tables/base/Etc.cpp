/*
 * Shortcuts to the constants of the current registry; its etcTable must have been created before
 * the first call.
 */
#include "tables/base/Etc.h"

#include "tables/TableMgr.h"
#include "tables/base/EtcTable.h"

int32_t EtcInt(int32_t index) {
    return TableMgr::Instance()->etcTable->GetInt(index);
}

float EtcFloat(int32_t index) {
    return TableMgr::Instance()->etcTable->GetFloat(index);
}
