#pragma once
#include <functional>
#include <memory>

#include "net/chat/ChatFrames.h"

namespace TCPSocket {

/// The TCP connection to the chat of the selected world. Its operations and its callbacks run on the main
/// thread; what the I/O thread has read waits for Update.
class ClientSession {
public:
    /// Starts to connect, unless it is connected already or the world has no chat.
    void Connect();
    /// Closes the connection without a callback, and forgets what was not sent.
    void DisConnect();
    /// Returns true while it is connected or connecting.
    bool getConnected() const;
    /// Returns whether the character, its guild, the session key or the address has changed since it
    /// connected.
    bool IsOutdated() const;
    /// A message sent while connecting follows the session key, which is always the first. If the connection
    /// fails, the message waits for the next one, unless that is for another guild.
    void Send(uint16_t type, std::span<const uint8_t> body);
    void Update();

    std::function<void(ChatMessage)> eventRecevie;
    std::function<void()> m_DisConnectCallBack;  ///< the connection was lost, or could not be made

private:
    class Connection;
    void Deliver();
    void Close();

    std::shared_ptr<Connection> m_tcp;
    std::vector<ChatMessage> m_unsent;  ///< what the last connection left over
    int32_t m_gsn = 0;                  ///< the guild of the last connection
    int m_number = 0;                   ///< the engine's number for the connection
};

}  // namespace TCPSocket
