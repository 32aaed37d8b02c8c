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

/// Connections by number. The events of each come on an I/O thread, in order; "error" and "disconnected" are
/// the last of their connection. A listener leaves the scene alone: it hands over to the main thread.
class TcpClient {
public:
    using Listener = std::function<void(const TcpEvent&)>;

    virtual ~TcpClient() = default;
    virtual int Connect(const std::string& host, uint16_t port, Listener listener) = 0;
    virtual void Send(int connection, std::string bytes) = 0;  ///< without delay
    /// No event follows: a listener that runs at this moment is waited for, so hold no lock that it takes.
    virtual void Close(int connection) = 0;
    virtual void CloseAll() = 0;
};
