/*
 * Names the stored fields of creatures and follows the ids in them to texts and skills. Records
 * keep only ids and look them up at each call.
 */
#include "tables/EntityTable.h"

#include "core/GameText.h"
#include "tables/SkillTable.h"
#include "tables/TableBody.h"
#include "tables/TableMgr.h"

template class TTableBase<EntityRecord>;

void EntityRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("nameIdx", nameIdx)("zibbetidx", zibbetidx)("evolutionGrade", evolutionGrade)("entityKind", entityKind)(
        "grade", grade)("attri", attri)("setType", setType)("evolutionItemIdx", evolutionItemIdx)(
        "evolutionItemCount", evolutionItemCount)("skillList", skillList)("statList", statList)("buffCampidx",
                                                                                                buffCampidx);
}

const SkillRecord* SkillLv::getRecord() const {
    return TableMgr::Instance()->skillTable->GetRecord(idx);
}

std::string EntityRecord::getName() const {
    return GetText(nameIdx);
}

// Returns the first skill with that slot, or null. The pointer leads into skillList, so it lasts
// only until that list changes or its record goes.
const SkillLv* EntityRecord::GetSkillLv(int32_t slot) const {
    for (const SkillLv& skill : skillList)
        if (skill.slot == slot) return &skill;
    return nullptr;
}
