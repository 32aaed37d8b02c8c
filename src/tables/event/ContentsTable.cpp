/*
 * Lists the record's fields; the switch goes by the name value, not IsOpen.
 */
#include "tables/event/ContentsTable.h"

#include "tables/base/TableBody.h"

template class TTableBase<ContentsRecord>;

void ContentsRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("IsOpen", IsOpen, "value");
}
