/*
 * Reads a mail's text, which sheets keep in the column Ko.
 */
#include "tables/event/PostTable.h"

#include "tables/base/TableBody.h"

template class TTableBase<PostRecord>;

void PostRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("Korean", Korean, "Ko");
}
