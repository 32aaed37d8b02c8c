/*
 * Names a skill's stored name id and instantiates its table.
 */
#include "tables/SkillTable.h"

#include "tables/TableBody.h"

template class TTableBase<SkillRecord>;

void SkillRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("nameIdx", nameIdx);
}
