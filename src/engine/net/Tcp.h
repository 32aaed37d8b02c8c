#pragma once
#include <cstdint>
#include <functional>
#include <string>

struct TcpEvent {
    enum class Kind { connected, received, disconnected, error };
    int connection = 0;
    Kind kind = Kind::connected;
    std::string data;  ///< the bytes, or the error's text
};

/// Manages connections by number. Events arrive in order on an I/O thread; "error" and "disconnected" are a
/// connection's last. A listener must not touch the scene, only hand over to the main thread.
class TcpClient {
public:
    using Listener = std::function<void(const TcpEvent&)>;

    virtual ~TcpClient() = default;
    virtual int Connect(const std::string& host, uint16_t port, Listener listener) = 0;
    virtual void Send(int connection, std::string bytes) = 0;  ///< without delay
    /// Closes the connection; no event follows. It waits for a running listener, so do not hold a lock that
    /// the listener takes.
    virtual void Close(int connection) = 0;
    virtual void CloseAll() = 0;
};
