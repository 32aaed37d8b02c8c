/*
 * Visits a record's key; a sheet's row is an Archive too, so Fields also serves the import.
 */
#include "tables/base/RecordBase.h"

#include "tables/import/SheetRow.h"

void RecordBase::Fields(Archive& a) {
    a("index", index);
}

void RecordBase::LoadExcel(SheetRow& row) {
    Fields(row);
}
