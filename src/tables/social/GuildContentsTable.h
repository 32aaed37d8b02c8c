#pragma once
#include "tables/base/TTableBase.h"

/// What a guild's level opens.
enum class GuildContentType { None, Shop, GuildBattle, Update };

/// A level of guilds.
struct GuildContentRecord : RecordBase {
    int32_t MemberCnt = 0;
    GuildContentType OpenContent{};

    void Fields(Archive& a) override;
};

class GuildContentsTable : public TTableBase<GuildContentRecord> {
public:
    using TTableBase::TTableBase;

    int32_t MaxGuildLevel() const { return static_cast<int32_t>(getRecordList().size()); }
    /// Returns the level that opens it, or null.
    const GuildContentRecord* GetContentRecord(GuildContentType type) const;
    /// Returns whether it is open for the player's guild.
    bool CheckLevel(GuildContentType type) const;
};
