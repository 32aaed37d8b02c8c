/*
 * Sends the guild requests, from founding and joining to the guild raid, and brings their answers
 * into SaveData_Guild. A refusal can reach a sender in two ways: as a result field inside a full
 * answer, handled in Apply, or as a bare code, handled in OnResult. Some Apply methods therefore
 * call their own OnResult, so that the notice is the same either way. Many answers carry only a
 * result, which Succeeded checks, and the data they affect is not refreshed here. The end of the
 * file holds the setters that assemble a guild update and the list that ties senders to packet
 * types.
 */
#include "net/requests/GuildRequests.h"

#include <algorithm>

#include "engine/core/EnumName.h"
#include "engine/data/Format.h"
#include "net/channel/TSendPacket.h"
#include "net/requests/AllSenders.h"
#include "net/requests/AnswerSteps.h"
#include "protocol/guild_generated.h"
#include "state/social/SaveData_Guild.h"
#include "state/stage/SaveData_Stage.h"

using namespace nsProtocol_HTTP;

namespace {
// These numbers are text indexes, passed to OpenNotice or Refuse to choose the message shown to
// the player.
constexpr int32_t kTextGuildFull = 1287;
constexpr int32_t kTextFailed = 1327;
constexpr int32_t kTextCounting = 1336;
constexpr int32_t kTextNameTaken = 1341;
constexpr int32_t kTextLeftToday = 1343;
constexpr int32_t kTextAlreadyInGuild = 1355;

/// Reports `failed` unless the answer says success. It may say no where others get a bare result code.
bool Succeeded(enumResult result, PacketData& data) {
    // Reporting the failure is part of the check, so callers only use the return value to decide
    // whether to store something. A success is not reported here.
    if (result != enumResult::eSuccess) data.ResultAction(eRESULT::failed);
    return result == enumResult::eSuccess;
}

struct SendPacket_GuildCreate : TSendPacket<PacketData_GuildCreate, S2C_GuildCreate> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_GuildCreate& data) override {
        // The Direct variants take C strings and write them into the buffer before they start the
        // table, so the strings need no separate step here.
        return CreateC2S_GuildCreateDirect(body, usn, data.m_GuildName.c_str(), data.m_joinType).Union();
    }
    void Apply(const S2C_GuildCreate& answer, PacketData_GuildCreate& data) override {
        Log::Info("GuildCreate Result : " + EnumName(answer.Result()));
        // These two refusals have a text of their own. Each early return leaves before gold, guild
        // and spending events are touched, so a refused founding changes no save data.
        if (answer.Result() == Code::eDuplication) return Refuse(kTextNameTaken, data);
        if (answer.Result() == Code::eOutOfTime) return Refuse(kTextLeftToday, data);
        // A success must also bring a positive GSN. An answer with eSuccess and 0 is reported as
        // failed, and no guild is stored.
        if (answer.Result() != Code::eSuccess || answer.GSN() <= 0) return data.ResultAction(eRESULT::failed);
        UpdateWealth(answer.GoldUpdate());
        SaveData_Guild::Instance()->gsn = answer.GSN();
        UpdateSpendEvents(answer.AchiveInfo());
    }
};

struct SendPacket_GuildList : TSendPacket<PacketData_GuildList, S2C_GuildList> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_GuildList&) override {
        return CreateC2S_GuildList(body, usn).Union();
    }
    void Apply(const S2C_GuildList& answer, PacketData_GuildList&) override {
        SaveData_Guild::Instance()->SetGuildList(answer.GuildList());
    }
};

struct SendPacket_GuildFind : TSendPacket<PacketData_GuildFind, S2C_GuildFind> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_GuildFind& data) override {
        Log::Info(
            Format("SendPacket_GuildFind== page:{0} // _searchKeward:{1}", data.page, data.searchKeward));
        return CreateC2S_GuildFindDirect(body, usn, data.page, data.searchKeward.c_str()).Union();
    }
    void Apply(const S2C_GuildFind& answer, PacketData_GuildFind&) override {
        // This list, the one from SendPacket_GuildList and the ranking all arrive as GuildList,
        // but each goes through a setter of its own. Mixing them up would show one screen's guilds
        // on another.
        SaveData_Guild::Instance()->SetSearchList(answer.GuildList());
    }
};

