/*
 * Answers the bytes of a client's HTTP requests, letting faults act on the way. A packet goes from
 * Post through Travel into Exchange, which repeats the stored answer for a resend and otherwise
 * lets Read check and decode the packet. Read hands it to First, Login or Handle, and Handle runs
 * the route's handler and stores the outcome through Keep. They share m_session and account, so a
 * client must send a first request, then a login, then the rest. A broken packet ends the session,
 * while a refusal yields a result code.
 */
#include "standin/StandIn.h"

#include "protocol/login_generated.h"
#include "standin/Bytes.h"
#include "standin/Days.h"
#include "standin/Routes.h"
#include "standin/SampleAccounts.h"

namespace standin {
namespace {
using Builder = flatbuffers::FlatBufferBuilder;
// A request holds its id at byte 0, the checksum at 4, the sequence at 6 and the session key at 8,
// so its body starts at 12. An answer has the id and two zero bytes before its body.
constexpr size_t kRequestHeader = 12, kAnswerHeader = 4;

std::string Finish(Builder& out, Offset<void> root) {
    out.Finish(root);
    return {reinterpret_cast<const char*>(out.GetBufferPointer()), out.GetSize()};
}

constexpr uint16_t Number(Id id) {
    return static_cast<uint16_t>(id);
}

std::string ResultBody(Id request, Code code) {
    Builder out;
    return Finish(out, wire::CreateS2C_Result(out, code, Number(request)).Union());
}

bool Is(const std::optional<Fault>& fault, Fault::Kind kind) {
    return fault && fault->kind == kind;
}

/// Lets a fault act on the way between client and server. `serve` is the server's part.
template <class Serve>
Reply Travel(const std::optional<Fault>& fault, size_t header, Serve serve) {
    if (Is(fault, Fault::loseRequest)) return {Reply::kLost};
    if (Is(fault, Fault::status500)) return {Reply::kServerError};
    // The second pass of a packet finds the stored answer in Exchange, so a handler runs just
    // once. A first request opens another session instead.
    if (Is(fault, Fault::twice)) serve();
    Reply reply = serve();
    if (Is(fault, Fault::loseAnswer)) return {Reply::kLost};
    // Exchange stored the answer before this, so a resend gets it without the flips. With a header
    // of 4, the bytes from 4 on are inverted, such as 0x0F to 0xF0.
    if (Is(fault, Fault::spoil))
        for (size_t i = header; i < reply.body.size(); ++i) reply.body[i] = static_cast<char>(~reply.body[i]);
    if (Is(fault, Fault::delay)) reply.delayFrames = fault->value;
    reply.isHeld = Is(fault, Fault::hold);
    return reply;
}
}  // namespace

// The members read `options` because `given` has been moved from, so `options` must stay declared
// before them.
StandIn::StandIn(Options given) : options(std::move(given)), m_chance(options.seed), m_store(options.folder) {
    SetTables(options.tables);
}

StandIn::~StandIn() = default;

void StandIn::SetTables(std::shared_ptr<const TableMgr> tables) {
    options.tables = std::move(tables);
    m_cast = std::make_unique<Cast>(*options.tables);
}

World StandIn::Now() {
    return {*options.tables, *m_cast, m_chance, options.clock()};
}

std::string StandIn::Address() const {
    return "http://" + options.host + ":" + std::to_string(options.httpPort);
}

// Leaves the session alone, so a client logged in under another user number gets a complaint from
// Handle. Nothing in the class sets m_isPlayed back.
void StandIn::Play(Account played) {
    account = std::move(played);
    m_isPlayed = true;
}

bool StandIn::Play(const std::string& sampleName) {
    std::optional<Account> sample = MakeSampleAccount(Now(), sampleName);
    if (sample) Play(std::move(*sample));
    return sample.has_value();
}

Reply StandIn::Get(const std::string& path) {
    return Travel(faults.Take(0, path), 0, [&] {
        const std::optional<std::string> file = m_patch.Get(path, Address());
        return file ? Reply{Reply::kOk, *file} : Reply{Reply::kNotFound};
    });
}

// Packets

Reply StandIn::Post(const std::string& packet) {
    const std::optional<Fault> fault = faults.Take(NumberAt<uint16_t>(packet, 0));
    return Travel(fault, kAnswerHeader, [&] { return Reply{Reply::kOk, Exchange(packet, fault)}; });
}

std::string StandIn::Exchange(const std::string& packet, const std::optional<Fault>& fault) {
    // Clearing the session before the comparison below makes a repeated first request open a new
    // session.
    if (NumberAt<uint16_t>(packet, 0) == Number(Id::eSystem_FirstRequest)) m_session = {};
    // A resend equals the last packet byte for byte. It must not reach Read, where its sequence
    // number is already used up and would end the session.
    if (m_session.key != 0 && packet == m_session.lastRequest) {
        // The time stays that of the first answer: answered at 100 and asked for again at 103 and
        // 110, the longest wait is 10.
        const int64_t wait = options.clock() - m_session.lastAnswerTime;
        m_session.longestResendWait = std::max(m_session.longestResendWait, wait);
        return m_session.lastAnswer;
    }

    Plain plain = Read(packet, fault);
    // These faults act before the answer is scrambled and stored, so a resend gets the same
    // changed answer.
    if (Is(fault, Fault::otherId)) plain.id = Number(Id::eS2C_Ping);
    if (Is(fault, Fault::cutBody)) plain.body.resize(std::min<size_t>(plain.body.size() / 2, 8));
    if (Is(fault, Fault::emptyBody)) plain.body.clear();

    std::string answer;
    Append16(answer, plain.id);
    Append16(answer, 0);
    answer += plain.body;
    PacketCrypto::scramble(BytesOf(answer), kAnswerHeader, m_session.answerKey);
    m_session.lastRequest = packet;
    m_session.lastAnswerTime = options.clock();
    return m_session.lastAnswer = answer;
}

// Takes a copy because the body is unscrambled in place, while Exchange still has to store the
// packet as it travelled.
StandIn::Plain StandIn::Read(std::string packet, const std::optional<Fault>& fault) {
    if (packet.size() < kRequestHeader || packet.size() > UINT16_MAX) return Complain("a packet's length");
    const auto id = static_cast<Id>(NumberAt<uint16_t>(packet, 0));
    const std::string request = " of request " + std::to_string(Number(id));
    if (id != Id::eSystem_FirstRequest && m_session.key == 0)
        return Complain("the missing session" + request);
    if (NumberAt<int32_t>(packet, 8) != m_session.key) return Complain("the session key" + request);
    // The first request carries 0 and the next one 1. After 65535 the count goes on at 0.
    if (NumberAt<uint16_t>(packet, 6) != m_session.sequence++) return Complain("the sequence" + request);
    PacketCrypto::unscramble(BytesOf(packet), kRequestHeader, m_session.requestKey);
    const Body body = BytesOf(packet).subspan(kRequestHeader);
    // The checksum is the low 16 bits of the unscrambled body's hash, so it can't be checked
    // earlier.
    if (NumberAt<uint16_t>(packet, 4) != static_cast<uint16_t>(PacketCrypto::hash(body)))
        return Complain("the checksum" + request);

    if (Is(fault, Fault::endSession)) return EndSession();
    if (Is(fault, Fault::result))
        return {Number(Id::eS2C_Result), ResultBody(id, static_cast<Code>(fault->value))};
    try {
        if (id == Id::eSystem_FirstRequest) return First();
        return id == Id::eC2S_Login ? Login(body) : Handle(id, body);
    } catch (const Refusal& refusal) {
        refusals.emplace_back(id, refusal.code);
        return {Number(Id::eS2C_Result), ResultBody(id, refusal.code)};
    }
}

StandIn::Plain StandIn::Complain(const std::string& about) {
    complaints.push_back(about);
    return EndSession();
}

StandIn::Plain StandIn::EndSession() {
    m_session = {};
    return {Number(Id::eSystem_FirstRequest_Need)};
}

// Requests

StandIn::Plain StandIn::First() {
    chat.Drop();
    m_session.key = m_chance.Between(1, INT32_MAX - 1);
    Builder out;
    return {Number(Id::eSystem_FirstRequest),
            Finish(out, wire::CreateS2C_Common(out, m_session.key).Union())};
}

StandIn::Plain StandIn::Login(Body body) {
    const Message<wire::C2S_Login> request(body);
    if (!request) return Complain("the body of the login");
    // Cleared first, so that a login refused below leaves the session without a user and Handle
    // turns its requests down.
    m_session.isLoggedIn = false;
    if (!m_isPlayed) {
        std::optional<Account> opened = m_store.Open(flatbuffers::GetString(request->Id()));
        Need(opened.has_value(), Code::eLogin_Inspecting);
        account = std::move(*opened);
    }
    m_session.isLoggedIn = true;
    m_loginTime = options.clock();

    Builder out;
    const char* host = options.host.c_str();
    const std::vector worlds = {
        wire::CreateWorldInfoDirect(out, 0, "Meadow", host, host, options.httpPort, options.chatPort)};
    const std::vector<int32_t> chatPorts = {options.chatPort};
    return {Number(Id::eS2C_Login),
            Finish(out, wire::CreateS2C_LoginDirect(out, account.usn, false, &worlds, &chatPorts).Union())};
}

StandIn::Plain StandIn::Handle(Id id, Body body) {
    const std::string request = "request " + std::to_string(Number(id));
    const Routes::Route* route = Routes::Find(Number(id));
    if (!route) return Complain("the unknown " + request);
    const std::optional<int64_t> usn = route->readUsn(body);
    if (!usn) return Complain("the body of " + request);
    if (!m_session.isLoggedIn || *usn != account.usn) return Complain("the user number of " + request);

    ++handled[id];
    const World world = Now();
    // 0 means that no map was lost. Otherwise the map's holder is read from the account after
    // CatchUp has run.
    if (const int32_t lostMap = CatchUp(world, account))
        chat.TellConquest(lostMap, *world.cast.Find(account.island.territories[lostMap].holder));
    NeedSameDay(id, world.now);
    Need(account.HasCharacter() || id == Id::eC2S_EnterWorld || id == Id::eC2S_CharacterCreate ||
             id == Id::eC2S_UserDelete,
         Code::eNotFind);

    Call call(world, account, route->carries);
    const Answer answer = route->handle(call, body);
    // Comes before the answer is finished, so that a failed save yields an error code and not an
    // answer for a change that was lost.
    Keep(id, std::move(call.me));
    return {static_cast<uint16_t>(answer.isResult ? Number(Id::eS2C_Result) : Number(id) + 1),
            Finish(call.out, answer.root)};
}

/// The client resets its day only when it logs in. It may still finish a battle of the day before.
void StandIn::NeedSameDay(Id id, int64_t now) {
    if (id == Id::eC2S_EnterWorld || id == Id::eC2S_CharacterCreate) m_loginTime = now;
    constexpr Id inBattle[] = {
        Id::eC2S_StartStage_Time, Id::eC2S_EndStage,       Id::eC2S_EndTower, Id::eC2S_EndPvP,
        Id::eC2S_EndGuildRaid,    Id::eC2S_Battle_Map_End, Id::eC2S_Lobby};
    // After a login on day 10, a request on day 11 is refused unless a battle stage is set and its
    // id is in the list.
    Need(DayOf(now) <= DayOf(m_loginTime) || (account.battle.stage != 0 && std::ranges::count(inBattle, id)),
         Code::eDailyReConnect);
}

// Writes to the store first, so a failure leaves `account` as it was. After a deletion the session
// key stays valid, but IsInSession returns false.
void StandIn::Keep(Id id, Account changed) {
    if (!m_isPlayed)
        Need(id == Id::eC2S_UserDelete ? m_store.SetAside() : m_store.Save(changed), Code::eSystemError);
    if (id == Id::eC2S_UserDelete) m_session.isWithdrawn = true;
    account = std::move(changed);
}

}  // namespace standin
