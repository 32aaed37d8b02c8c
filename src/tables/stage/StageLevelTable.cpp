/*
 * Picks a stage's ordinary monster, middle boss or boss: each getter passes its own group index to
 * Pick, which finds the group and lets it choose. The levels are stored but play no part in the
 * choice.
 */
#include "tables/stage/StageLevelTable.h"

#include "tables/TableMgr.h"
#include "tables/base/TableBody.h"
#include "tables/stage/MonsterGroupTable.h"

template class TTableBase<StageLevelRecord>;

namespace {
// Returns null if the table is not there, the group is unknown or it has no monsters. Each call
// draws anew, so keep the result if it is needed twice.
const EntityRecord* Pick(int32_t group) {
    const MonsterGroupTable* groups = TableMgr::Instance()->monsterGroupTable;
    const MonsterGroupRecord* record = groups ? groups->GetRecord(group) : nullptr;
    return record ? record->GetRandom() : nullptr;
}
}  // namespace

void StageLevelRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("attri", attri)("mob", mob)("mob_start_lv", mob_start_lv)("mob_up_lv", mob_up_lv);
    a("mmob", mmob)("mmob_start_lv", mmob_start_lv)("mmob_up_lv", mmob_up_lv)("bmob", bmob)("bmob_lv",
                                                                                            bmob_lv);
}

const EntityRecord* StageLevelRecord::GetRandom() const {
    return Pick(mob);
}

const EntityRecord* StageLevelRecord::GetRandom_Mbos() const {
    return Pick(mmob);
}

const EntityRecord* StageLevelRecord::GetRandom_bos() const {
    return Pick(bmob);
}
