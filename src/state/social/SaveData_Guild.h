#pragma once
#include <string>

#include "base/SaveList.h"
#include "protocol/MessageList.h"
#include "state/base/DataRefresh.h"
#include "state/base/SaveData.h"

namespace nsProtocol_HTTP {
struct GuildCommon;
struct GuildJoinList;
struct GuildList;
struct GuildMemberCommon;
struct GuildMemberCommon_Raid;
}  // namespace nsProtocol_HTTP

enum class GuildJoinType { AUTO = 0, CONFIRM = 1 };
enum class GUserGrade { Default = 0, GuildManager = 5, GuildMaster = 10 };

/// The player's own guild.
struct GuildInfo : DataRefresh {
    explicit GuildInfo(const nsProtocol_HTTP::GuildCommon& guild);

    int32_t getLv() const;
    int32_t getCurExp() const;  ///< the experience within the level
    int32_t getMaxExp() const;  ///< the experience that the level spans
    int32_t getMaxLevel() const;
    int32_t getMaxCnt() const;  ///< members at that level

    int32_t gsn;
    int32_t exp;
    std::string guildName, notice, guildMaster;
    GuildJoinType joinType;
    int64_t createTime;                        ///< Unix seconds
    GUserGrade m_grade = GUserGrade::Default;  ///< the player's own
};

/// A guild in a list.
struct GuildData {
    explicit GuildData(const nsProtocol_HTTP::GuildList& guild);
    int32_t getLv() const;
    int32_t getMaxCnt() const;

    int32_t gsn;
    int32_t exp;
    std::string guildName, charName_Master;
    int32_t memberCnt;
    GuildJoinType joinType;
};

struct GuildMemberInfo {
    explicit GuildMemberInfo(const nsProtocol_HTTP::GuildMemberCommon& member);
    std::string getTextGrade() const;
    std::string getLoginTime() const;  ///< how long ago the member logged in

    GUserGrade m_grade;
    int32_t m_contribution;
    int64_t m_csn;
    std::string m_name;
    int32_t m_tamerId;
    int64_t m_loginTime;  ///< Unix seconds
};

/// Somebody who wants to join.
struct GuildJoinInfo {
    explicit GuildJoinInfo(const nsProtocol_HTTP::GuildJoinList& request);
    std::string GetLastTime() const;  ///< how long ago the player applied

    int64_t m_csn;
    std::string m_name;
    int64_t m_jointime;  ///< Unix seconds
    int32_t m_tamerId;
    DateTime m_time;  ///< m_jointime on the server's clock
};

struct GuildRaidMember {
    explicit GuildRaidMember(const nsProtocol_HTTP::GuildMemberCommon_Raid& member);

    int32_t m_tamerId;
    GUserGrade m_grade;
    int64_t m_csn;
    std::string m_name;
    int64_t m_score;
};

/// The player's guild, and the lists of others. Screens draw the lists when their request is answered.
class SaveData_Guild : public TSaveData<SaveData_Guild> {
public:
    void SetGuildInfo(const nsProtocol_HTTP::GuildCommon& guild);  ///< tells the observers at once
    void SetGuildList(MessageList<nsProtocol_HTTP::GuildList> guilds) { Assign(m_dataList, guilds); }
    void SetSearchList(MessageList<nsProtocol_HTTP::GuildList> guilds) { Assign(m_searchList, guilds); }
    void SetGuildRankList(MessageList<nsProtocol_HTTP::GuildList> guilds) { Assign(m_rankList, guilds); }
    void SetGuildJoinList(MessageList<nsProtocol_HTTP::GuildJoinList> requests) {
        Assign(m_joinList, requests);
    }
    void SetGuildRaidMemeber(MessageList<nsProtocol_HTTP::GuildMemberCommon_Raid> members) {
        Assign(m_MemberRaidList, members);
    }
    void SetGuildMember(MessageList<nsProtocol_HTTP::GuildMemberCommon> members);
    void LeaveGuild();
    void ResetGuildInfo();  ///< forgets the own guild and keeps the lists

    bool isJoinGuild() const { return m_GuildInfo || gsn > 0; }
    int32_t GetLevel() const { return m_GuildInfo ? m_GuildInfo->getLv() : 0; }  ///< 0 without a guild
    int32_t getMemberCount() const { return static_cast<int32_t>(m_MemberList.size()); }
    std::shared_ptr<GuildMemberInfo> GetMemberInfo(int64_t csn) const;

    int32_t gsn = 0;                         ///< 0 without a guild
    std::shared_ptr<GuildInfo> m_GuildInfo;  ///< null before it was asked for
    SaveList<GuildData> m_dataList;          ///< those on offer
    SaveList<GuildData> m_searchList;
    SaveList<GuildData> m_rankList;
    SaveList<GuildMemberInfo> m_MemberList;  ///< highest grade first
    SaveList<GuildJoinInfo> m_joinList;
    SaveList<GuildRaidMember> m_MemberRaidList;
    bool m_EndRaid = false;  ///< the player comes back from a raid, and the guild's screen opens there
};
