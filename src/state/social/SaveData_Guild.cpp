/*
 * Copies the guild messages of the server into plain records and holds them for the rest of the
 * game. Each record's constructor takes over one message, so the records don't need it afterwards.
 * Levels and member limits aren't stored: they are looked up in tables from the experience at each
 * call. SaveData_Guild replaces a whole list with each answer, and SetGuildInfo calls Notify
 * itself once the new guild is in place.
 */
#include "state/social/SaveData_Guild.h"

#include <algorithm>

#include "core/GameText.h"
#include "core/TimeUtil.h"
#include "engine/core/Log.h"
#include "engine/data/Format.h"
#include "net/channel/Server.h"
#include "protocol/guild_generated.h"
#include "tables/TableMgr.h"
#include "tables/creature/ExpTable.h"
#include "tables/social/GuildContentsTable.h"

using flatbuffers::GetString;
using namespace nsProtocol_HTTP;

namespace {
constexpr int32_t kTextGuildMember = 1284;
constexpr int32_t kTextGuildManager = 1285;
constexpr int32_t kTextGuildMaster = 1286;
constexpr int32_t kTextMinutesAgo = 1322;
constexpr int32_t kTextHoursAgo = 1323;

const ExpTable& Exp() {
    return *TableMgr::Instance()->expTable;
}

// The table's key is the guild's level. A level without a row gives a limit of 0.
int32_t MemberLimit(int32_t level) {
    const GuildContentRecord* record = TableMgr::Instance()->guildContentTable->GetRecord(level);
    return record ? record->MemberCnt : 0;
}

// Only 0 means automatic joining. Any other value, 2 for example, is read as CONFIRM, so an
// unknown type still asks for consent.
GuildJoinType JoinTypeOf(uint8_t value) {
    return value == 0 ? GuildJoinType::AUTO : GuildJoinType::CONFIRM;
}

TimeSpan Since(int64_t unixSeconds) {
    return Server::Instance()->getNowTime() - TimeUtil::GetTime_Unix(unixSeconds);
}

/// Tells the time in whole hours, or below an hour in whole minutes.
std::string AgoText(TimeSpan span) {
    // The division drops the remainder, so 90 minutes read as 1 hour. There is no larger unit: 49
    // hours stay 49. A negative span, from a time ahead of the server's clock, passes both checks
    // and ends in the last text.
    if (span.ticks >= TimeSpan::kHour) return Format(GetText(kTextHoursAgo), span.ticks / TimeSpan::kHour);
    if (span.ticks >= TimeSpan::kMinute)
        return Format(GetText(kTextMinutesAgo), span.ticks / TimeSpan::kMinute);
    return GetText(kTextWithinAMinute);
}
}  // namespace

GuildInfo::GuildInfo(const GuildCommon& guild)
    : gsn(guild.GSN()),
      exp(guild.Exp()),
      guildName(GetString(guild.GuildName())),
      notice(GetString(guild.Notice())),
      guildMaster(GetString(guild.CharNameMaster())),
      joinType(JoinTypeOf(guild.JoinType())),
      createTime(guild.CreateTime()) {
    SetSendTime();
}

int32_t GuildInfo::getLv() const {
    return Exp().GetLevel(eEXP_KIND::guild, exp);
}

int32_t GuildInfo::getCurExp() const {
    return Exp().GetCurExp(eEXP_KIND::guild, exp);
}

// Goes through the level, since the table wants a level here and not the total experience as in
// getCurExp.
int32_t GuildInfo::getMaxExp() const {
    return Exp().GetMaxExp(eEXP_KIND::guild, getLv());
}

int32_t GuildInfo::getMaxLevel() const {
    return Exp().GetMaxLv(eEXP_KIND::guild);
}

int32_t GuildInfo::getMaxCnt() const {
    return MemberLimit(getLv());
}

GuildData::GuildData(const GuildList& guild)
    : gsn(guild.GSN()),
      exp(guild.Exp()),
      guildName(GetString(guild.GuildName())),
      charName_Master(GetString(guild.CharNameMaster())),
      memberCnt(guild.MemberCnt()),
      joinType(JoinTypeOf(guild.JoinType())) {}

int32_t GuildData::getLv() const {
    return Exp().GetLevel(eEXP_KIND::guild, exp);
}

int32_t GuildData::getMaxCnt() const {
    return MemberLimit(getLv());
}

GuildMemberInfo::GuildMemberInfo(const GuildMemberCommon& member)
    : m_grade(static_cast<GUserGrade>(member.Grade())),
      m_contribution(member.Contribution()),
      m_csn(member.CSN()),
      m_name(GetString(member.CharName())),
      m_tamerId(member.TamerID()),
      m_loginTime(member.LoginTime()) {}

// A grade other than master or manager reads as an ordinary member. That includes numbers outside
// the enum, because the constructor casts the server's value unchecked.
std::string GuildMemberInfo::getTextGrade() const {
    if (m_grade == GUserGrade::GuildMaster) return GetText(kTextGuildMaster);
    return GetText(m_grade == GUserGrade::GuildManager ? kTextGuildManager : kTextGuildMember);
}

std::string GuildMemberInfo::getLoginTime() const {
    return AgoText(Since(m_loginTime));
}

GuildJoinInfo::GuildJoinInfo(const nsProtocol_HTTP::GuildJoinList& request)
    : m_csn(request.CSN()),
      m_name(GetString(request.CharName())),
      m_jointime(request.JoinTime()),
      m_tamerId(request.TamerID()),
      m_time(TimeUtil::GetTime_Unix(request.JoinTime())) {
    Log::Info(m_time.Text());
}

std::string GuildJoinInfo::GetLastTime() const {
    return AgoText(Since(m_jointime));
}

GuildRaidMember::GuildRaidMember(const GuildMemberCommon_Raid& member)
    : m_tamerId(member.TamerID()),
      m_grade(static_cast<GUserGrade>(member.Grade())),
      m_csn(member.CSN()),
      m_name(GetString(member.CharName())),
      m_score(member.Score()) {}

void SaveData_Guild::SetGuildInfo(const GuildCommon& guild) {
    // A new object replaces the former one, so m_grade starts at Default again, and whoever still
    // holds the old pointer keeps the old data. Both the object and gsn are set before Notify, so
    // that observers see them agree.
    m_GuildInfo = std::make_shared<GuildInfo>(guild);
    gsn = guild.GSN();
    Notify();
}

void SaveData_Guild::SetGuildMember(MessageList<GuildMemberCommon> members) {
    Assign(m_MemberList, members);
    // The stable sort keeps the server's order among equal grades: 0, 10, 5, 0 becomes 10, 5, 0,
    // 0, with the two ordinary members in their former order.
    std::stable_sort(m_MemberList.begin(), m_MemberList.end(),
                     [](const auto& a, const auto& b) { return a->m_grade > b->m_grade; });
}

void SaveData_Guild::LeaveGuild() {
    ResetGuildInfo();
    m_EndRaid = false;
    m_dataList.clear();
    m_searchList.clear();
    m_rankList.clear();
    m_MemberList.clear();
    m_joinList.clear();
    m_MemberRaidList.clear();
}

// Both fields have to go, because isJoinGuild is true as soon as either of them is set.
void SaveData_Guild::ResetGuildInfo() {
    m_GuildInfo = nullptr;
    gsn = 0;
}

std::shared_ptr<GuildMemberInfo> SaveData_Guild::GetMemberInfo(int64_t csn) const {
    return Find(m_MemberList, &GuildMemberInfo::m_csn, csn);
}
