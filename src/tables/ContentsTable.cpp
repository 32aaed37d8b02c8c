/*
 * Names a content record's stored switch, giving the archive "value" besides "IsOpen".
 */
#include "tables/ContentsTable.h"

#include "tables/TableBody.h"

template class TTableBase<ContentsRecord>;

void ContentsRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("IsOpen", IsOpen, "value");
}
