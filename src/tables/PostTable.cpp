/*
 * Names a post's stored Korean text, with "Ko" as a further name.
 */
#include "tables/PostTable.h"

#include "tables/TableBody.h"

template class TTableBase<PostRecord>;

void PostRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("Korean", Korean, "Ko");
}