struct SendPacket_GuildJoin : TSendPacket<PacketData_GuildJoin, S2C_GuildJoin> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_GuildJoin& data) override {
        return CreateC2S_GuildJoin(body, usn, data.m_GSN).Union();
    }
    void Apply(const S2C_GuildJoin& answer, PacketData_GuildJoin& data) override {
        // Handled before OnResult, because this refusal goes through Refuse with its own text and
        // must not pass through Succeeded afterwards.
        if (answer.Result() == Code::eOutOfTime) return Refuse(kTextLeftToday, data);
        // The code came inside the answer, so OnResult is called by hand to show the notice. With
        // eMaxLimit the player sees text 1287, then Succeeded reports `failed` and gsn keeps its
        // value.
        OnResult(answer.Result(), data);
        if (Succeeded(answer.Result(), data)) SaveData_Guild::Instance()->gsn = answer.GSN();
    }
    void OnResult(Code code, PacketData_GuildJoin&) override {
        // Only a full guild has a notice here. Other codes pass without one.
        if (code == Code::eMaxLimit) OpenNotice(kTextGuildFull);
    }
};

struct SendPacket_GuildJoinCheck : TSendPacket<PacketData_GuildJoinCheck, S2C_GuildJoinCheck> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_GuildJoinCheck& data) override {
        // Besides the applicant's CSN and the decision in m_value, the request carries the
        // applicant's name and tamer id from the caller's data, so the caller must have them at
        // hand.
        return CreateC2S_GuildJoinCheckDirect(body, usn, data.m_targetCSN, data.m_Name.c_str(), data.m_value,
                                              data.m_tamerId)
            .Union();
    }
    /// The application of somebody who has joined another guild is settled, too.
    void Apply(const S2C_GuildJoinCheck& answer, PacketData_GuildJoinCheck& data) override {
        OnResult(answer.Result(), data);
        // eDuplication is not reported as a failure, so the caller can treat the application as
        // done; the player only sees text 1355. A code such as eNotFind shows no notice but is
        // reported as `failed`.
        if (answer.Result() != Code::eDuplication) Succeeded(answer.Result(), data);
    }
    void OnResult(Code code, PacketData_GuildJoinCheck&) override {
        if (code == Code::eDuplication) OpenNotice(kTextAlreadyInGuild);
    }
};

struct SendPacket_GuildJoinList : TSendPacket<PacketData_GuildJoinList, S2C_GuildJoinList> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_GuildJoinList&) override {
        return CreateC2S_GuildJoinList(body, usn).Union();
    }
    void Apply(const S2C_GuildJoinList& answer, PacketData_GuildJoinList&) override {
        SaveData_Guild::Instance()->SetGuildJoinList(answer.GuildJoinList());
    }
};

struct SendPacket_GuildInfo : TSendPacket<PacketData_GuildInfo, S2C_GuildInfo> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_GuildInfo&) override {
        return CreateC2S_GuildInfo(body, usn).Union();
    }
    void Apply(const S2C_GuildInfo& answer, PacketData_GuildInfo&) override {
        SaveData_Guild& guild = *SaveData_Guild::Instance();
        // An answer without a guild part is valid and clears the stored guild, so no old guild
        // remains on display.
        if (!answer.Guild()) return guild.ResetGuildInfo();
        guild.SetGuildInfo(*answer.Guild());
        // The player's own grade comes beside the guild part, not in it, so it has to be set after
        // SetGuildInfo has filled m_GuildInfo.
        if (guild.m_GuildInfo) guild.m_GuildInfo->m_grade = static_cast<GUserGrade>(answer.GradeOwn());
    }
    /// The chat may have been down when the player was expelled.
    void OnResult(Code code, PacketData_GuildInfo& data) override {
        // Only eNotFind is taken over here, as it means that the player has no guild. Other codes
        // leave the stored guild and the request as they are.
        if (code != Code::eNotFind) return;
        // The request is marked as settled and reported as a success, since having no guild is a
        // proper result for the caller. The guild is cleared before the report, so a handler
        // already sees the empty state.
        m_isSettled = true;
        SaveData_Guild::Instance()->ResetGuildInfo();
        data.ResultAction(eRESULT::succ);
    }
};

struct SendPacket_GuildMember : TSendPacket<PacketData_GuildMember, S2C_GuildMemberInfo> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_GuildMember&) override {
        return CreateC2S_GuildMemberInfo(body, usn).Union();
    }
    void Apply(const S2C_GuildMemberInfo& answer, PacketData_GuildMember&) override {
        SaveData_Guild::Instance()->SetGuildMember(answer.GuildMember());
    }
};

