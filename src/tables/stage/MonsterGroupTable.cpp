/*
 * Holds groups of monster indexes and resolves a randomly drawn one to its entity record.
 */
#include "tables/stage/MonsterGroupTable.h"

#include "core/Util.h"
#include "tables/TableMgr.h"
#include "tables/base/TableBody.h"
#include "tables/creature/EntityTable.h"

template class TTableBase<MonsterGroupRecord>;

void MonsterGroupRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("idxList", idxList, "mob_{1..10}");
}

const EntityRecord* MonsterGroupRecord::GetRandom() const {
    // There is nothing to draw from an empty group, so it must not reach the subscript below.
    if (idxList.empty()) return nullptr;
    return TableMgr::Instance()->entityTable->GetRecord(idxList[Util::GetRandomIdx(idxList)]);
}
