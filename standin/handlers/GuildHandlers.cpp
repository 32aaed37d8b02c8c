/*
 * Runs the guilds that an account knows: listing and searching them, founding, joining, managing
 * and leaving one, and its raids. The guilds are stored in the account, where members and
 * applicants appear by number, and FaceOf turns a number into what the lists show. OwnGuild is the
 * gate for acts that need membership and a certain grade. Leaving and dissolving both end in
 * Depart, after which a reference to the guild must not be used. A raid takes two requests, one to
 * open the battle and one to close it and add the score.
 */
#include "engine/data/Unicode.h"
#include "protocol/guild_generated.h"
#include "standin/Routes.h"
#include "standin/handlers/Battles.h"
#include "tables/social/GuildContentsTable.h"
#include "tables/stage/StageTable.h"

namespace standin {
namespace {
using namespace wire;
using flatbuffers::GetString;
using Member = Guild::Member;
constexpr size_t kLongestName = 20, kLongestNotice = 200;
constexpr int64_t kPageSize = 10, kHighestScore = 1'000'000'000'000;
constexpr int32_t kRaidRestHour = 5, kContributionOfRaid = 250;

/// Returns the player's guild; refuses if the player has none, or a lower grade there.
Guild& OwnGuild(Call& call, int32_t leastGrade = Member::plain) {
    Guild& guild = Held(call.me.OwnGuild());
    // Relies on the player being among the members of the guild found, and on grades rising from
    // plain through manager to master.
    Need(guild.Find(call.me.csn)->grade >= leastGrade, Code::eOutOfLevel);
    return guild;
}

/// The player or one of the cast, as the lists show them.
struct Face {
    // Points into the cast or the account and is not owned, so a Face has to be used before either
    // changes.
    const char* name;
    int32_t tamer;
    int64_t raidScore, lastSeen;
};

// A number that the cast does not know is taken to be the player's own.
Face FaceOf(const Call& call, int64_t csn) {
    const Player* other = call.cast.Find(csn);
    if (!other) return {call.me.name.c_str(), call.me.tamer, call.me.raidScore, call.now};
    // Derived from the number alone, so a member shows the same absence from one request to the
    // next. For 13 it is 4 + 6 * 3 * 47 = 850 minutes; multiples of 5 or 7 give the least, 4.
    const int64_t minutesAway = 4 + csn % 7 * (csn % 5) * 47;
    return {other->name.c_str(), other->tamer, other->raidScore, call.now - minutesAway * kMinute};
}

// Returns an empty string for a guild in which nobody is master.
const char* MasterOf(const Call& call, const Guild& guild) {
    const auto master = std::ranges::find(guild.members, Member::master, &Member::grade);
    return master == guild.members.end() ? "" : FaceOf(call, master->csn).name;
}

// Meant to run before one member is added: a guild that has reached the MemberCnt of its level is
// refused.
void NeedRoom(const Call& call, const Guild& guild) {
    const int32_t level = call.tables.expTable->GetLevel(eEXP_KIND::guild, guild.exp);
    Need(std::ssize(guild.members) < Row(call.tables.guildContentTable, level).MemberCnt, Code::eMaxLimit);
}

void NeedToBeFree(Call& call) {
    Need(call.me.exp >= call.Etc(kEtcGuildOpenExp), Code::eOutOfLevel);
    Need(!call.me.OwnGuild(), Code::eAlreadyExist);
}

// Compares days, not hours, so the block ends with the day on which the player left.
bool HasLeftToday(const Call& call) {
    return call.me.guildLeftDay == DayOf(call.now);
}

// Checks the name itself as well: one that fails IsText is refused outright, while a taken one is
// left to the caller to answer. The comparison ignores case.
bool IsNameTaken(const Call& call, const std::string& name) {
    Need(IsText(name, 2, kLongestName), Code::eInvalid);
    return std::ranges::any_of(call.me.guilds, [&](const Guild& guild) {
        return Unicode::Upper(guild.name) == Unicode::Upper(name);
    });
}

void Remove(Guild& guild, int64_t csn) {
    std::erase_if(guild.members, [&](const Member& member) { return member.csn == csn; });
}

/// A guild without members is gone.
void Depart(Call& call, Guild& guild) {
    Remove(guild, call.me.csn);
    // Erasing destroys this guild or may move it within the vector, so the reference must not be
    // used from here on.
    std::erase_if(call.me.guilds, [](const Guild& any) { return any.members.empty(); });
    call.me.guildLeftDay = DayOf(call.now);
    call.me.raidScore = 0;
}

/// Whoever applies to an open guild is in.
void AdmitIfOpen(Guild& guild) {
    if (guild.confirms) return;
    // The exchange empties the waiting list while the loop runs over its old content, so nobody
    // stays an applicant after becoming a member.
    for (int64_t csn : std::exchange(guild.applicants, {})) guild.members.emplace_back(csn);
}

// Finding a guild

List<GuildList> Write(Call& call, const std::vector<Guild>& guilds) {
    return ListOf(call, guilds, [&](const Guild& guild) {
        return CreateGuildListDirect(call.out, guild.gsn, guild.exp, guild.name.c_str(),
                                     MasterOf(call, guild), guild.members.size(), guild.confirms);
    });
}

Answer Recommend(Call& call, const C2S_GuildList&) {
    return CreateS2C_GuildList(call.out, Write(call, call.me.guilds));
}

Answer Find(Call& call, const C2S_GuildFind& request) {
    // Upper case on both sides makes the search ignore case. An empty text is found in every name,
    // so it lists all guilds.
    const std::string wanted = Unicode::Upper(GetString(request.GuildName()));
    std::vector<Guild> page;
    // Counts matching names alone, as the && below stops before the increment for others. Pages
    // start at 1: the 11th match has the count 10, and 10 / 10 + 1 puts it on page 2.
    int64_t matches = 0;
    for (const Guild& guild : call.me.guilds)
        if (Unicode::Upper(guild.name).find(wanted) != wanted.npos &&
            matches++ / kPageSize + 1 == request.Page())
            page.push_back(guild);
    return CreateS2C_GuildFind(call.out, Write(call, page));
}

Answer Rank(Call& call, const C2S_GuildRank&) {
    // Sorts a copy, so the order in the account stays as it is.
    std::vector<Guild> guilds = call.me.guilds;
    std::ranges::sort(guilds, std::greater(), &Guild::exp);
    const Guild* own = call.me.OwnGuild();
    return CreateS2C_GuildRank(call.out, Write(call, guilds), own ? own->exp : 0);
}

Answer Found(Call& call, const C2S_GuildCreate& request) {
    NeedToBeFree(call);
    const std::string name = GetString(request.Name());
    if (HasLeftToday(call)) return CreateS2C_GuildCreate(call.out, Code::eOutOfTime);
    if (IsNameTaken(call, name)) return CreateS2C_GuildCreate(call.out, Code::eDuplication);
    // Paid after the checks, so a taken or invalid name costs nothing.
    call.Pay(kGold, call.Etc(kEtcGuildCreateGold));
    Guild& guild = call.me.guilds.emplace_back();
    guild.gsn = static_cast<int32_t>(call.me.nextSerial++);
    guild.name = name;
    guild.confirms = request.JoinType() != 0;
    guild.createTime = call.now;
    guild.members.emplace_back(call.me.csn, Member::master);
    // Cast members who are in none of the guilds apply at once. An open guild takes them in right
    // below; one that confirms keeps them waiting, and then the notice is added.
    for (int64_t csn : call.cast.Applicants())
        if (std::ranges::none_of(call.me.guilds, [&](Guild& any) { return any.Find(csn); }))
            guild.applicants.push_back(csn);
    AdmitIfOpen(guild);
    call.me.appliedGuild = 0;
    if (!guild.applicants.empty()) call.me.guildNotices.push_back(Account::applied);
    return CreateS2C_GuildCreate(call.out, Code::eSuccess, GoldUpdate(call), 0, guild.gsn, SpendTotals(call));
}

Answer Join(Call& call, const C2S_GuildJoin& request) {
    NeedToBeFree(call);
    const auto guild = std::ranges::find(call.me.guilds, request.GSN(), &Guild::gsn);
    Need(guild != call.me.guilds.end(), Code::eNotFind);
    if (HasLeftToday(call)) return CreateS2C_GuildJoin(call.out, Code::eOutOfTime);
    NeedRoom(call, *guild);
    // There is room for one pending application: a guild that confirms replaces an earlier one,
    // and entering an open guild clears it. The answer gives 0 for an application and the gsn for
    // an entry.
    call.me.appliedGuild = guild->confirms ? guild->gsn : 0;
    if (!guild->confirms) guild->members.emplace_back(call.me.csn);
    return CreateS2C_GuildJoin(call.out, Code::eSuccess, guild->confirms ? 0 : guild->gsn);
}

// The player's guild

Answer Describe(Call& call, const C2S_GuildInfo&) {
    // Having no guild is an ordinary answer to this request, not a refusal.
    Guild* guild = call.me.OwnGuild();
    if (!guild) return CreateS2C_Result(call.out, Code::eNotFind, static_cast<uint16_t>(Id::eC2S_GuildInfo));
    // FlatBuffers does not allow nested tables to be built at the same time, so this one is
    // finished before the answer begins.
    const auto info =
        CreateGuildCommonDirect(call.out, guild->gsn, guild->exp, guild->name.c_str(), guild->notice.c_str(),
                                MasterOf(call, *guild), guild->confirms, guild->createTime);
    return CreateS2C_GuildInfo(call.out, info, guild->Find(call.me.csn)->grade, call.me.raidScore);
}

Answer Members(Call& call, const C2S_GuildMemberInfo&) {
    return CreateS2C_GuildMemberInfo(
        call.out, ListOf(call, OwnGuild(call).members, [&](const Member& member) {
            const Face face = FaceOf(call, member.csn);
            return CreateGuildMemberCommonDirect(call.out, face.tamer, member.grade, member.contribution,
                                                 member.csn, face.name, face.lastSeen);
        }));
}

// A plain member may see the list, while Decide asks for a manager.
Answer Applicants(Call& call, const C2S_GuildJoinList&) {
    return CreateS2C_GuildJoinList(call.out, ListOf(call, OwnGuild(call).applicants, [&](int64_t csn) {
                                       const Face face = FaceOf(call, csn);
                                       return CreateGuildJoinListDirect(call.out, csn, face.tamer, face.name,
                                                                        face.lastSeen);
                                   }));
}

Answer Decide(Call& call, const C2S_GuildJoinCheck& request) {
    Guild& guild = OwnGuild(call, Member::manager);
    // Removes and checks in one step: a number that did not apply erases nothing and is refused.
    // For a Value of 0 this removal is all that turning the applicant down takes.
    Need(std::erase(guild.applicants, request.CSNTarget()) > 0, Code::eNotFind);
    if (request.Value() != 0) {
        NeedRoom(call, guild);
        guild.members.emplace_back(request.CSNTarget());
    }
    return CreateS2C_GuildJoinCheck(call.out);
}

Answer Update(Call& call, const C2S_GuildUpdate& request) {
    // One request may change several things, so the strictest right among them is checked once,
    // before the first change.
    const bool isForMaster = request.UpdateDelete() || request.UpdateName();
    Guild& guild = OwnGuild(call, isForMaster ? Member::master : Member::manager);
    if (request.UpdateName()) {
        if (IsNameTaken(call, GetString(request.Name())))
            return CreateS2C_GuildUpdate(call.out, Code::eDuplication);
        guild.name = GetString(request.Name());
    }
    if (request.UpdateNotice()) {
        guild.notice = GetString(request.Notice());
        Need(IsText(guild.notice, 0, kLongestNotice), Code::eInvalid);
    }
    if (request.UpdateJoinType()) {
        guild.confirms = request.JoinType() != 0;
        AdmitIfOpen(guild);
    }
    // Stands last because Depart erases the guild. Clearing the members first leaves it empty, and
    // so erased, even when others were in it.
    if (request.UpdateDelete()) {
        guild.members.clear();
        Depart(call, guild);
    }
    return CreateS2C_GuildUpdate(call.out);
}

Answer UpdateMember(Call& call, const C2S_GuildMemberUpdate& request) {
    enum { expel, setGrade, handOver };
    Guild& guild = OwnGuild(call, request.Type() == expel ? Member::manager : Member::master);
    Member &self = *guild.Find(call.me.csn), &target = Held(guild.Find(request.CSNTarget()));
    // Strictly greater, so players cannot act on themselves and a manager cannot expel another
    // manager.
    Need(self.grade > target.grade, Code::eOutOfLevel);
    if (request.Type() == expel) {
        Remove(guild, request.CSNTarget());
    } else if (request.Type() == handOver) {
        // The target receives the player's old grade, which is master here, and the player becomes
        // plain, so the handover does not add a second master.
        target.grade = std::exchange(self.grade, Member::plain);
    } else {
        // Master cannot be given this way; that takes handOver. An unknown Type also ends in this
        // branch and is refused.
        Need(request.Type() == setGrade &&
                 (request.Grade() == Member::plain || request.Grade() == Member::manager),
             Code::eNotFindTable);
        target.grade = request.Grade();
    }
    return CreateS2C_GuildMemberUpdate(call.out);
}

/// A master who is not alone has to hand over first.
Answer Leave(Call& call, const C2S_GuildLeave&) {
    Guild& guild = OwnGuild(call);
    Need(guild.Find(call.me.csn)->grade != Member::master || guild.members.size() == 1, Code::eOutOfLevel);
    Depart(call, guild);
    return CreateS2C_GuildLeave(call.out);
}

// The raid

Answer RaidScores(Call& call, const C2S_GuildMemberInfo_Raid&) {
    return CreateS2C_GuildMemberInfo_Raid(
        call.out, ListOf(call, OwnGuild(call).members, [&](const Member& member) {
            const Face face = FaceOf(call, member.csn);
            return CreateGuildMemberCommon_RaidDirect(call.out, face.tamer, member.grade, member.csn,
                                                      face.name, face.raidScore);
        }));
}

Answer StartRaid(Call& call, const C2S_StartGuildRaid& request) {
    // Called for its refusal alone: a player without a guild cannot start a raid.
    OwnGuild(call);
    const StageRecord& stage = Row(call.tables.stageTable, request.StageID());
    Need(stage.stageType == eSTAGE_TYPE::guild_raid, Code::eNotFindTable);
    // Blocks starts from 5:00 to 5:59. EndRaid has no such check of its own.
    Need(WallClock(call.now).Hour() != kRaidRestHour, Code::eTimeEnd);
    OpenBattle(call, stage, request.IsUseCashDia());
    return CreateS2C_StartGuildRaid(call.out, GoldUpdate(call), SpendTotals(call));
}

Answer EndRaid(Call& call, const C2S_EndGuildRaid& request) {
    const StageRecord& stage = CloseBattle(call, eSTAGE_TYPE::guild_raid);
    CountPlay(call, stage);
    // Scores add up over raids. The clamp keeps a negative report from lowering the sum and caps
    // what one raid can add.
    call.me.raidScore += std::clamp<int64_t>(request.Score(), 0, kHighestScore);
    // Raids are what a guild grows by, and its levels make room for more members.
    if (Guild* guild = call.me.OwnGuild()) {
        // The guild and the member gain the same amount. A player who left during the battle skips
        // this part and goes on to the rewards below.
        guild->exp += kContributionOfRaid;
        guild->Find(call.me.csn)->contribution += kContributionOfRaid;
    }
    call.mailTitle = kMailGuild;
    call.GrantGroup(stage.rewardIdx);
    return CreateS2C_EndGuildRaid(call.out);
}
}  // namespace

// The flags name the updates that an answer carries: founding a guild and starting a raid can cost
// something, so both answers hold GoldUpdate and SpendTotals.
void AddGuildRoutes(Routes& routes) {
    routes.Add(Id::eC2S_GuildList, Recommend);
    routes.Add(Id::eC2S_GuildFind, Find);
    routes.Add(Id::eC2S_GuildRank, Rank);
    routes.Add(Id::eC2S_GuildCreate, Found, wallet | spending);
    routes.Add(Id::eC2S_GuildJoin, Join);
    routes.Add(Id::eC2S_GuildInfo, Describe);
    routes.Add(Id::eC2S_GuildMemberInfo, Members);
    routes.Add(Id::eC2S_GuildJoinList, Applicants);
    routes.Add(Id::eC2S_GuildJoinCheck, Decide);
    routes.Add(Id::eC2S_GuildUpdate, Update);
    routes.Add(Id::eC2S_GuildMemberUpdate, UpdateMember);
    routes.Add(Id::eC2S_GuildLeave, Leave);
    routes.Add(Id::eC2S_GuildMemberInfo_Raid, RaidScores);
    routes.Add(Id::eC2S_StartGuildRaid, StartRaid, wallet | spending);
    routes.Add(Id::eC2S_EndGuildRaid, EndRaid);
}

}  // namespace standin
