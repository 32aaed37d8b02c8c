/*
 * Keeps one chat connection and carries messages between the main thread and the I/O thread.
 * Connect makes a Connection for the current target, whose OnEvent takes the socket's events,
 * while Update on the main thread delivers what has arrived and notices a loss. The two threads
 * meet only in Connection, where one lock guards the sending side, another the receiving side, and
 * isLost is atomic. Unsent messages return to the session in Close and move into the next
 * Connection.
 */
#include "net/chat/ClientSession.h"

#include <atomic>
#include <mutex>
#include <optional>

#include "base/BuildSettings.h"
#include "engine/app/App.h"
#include "engine/core/Log.h"
#include "engine/data/Format.h"
#include "engine/net/Tcp.h"
#include "net/channel/Server.h"
#include "protocol/chat_generated.h"
#include "state/account/SaveData_ServerData.h"
#include "state/social/SaveData_Guild.h"

namespace TCPSocket {

namespace {
/// Who connects, and where to.
struct Target {
    std::string host;
    uint16_t port;
    int64_t csn;
    int32_t sessionKey, gsn;
    bool operator==(const Target&) const = default;
};

// Returns nothing if no world is selected or its chat address is unusable. The upper bound on the
// port matters because of the cast below: 65537 would become port 1.
std::optional<Target> CurrentTarget() {
    const ServerChannelSaveData* world = SaveData_ServerData::Instance()->GetSelectServerData();
    if (!world || world->tcpIp.empty() || world->chatTcpPort <= 0 || world->chatTcpPort > UINT16_MAX)
        return std::nullopt;
    const Server& server = *Server::Instance();
    return Target{world->tcpIp, static_cast<uint16_t>(world->chatTcpPort), server.userCSN,
                  server.getSessionKey(), SaveData_Guild::Instance()->gsn};
}

ChatMessage SessionKeyMessage(const Target& target) {
    using namespace nsProtocol_TCP;
    flatbuffers::FlatBufferBuilder body;
    body.Finish(CreateC2S_TCPSessionKey(body, target.csn, target.sessionKey, target.gsn));
    return {static_cast<uint16_t>(enumHeaderType::eC2S_TCPSessionKey),
            {body.GetBufferPointer(), body.GetBufferPointer() + body.GetSize()}};
}
}  // namespace

/// All that the two threads share of one connection. It is made on the main thread, and reads nothing of the
/// game after that.
class ClientSession::Connection {
public:
    Connection(const Target& target, std::vector<ChatMessage> unsent)
        : target(target), m_sessionKey(SessionKeyMessage(target)), m_unsent(std::move(unsent)) {}

    void OnEvent(const TcpEvent& event) {
        switch (event.kind) {
            case TcpEvent::Kind::connected:
                return OnConnected(event.connection);
            case TcpEvent::Kind::received:
                return OnReceive(event.data);
            case TcpEvent::Kind::disconnected:
                return OnLost("TCP OnDisconnect()");
            case TcpEvent::Kind::error:
                return OnLost("TCP OnConnectError()");
        }
    }
    // Before the connection stands, Flush does nothing and the message simply stays queued for
    // OnConnected.
    void Send(ChatMessage message) {
        const std::lock_guard lock(m_sendLock);
        m_unsent.push_back(std::move(message));
        Flush();
    }
    std::vector<ChatMessage> TakeUnsent() {
        const std::lock_guard lock(m_sendLock);
        return std::exchange(m_unsent, {});
    }
    std::vector<ChatMessage> TakeReceived() {
        const std::lock_guard lock(m_receiveLock);
        return std::exchange(m_received, {});
    }