struct SendPacket_GuildUpdate : TSendPacket<PacketData_Guildupdate, S2C_GuildUpdate> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_Guildupdate& data) override {
        // Every value is sent each time, next to the flags that say which ones were chosen. After
        // SetNotice alone, the name and the type still travel, but that call has raised no flag
        // for them.
        return CreateC2S_GuildUpdateDirect(body, usn, data.m_isDelect, data.m_isNotice, data.m_isChangeName,
                                           data.m_isType, data.m_notice.c_str(),
                                           data.m_guildChangeName.c_str(), static_cast<uint8_t>(data.m_type))
            .Union();
    }
    void Apply(const S2C_GuildUpdate& answer, PacketData_Guildupdate& data) override {
        // The return value is not needed, because the answer brings nothing to store. The check is
        // made for its report of `failed`. The member update and the leave request below do the
        // same.
        Succeeded(answer.Result(), data);
    }
};

struct SendPacket_GuildMemberUpdate : TSendPacket<PacketData_GuildMemberUpdate, S2C_GuildMemberUpdate> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_GuildMemberUpdate& data) override {
        return CreateC2S_GuildMemberUpdate(body, usn, data.m_updateType, data.m_csnTarget, data.m_grade)
            .Union();
    }
    void Apply(const S2C_GuildMemberUpdate& answer, PacketData_GuildMemberUpdate& data) override {
        Succeeded(answer.Result(), data);
    }
};

struct SendPacket_GuildLeave : TSendPacket<PacketData_GuildLeave, S2C_GuildLeave> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_GuildLeave&) override {
        return CreateC2S_GuildLeave(body, usn).Union();
    }
    void Apply(const S2C_GuildLeave& answer, PacketData_GuildLeave& data) override {
        // A successful leave does not change SaveData_Guild here. The stored guild has to be
        // cleared elsewhere, for example by the reset in SendPacket_GuildInfo.
        Succeeded(answer.Result(), data);
    }
};

struct SendPacket_GuildRaid_MemberInfo
    : TSendPacket<PacketData_GuildRiadMemberInfo, S2C_GuildMemberInfo_Raid> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_GuildRiadMemberInfo&) override {
        return CreateC2S_GuildMemberInfo_Raid(body, usn).Union();
    }
    void Apply(const S2C_GuildMemberInfo_Raid& answer, PacketData_GuildRiadMemberInfo&) override {
        SaveData_Guild& guild = *SaveData_Guild::Instance();
        // Stored first, because the comparison below reads the raid rows back from
        // m_MemberRaidList.
        guild.SetGuildRaidMemeber(answer.GuildMemberRaid());
        const auto isKnown = [&guild](const auto& row) { return guild.GetMemberInfo(row->m_csn) != nullptr; };
        // Fetches the member list again if it can't supply every raid row. The test for 0 is
        // needed on its own: with no members and no rows the counts agree, and all_of is true for
        // an empty list. Equal counts are not enough either: if one of 20 members was replaced,
        // both lists hold 20, but the newcomer is unknown. std::ssize gives a signed size for the
        // comparison.
        if (guild.getMemberCount() == 0 || guild.getMemberCount() != std::ssize(guild.m_MemberRaidList) ||
            !std::ranges::all_of(guild.m_MemberRaidList, isKnown))
            SendNext(std::make_shared<PacketData_GuildMember>());
    }
};

struct SendPacket_GuildRaidStart : TSendPacket<PacketData_GuildRaidStart, S2C_StartGuildRaid> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_GuildRaidStart& data) override {
        // m_useDia goes to the server as it is. What the start has cost comes back as a gold
        // update and is not worked out here.
        return CreateC2S_StartGuildRaid(body, usn, data.m_stageIdx, data.m_useDia).Union();
    }
    void Apply(const S2C_StartGuildRaid& answer, PacketData_GuildRaidStart&) override {
        UpdateWealth(answer.GoldUpdate());
        UpdateSpendEvents(answer.AchiveInfo());
    }
    void OnResult(Code code, PacketData_GuildRaidStart&) override {
        // Each code that gets here opens a notice: eTimeEnd has its own text, and the rest share
        // the general one for failure.
        OpenNotice(code == Code::eTimeEnd ? kTextCounting : kTextFailed);
    }
};

struct SendPakcet_GuildRaidEnd : TSendPacket<PacketData_GuildRaidEnd, S2C_EndGuildRaid> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_GuildRaidEnd& data) override {
        // Only the score is sent. The stage index stays in the request data for the step after the
        // answer.
        return CreateC2S_EndGuildRaid(body, usn, data.m_score).Union();
    }
    void Apply(const S2C_EndGuildRaid& answer, PacketData_GuildRaidEnd& data) override {
        // The answer does not name the stage, so the play is counted for the index kept in the
        // request. A refused result counts no play.
        if (Succeeded(answer.Result(), data)) SaveData_Stage::Instance()->AddPlayCnt(data.m_stageidx);
    }
};

