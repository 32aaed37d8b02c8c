/*
 * Tells which guild level opens a feature, and whether the player's guild has reached that level.
 */
#include "tables/social/GuildContentsTable.h"

#include "state/social/SaveData_Guild.h"
#include "tables/base/TableBody.h"

template class TTableBase<GuildContentRecord>;

void GuildContentRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("MemberCnt", MemberCnt, "GuildMember")("OpenContent", OpenContent, "OpenContents");
}

const GuildContentRecord* GuildContentsTable::GetContentRecord(GuildContentType type) const {
    return Find([&](const GuildContentRecord& level) { return level.OpenContent == type; });
}

// A feature that no level lists counts as open. Otherwise the record's index is the level needed:
// with index 3, a guild of level 2 is refused and one of level 3 passes.
bool GuildContentsTable::CheckLevel(GuildContentType type) const {
    const GuildContentRecord* level = GetContentRecord(type);
    return !level || SaveData_Guild::Instance()->GetLevel() >= level->index;
}