    const Target target;
    std::atomic<bool> isLost = false;

private:
    void OnConnected(int number) {
        Log::Info("TCP OnConnected()");
        const std::lock_guard lock(m_sendLock);
        m_number = number;
        // The key goes in front of whatever was queued while connecting. Number, insertion and
        // Flush share one lock, so a Send from the main thread cannot put a frame before it.
        m_unsent.insert(m_unsent.begin(), m_sessionKey);
        Flush();
    }
    void OnReceive(const std::string& bytes) {
        const std::lock_guard lock(m_receiveLock);
        // Messages cut before the impossible frame are already in m_received and still get
        // delivered. The socket itself is closed later, by Update or Connect.
        if (!m_splitter.Unpack(bytes, m_received)) OnLost("TCP frame is too short");
    }
    void OnLost(const char* why) {
        // Several events may report the same loss; the exchange lets only the first one log its
        // reason.
        if (!isLost.exchange(true)) Log::Info(why);
    }
    /// The caller holds the lock: the key must advance in the order in which frames enter the stream.
    void Flush() {
        if (!m_number) return;
        for (const ChatMessage& message : std::exchange(m_unsent, {})) {
            std::string frame =
                Header_TCP::CreatePacket(message.type, message.body, m_sendPacketSeq, m_sendCryptoKeys);
            // A message too long for a frame is dropped here. CreatePacket has then left sequence
            // and key alone, so the next frame still follows on correctly.
            if (frame.empty()) continue;
            Log::Info(Format("TCP --> Size: {0}", frame.size()));
            m_client.Send(*m_number, std::move(frame));
        }
    }

    TcpClient& m_client = App::Tcp();
    std::mutex m_sendLock;
    std::optional<int> m_number;  ///< known once it is connected
    const ChatMessage m_sessionKey;
    std::vector<ChatMessage> m_unsent;
    uint16_t m_sendPacketSeq = 0;
    PacketCrypto::Key m_sendCryptoKeys = BuildSettings::ChatSendKeys();
    std::mutex m_receiveLock;
    PackageExample m_splitter{BuildSettings::ChatRecvKeys()};
    std::vector<ChatMessage> m_received;
};

// Replaces a lost connection, even if Update has not noticed the loss yet; in that case
// m_DisConnectCallBack is not called for it. Deliver must come before Close, which lets go of the
// old Connection together with its received messages.
void ClientSession::Connect() {
    if (getConnected()) return;
    Deliver();
    Close();
    const std::optional<Target> target = CurrentTarget();
    if (!target) return;
    // The exchange stores the new guild and returns the former one: going from 7 to 9 clears the
    // leftovers, while 7 to 7 keeps them for the new Connection.
    if (std::exchange(m_gsn, target->gsn) != target->gsn) m_unsent.clear();
    Log::Info(Format("TCP Connecting Socket: ip{0}, Port:{1}", target->host, target->port));
    m_tcp = std::make_shared<Connection>(*target, std::exchange(m_unsent, {}));
    // The handler shares ownership of the Connection, so an event that comes after Close has reset
    // m_tcp still finds a living object.
    m_number = App::Tcp().Connect(target->host, target->port, [connection = m_tcp](const TcpEvent& event) {
        connection->OnEvent(event);
    });
}

void ClientSession::DisConnect() {
    Close();
    // Must follow Close, which fills m_unsent again.
    m_unsent.clear();
}

// Without a connection this returns early and so keeps the messages that an earlier loss left in
// m_unsent.
void ClientSession::Close() {
    if (!m_tcp) return;
    App::Tcp().Close(m_number);
    m_unsent = std::exchange(m_tcp, nullptr)->TakeUnsent();
}

bool ClientSession::getConnected() const {
    return m_tcp && !m_tcp->isLost;
}

// A target that can no longer be determined also counts as different, but without a connection
// nothing is outdated.
bool ClientSession::IsOutdated() const {
    return m_tcp && m_tcp->target != CurrentTarget();
}

void ClientSession::Send(uint16_t type, std::span<const uint8_t> body) {
    if (!getConnected()) return Log::Warning("TCP is not connected");
    m_tcp->Send({type, {body.begin(), body.end()}});
}

void ClientSession::Update() {
    const bool isLost =
        m_tcp && m_tcp->isLost;  // read first: what arrived before the loss is still delivered
    Deliver();
    if (!isLost) return;
    Close();
    if (m_DisConnectCallBack) m_DisConnectCallBack();
}

void ClientSession::Deliver() {
    if (!m_tcp) return;
    // The messages are moved out first, so the callback runs without the lock and may even close
    // the connection while the loop goes on.
    for (ChatMessage& message : m_tcp->TakeReceived()) {
        Log::Info("OnReceive()");
        Log::Info(Format("TCP <-- Size: {0}", Header_TCP::SIZE_HEADER_DATA + message.body.size()));
        if (eventRecevie) eventRecevie(std::move(message));
    }
}

}  // namespace TCPSocket