struct SendPacket_GuildRank : TSendPacket<PacketData_GuildRank, S2C_GuildRank> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_GuildRank&) override {
        return CreateC2S_GuildRank(body, usn).Union();
    }
    void Apply(const S2C_GuildRank& answer, PacketData_GuildRank&) override {
        SaveData_Guild::Instance()->SetGuildRankList(answer.GuildList());
    }
};
}  // namespace

PacketData_GuildRaidEnd::PacketData_GuildRaidEnd(int32_t stageIdx, int64_t score)
    : PacketData(ePACKET_TYPE::guild_raidend), m_stageidx(stageIdx), m_score(score) {
    // The score is logged as soon as the request is made, so it is on record even if sending
    // fails.
    Log::Info(Format("score : {0}", score));
}

PacketData_Guildupdate& PacketData_Guildupdate::SetNotice(std::string text) {
    m_notice = std::move(text);
    // The flag marks the text as chosen, so setting m_notice directly without it would send the
    // text unmarked. An empty text also raises the flag, which lets a caller ask for an empty
    // notice.
    m_isNotice = true;
    return *this;
}

PacketData_Guildupdate& PacketData_Guildupdate::SetType(GuildJoinType type) {
    m_type = type;
    m_isType = true;
    // Returning the object allows chains such as SetNotice(text).SetType(type), which put several
    // changes into one request.
    return *this;
}

PacketData_Guildupdate& PacketData_Guildupdate::SetGuildName(std::string text) {
    m_guildChangeName = std::move(text);
    // Raised independently of the other flags, so a new name can go out together with a notice or
    // a join type.
    m_isChangeName = true;
    return *this;
}

PacketData_Guildupdate& PacketData_Guildupdate::SetDelect() {
    // Has no value to go with it, only the flag. Changes chosen earlier on the same object are
    // kept and sent along.
    m_isDelect = true;
    return *this;
}

// Each entry joins a sender with the packet type of its request data and the header under which
// its body is sent. The member list and the raid member list differ only by the _Raid suffix in
// their header, so take care not to swap them.
void AddGuildSenders(HttpServer& server) {
    AddSender<SendPacket_GuildCreate>(server, ePACKET_TYPE::guild_create, enumHeaderType::eC2S_GuildCreate);
    AddSender<SendPacket_GuildList>(server, ePACKET_TYPE::guild_list, enumHeaderType::eC2S_GuildList);
    AddSender<SendPacket_GuildFind>(server, ePACKET_TYPE::guild_find, enumHeaderType::eC2S_GuildFind);
    AddSender<SendPacket_GuildJoin>(server, ePACKET_TYPE::guild_join, enumHeaderType::eC2S_GuildJoin);
    AddSender<SendPacket_GuildJoinCheck>(server, ePACKET_TYPE::guild_join_check,
                                         enumHeaderType::eC2S_GuildJoinCheck);
    AddSender<SendPacket_GuildJoinList>(server, ePACKET_TYPE::guild_joinList,
                                        enumHeaderType::eC2S_GuildJoinList);
    AddSender<SendPacket_GuildInfo>(server, ePACKET_TYPE::guild_info, enumHeaderType::eC2S_GuildInfo);
    AddSender<SendPacket_GuildMember>(server, ePACKET_TYPE::guild_memberinfo,
                                      enumHeaderType::eC2S_GuildMemberInfo);
    AddSender<SendPacket_GuildUpdate>(server, ePACKET_TYPE::guild_update, enumHeaderType::eC2S_GuildUpdate);
    AddSender<SendPacket_GuildMemberUpdate>(server, ePACKET_TYPE::guild_update_member,
                                            enumHeaderType::eC2S_GuildMemberUpdate);
    AddSender<SendPacket_GuildLeave>(server, ePACKET_TYPE::guild_leave, enumHeaderType::eC2S_GuildLeave);
    AddSender<SendPacket_GuildRaid_MemberInfo>(server, ePACKET_TYPE::guild_raidmemberinfo,
                                               enumHeaderType::eC2S_GuildMemberInfo_Raid);
    AddSender<SendPacket_GuildRaidStart>(server, ePACKET_TYPE::guild_raidstart,
                                         enumHeaderType::eC2S_StartGuildRaid);
    AddSender<SendPakcet_GuildRaidEnd>(server, ePACKET_TYPE::guild_raidend,
                                       enumHeaderType::eC2S_EndGuildRaid);
    AddSender<SendPacket_GuildRank>(server, ePACKET_TYPE::guild_rank, enumHeaderType::eC2S_GuildRank);
}
