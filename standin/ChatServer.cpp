/*
 * Speaks the server's side of the chat connection: bytes come in through Receive, and answers
 * collect in m_output. Receive cuts the stream into frames, ReadFrame checks and decodes them, and
 * one method per kind of message does the rest. A returned text names a fault and ends the
 * connection; null means there was none. Outgoing messages pass through Push, which reaches only
 * connections that Greet has accepted, and Emit, which frames them for each connection.
 */
#include "standin/ChatServer.h"

#include "base/BuildSettings.h"
#include "protocol/Message.h"
#include "protocol/chat_generated.h"
#include "standin/Bytes.h"
#include "standin/StandIn.h"
#include "tables/text/ChatMacroTable.h"
#include "tables/text/StringTable.h"

namespace standin {
namespace {
using namespace nsProtocol_TCP;
using ChatId = nsProtocol_TCP::enumHeaderType;
using Builder = flatbuffers::FlatBufferBuilder;
constexpr size_t kHeader = 8, kHistoryLength = 50, kLongestText = 1000;

template <class T>
void PushTable(ChatServer& chat, ChatId id, Builder& out, flatbuffers::Offset<T> root) {
    // The body points into the builder's own buffer, so `out` has to outlive Push; Emit copies the
    // bytes.
    out.Finish(root);
    chat.Push(static_cast<uint16_t>(id), {out.GetBufferPointer(), out.GetSize()});
}

int32_t GuildOf(Account& account) {
    const Guild* guild = account.OwnGuild();
    return guild ? guild->gsn : 0;
}
}  // namespace

// Connections

std::optional<int> ChatServer::Open() {
    if (refusesConnections) return std::nullopt;
    // A growing number keeps output still queued for an old connection apart from a new one's.
    m_connections[++m_lastNumber] = {.inputKey = BuildSettings::ChatSendKeys(),
                                     .outputKey = BuildSettings::ChatRecvKeys()};
    return m_lastNumber;
}

bool ChatServer::IsConnected() const {
    return std::ranges::any_of(m_connections, [](const auto& entry) { return entry.second.isKnown; });
}

void ChatServer::Close(int connection) {
    Forget(connection);
    m_output.push_back({connection});
}

void ChatServer::Drop() {
    while (!m_connections.empty()) Close(m_connections.begin()->first);
}

// Frames

void ChatServer::Receive(int number, const std::string& bytes) {
    const auto found = m_connections.find(number);
    if (found == m_connections.end()) return;
    Connection& connection = found->second;
    // A client may reconnect before it learns that its session has ended.
    if (!connection.isKnown && !m_owner.IsInSession()) return Close(number);
    // The bytes may end inside a frame or hold several, so an incomplete rest waits here for the
    // next call.
    std::string& input = connection.input += bytes;
    while (input.size() >= sizeof(uint16_t)) {
        const size_t size = NumberAt<uint16_t>(input, 0);
        if (input.size() < size) return;
        // A size below the header is a fault, not a short frame: without this check, a size of 0
        // would erase nothing and loop for ever. The frame is passed as a copy, because decoding
        // changes it in place.
        if (const char* fault = size < kHeader ? "size" : ReadFrame(connection, input.substr(0, size))) {
            m_owner.complaints.push_back(std::string("the ") + fault + " of a chat frame");
            return Close(number);
        }
        input.erase(0, size);
    }
}

const char* ChatServer::ReadFrame(Connection& connection, std::string frame) {
    // The header is four 16-bit fields: size, id, checksum and sequence. The checksum covers the
    // clear body, so unscrambling has to come before that test.
    if (NumberAt<uint16_t>(frame, 6) != connection.inputSequence++) return "sequence";
    const std::span<uint8_t> body = BytesOf(frame).subspan(kHeader);
    PacketCrypto::unscramble(body, 0, connection.inputKey);
    if (NumberAt<uint16_t>(frame, 4) != static_cast<uint16_t>(PacketCrypto::hash(body))) return "checksum";
    const auto id = static_cast<ChatId>(NumberAt<uint16_t>(frame, 2));
    if (!connection.isKnown) return id == ChatId::eC2S_TCPSessionKey ? Greet(connection, body) : "first id";
    if (id == ChatId::eC2S_Chatting) return Relay(body);
    return id == ChatId::eC2S_ChattingList ? SendHistory(body) : "id";
}

void ChatServer::Push(uint16_t id, Body body) {
    const int times = framesToDouble > 0 ? 2 : 1;
    // Counts messages, not connections. Each copy gets its own sequence number from Emit, so both
    // are well-formed frames.
    if (framesToDouble > 0) --framesToDouble;
    for (auto& [number, connection] : m_connections)
        for (int i = 0; i < times && connection.isKnown; ++i) Emit(number, connection, id, body);
}

void ChatServer::Emit(int number, Connection& connection, uint16_t id, Body body) {
    std::string frame;
    // The hash is taken before scrambling. Each connection has its own key and sequence, so a
    // finished frame can't be shared between them.
    for (size_t field : {kHeader + body.size(), size_t{id}, size_t{PacketCrypto::hash(body)},
                         size_t{connection.outputSequence++}})
        Append16(frame, field);
    frame.append(body.begin(), body.end());
    PacketCrypto::scramble(BytesOf(frame).subspan(kHeader), 0, connection.outputKey);

    if (joinsFrames && !m_output.empty() && m_output.back().connection == number) {
        m_output.back().bytes += frame;
        return;
    }
    // With a splitSize of 5, a 12-byte frame goes out as 5, 5 and 2 bytes. A frame joined to
    // earlier output above is not split.
    const size_t piece = splitSize > 0 ? splitSize : frame.size();
    for (size_t at = 0; at < frame.size(); at += piece) m_output.push_back({number, frame.substr(at, piece)});
}

// Messages

const char* ChatServer::Greet(Connection& connection, Body body) {
    const Message<C2S_TCPSessionKey> hello(body);
    if (!hello) return "body";
    connection.isKnown = hello->SocketDatasessionKey() == m_owner.SessionKey() &&
                         m_owner.account.HasCharacter() && hello->CSN() == m_owner.account.csn;
    return connection.isKnown ? nullptr : "session key or character";
}

const char* ChatServer::Relay(Body body) {
    const Message<C2S_Chatting> said(body);
    if (!said) return "body";
    Account& account = m_owner.account;
    const std::string text = flatbuffers::GetString(said->Message());
    if (said->CSN() != account.csn) return "character";
    if (text.size() > kLongestText) return "text length";
    const bool isGuild = said->Type() != 0;
    // A guild message from an account without a guild is dropped, and the connection stays open,
    // since null is no fault.
    if (isGuild && !account.OwnGuild()) return nullptr;
    Broadcast({isGuild ? GuildOf(account) : 0, said->Profile(), account.name, text, m_owner.Now().now});
    Reply(isGuild);
    return nullptr;
}

/// One of the cast answers with a chat macro; in the guild's channel only a member does.
void ChatServer::Reply(bool isGuild) {
    const World world = m_owner.Now();
    std::vector<const Player*> hearers;
    // A guild reply needs OwnGuild to be non-null, which Relay has checked before.
    for (const Player& other : world.cast.players)
        if (!isGuild || m_owner.account.OwnGuild()->Find(other.csn)) hearers.push_back(&other);
    const auto& macros = world.tables.chatMacroTable->getRecordList();
    if (hearers.empty() || macros.empty()) return;
    const auto anyOf = [&](const auto& list) {
        return list[world.chance.Between(0, static_cast<int32_t>(list.size()) - 1)];
    };
    const ChatMacroRecord& macro = *anyOf(macros);
    const StringRecord* phrase =
        macro.destIdx > 0 ? world.tables.stringTable->GetRecord(macro.destIdx) : nullptr;
    Say(*anyOf(hearers), phrase ? phrase->korea : macro.command, isGuild);
}

void ChatServer::Say(const Player& speaker, const std::string& text, bool isGuild) {
    Broadcast({isGuild ? GuildOf(m_owner.account) : 0, speaker.tamer, speaker.name, text, m_owner.Now().now});
}

void ChatServer::Broadcast(Line line) {
    Builder out;
    PushTable(
        *this, ChatId::eS2C_Chatting, out,
        CreateS2C_ChattingDirect(out, line.gsn != 0, line.portrait, line.name.c_str(), line.text.c_str()));
    // Only guild lines are kept. Their times are made to rise: three lines at second 100 are
    // stored as 100, 101 and 102, so a stored time can run ahead of the clock.
    if (line.gsn == 0) return;
    // The client sorts the history by time alone.
    if (!m_guildLines.empty()) line.time = std::max(line.time, m_guildLines.back().time + 1);
    m_guildLines.push_back(std::move(line));
    if (m_guildLines.size() > kHistoryLength) m_guildLines.pop_front();
}

const char* ChatServer::SendHistory(Body body) {
    const Message<C2S_ChattingList> request(body);
    if (!request) return "body";
    if (request->CSN() != m_owner.account.csn) return "character";
    Builder out;
    std::vector<flatbuffers::Offset<Chatt_Common>> lines;
    // The history may still hold lines of a guild that the player has left. Without a guild
    // GuildOf gives 0, which no stored line has, so the list goes out empty.
    for (const Line& line : m_guildLines)
        if (line.gsn == GuildOf(m_owner.account))
            lines.push_back(CreateChatt_CommonDirect(out, line.portrait, line.name.c_str(), line.text.c_str(),
                                                     0, line.time));
    PushTable(*this, ChatId::eS2C_ChattingList, out, CreateS2C_ChattingListDirect(out, &lines));
    return nullptr;
}

void ChatServer::TellConquest(int32_t map, const Player& holder) {
    Builder out;
    PushTable(*this, ChatId::eS2C_BattleInfo, out,
              CreateS2C_BattleInfo(out, 0, map, holder.tamer, holder.level));
}

void ChatServer::Expel() {
    Account& account = m_owner.account;
    Guild* guild = account.OwnGuild();
    if (!guild) return;
    // This changes the owner's account itself, not a Call's copy, so it takes effect at once and
    // no refusal can undo it.
    std::erase_if(guild->members, [&](const Guild::Member& member) { return member.csn == account.csn; });
    account.guildNotices.push_back(Account::expelled);
    Builder out;
    PushTable(*this, ChatId::eS2C_GuildInfo, out, CreateS2C_GuildInfo(out));
}

}  // namespace standin
