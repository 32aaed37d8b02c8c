#pragma once
#include <deque>
#include <map>
#include <optional>
#include <span>
#include <string>
#include <utility>
#include <vector>

#include "net/channel/PacketCrypto.h"

namespace standin {

class StandIn;
struct Player;

/// The chat's side of the stand-in. Whoever owns the connections hands in their bytes and takes the output.
class ChatServer {
public:
    struct Output {
        int connection = 0;
        std::string bytes;  ///< empty closes the connection
    };

    explicit ChatServer(StandIn& owner) : m_owner(owner) {}

    /// Returns the new connection's number, or nothing if it is refused.
    std::optional<int> Open();
    void Receive(int connection, const std::string& bytes);
    /// The client has closed it.
    void Forget(int connection) { m_connections.erase(connection); }
    std::vector<Output> TakeOutput() { return std::exchange(m_output, {}); }

    /// Returns whether a client has introduced itself on a connection that is still open.
    bool IsConnected() const;
    void Drop();
    /// Sends any message to the client.
    void Push(uint16_t id, std::span<const uint8_t> body = {});
    void Say(const Player& speaker, const std::string& text, bool isGuild = false);
    void TellConquest(int32_t map, const Player& holder);
    /// Removes the player from the guild and tells so.
    void Expel();

    // Faults that a test can order.
    bool refusesConnections = false;
    size_t splitSize = 0;      ///< frames go out in pieces of so many bytes
    bool joinsFrames = false;  ///< frames go out in one piece, as far as they are made together
    int framesToDouble = 0;    ///< so many of the next frames go out twice

private:
    struct Connection {
        std::string input;
        PacketCrypto::Key inputKey{}, outputKey{};
        uint16_t inputSequence = 0, outputSequence = 0;
        bool isKnown = false;
    };
    struct Line {
        int32_t gsn, portrait;
        std::string name, text;
        int64_t time;
    };
    using Body = std::span<const uint8_t>;

    // These return what is wrong, or null.
    const char* ReadFrame(Connection& connection, std::string frame);
    const char* Greet(Connection& connection, Body body);
    const char* Relay(Body body);
    const char* SendHistory(Body body);

    void Broadcast(Line line);
    void Reply(bool isGuild);
    void Emit(int number, Connection& connection, uint16_t id, Body body);
    void Close(int connection);

    StandIn& m_owner;
    std::map<int, Connection> m_connections;
    int m_lastNumber = 0;
    std::vector<Output> m_output;
    std::deque<Line> m_guildLines;
};

}  // namespace standin
