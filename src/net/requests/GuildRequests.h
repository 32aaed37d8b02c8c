#pragma once
#include <cstdint>
#include <string>

#include "net/channel/PacketData.h"

enum class GuildJoinType;

struct PacketData_GuildCreate : PacketData {
    PacketData_GuildCreate(std::string guildName, bool joinType)
        : PacketData(ePACKET_TYPE::guild_create), m_GuildName(std::move(guildName)), m_joinType(joinType) {}

    std::string m_GuildName;
    bool m_joinType;  ///< true if the guild confirms each applicant
};

/// Fetches the recommended guilds.
struct PacketData_GuildList : PacketData {
    PacketData_GuildList() : PacketData(ePACKET_TYPE::guild_list) {}
};

struct PacketData_GuildFind : PacketData {
    PacketData_GuildFind(std::string searchKeward, int32_t page)
        : PacketData(ePACKET_TYPE::guild_find), searchKeward(std::move(searchKeward)), page(page) {}

    std::string searchKeward;
    int32_t page;
};

struct PacketData_GuildJoin : PacketData {
    explicit PacketData_GuildJoin(int32_t gsn) : PacketData(ePACKET_TYPE::guild_join), m_GSN(gsn) {}

    int32_t m_GSN;
};

/// Decides about an applicant.
struct PacketData_GuildJoinCheck : PacketData {
    PacketData_GuildJoinCheck(int64_t targetCSN, int32_t value, std::string name, int32_t tamerId)
        : PacketData(ePACKET_TYPE::guild_join_check),
          m_targetCSN(targetCSN),
          m_value(value),
          m_Name(std::move(name)),
          m_tamerId(tamerId) {}

    int64_t m_targetCSN;
    int32_t m_value;  ///< 1 accepts, 0 refuses
    std::string m_Name;
    int32_t m_tamerId;
};

/// Fetches the applicants.
struct PacketData_GuildJoinList : PacketData {
    explicit PacketData_GuildJoinList(std::string guildName = {})
        : PacketData(ePACKET_TYPE::guild_joinList), m_guildName(std::move(guildName)) {}

    std::string m_guildName;  ///< not sent
};

/// Fetches the player's own guild. It also reports `succ` to a player without one.
struct PacketData_GuildInfo : PacketData {
    PacketData_GuildInfo() : PacketData(ePACKET_TYPE::guild_info) {}
};

struct PacketData_GuildMember : PacketData {
    PacketData_GuildMember() : PacketData(ePACKET_TYPE::guild_memberinfo) {}
};

/// Changes what its setters were called for. Each setter returns the record, so a change is one expression.
struct PacketData_Guildupdate : PacketData {
    PacketData_Guildupdate() : PacketData(ePACKET_TYPE::guild_update) {}

    PacketData_Guildupdate& SetNotice(std::string text);
    PacketData_Guildupdate& SetType(GuildJoinType type);
    PacketData_Guildupdate& SetGuildName(std::string text);
    PacketData_Guildupdate& SetDelect();  ///< dissolves the guild

    bool m_isNotice = false, m_isType = false, m_isChangeName = false, m_isDelect = false;
    std::string m_notice, m_guildChangeName;
    GuildJoinType m_type{};
};

struct PacketData_GuildMemberUpdate : PacketData {
    static constexpr int32_t kExpel = 0, kSetGrade = 1, kHandOver = 2;

    PacketData_GuildMemberUpdate(int32_t updateType, int64_t csnTarget, int32_t grade)
        : PacketData(ePACKET_TYPE::guild_update_member),
          m_updateType(updateType),
          m_csnTarget(csnTarget),
          m_grade(grade) {}

    int32_t m_updateType;
    int64_t m_csnTarget;
    int32_t m_grade;  ///< the new GUserGrade, for kSetGrade
};

struct PacketData_GuildLeave : PacketData {
    PacketData_GuildLeave() : PacketData(ePACKET_TYPE::guild_leave) {}
};

/// Fetches the raid scores, and the members too if the scores name somebody who is not among them.
struct PacketData_GuildRiadMemberInfo : PacketData {
    PacketData_GuildRiadMemberInfo() : PacketData(ePACKET_TYPE::guild_raidmemberinfo) {}
};

struct PacketData_GuildRaidStart : PacketData {
    PacketData_GuildRaidStart(int32_t stageIdx, bool useDia)
        : PacketData(ePACKET_TYPE::guild_raidstart), m_stageIdx(stageIdx), m_useDia(useDia) {}

    int32_t m_stageIdx;
    bool m_useDia;
};

struct PacketData_GuildRaidEnd : PacketData {
    PacketData_GuildRaidEnd(int32_t stageIdx, int64_t score);

    int32_t m_stageidx;
    int64_t m_score;  ///< ToWireScore makes it of the damage dealt
};

struct PacketData_GuildRank : PacketData {
    PacketData_GuildRank() : PacketData(ePACKET_TYPE::guild_rank) {}
};
