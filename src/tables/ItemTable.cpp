/*
 * Names the stored fields of items and turns the ids in them into buff and skill records. The
 * other tables are reached through TableMgr at each call.
 */
#include "tables/ItemTable.h"

#include "tables/BuffTable.h"
#include "tables/SkillTable.h"
#include "tables/TableBody.h"
#include "tables/TableMgr.h"

template class TTableBase<ItemRecord>;

void ItemRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("itemType", itemType)("grade", grade)("amount", amount)("socket", socket)("setInfo", setInfo)(
        "buffIdx", buffIdx)("statList", statList)("tamerIdx", tamerIdx)("maxExp", maxExp)(
        "skillIdx", skillIdx)("defSkillIdx", defSkillIdx);
}

const BuffRecord* ItemRecord::getBuffRecord() const {
    return TableMgr::Instance()->buffTable->GetRecord(buffIdx);
}

// An id of 0 or less stands for no skill and gives null without a lookup.
const SkillRecord* ItemRecord::getSkillRecord() const {
    return skillIdx > 0 ? TableMgr::Instance()->skillTable->GetRecord(skillIdx) : nullptr;
}

const SkillRecord* ItemRecord::getDefSkillRecord() const {
    return defSkillIdx > 0 ? TableMgr::Instance()->skillTable->GetRecord(defSkillIdx) : nullptr;
}

const ItemRecord* ItemTable::GetItemRecord_CommonPiece(int32_t grade) const {
    // Type and grade alone decide, so where several pieces share a grade, the result is whichever
    // one Find picks.
    return Find(
        [&](const ItemRecord& item) { return item.itemType == eITEM_TYPE::piece && item.grade == grade; });
}
