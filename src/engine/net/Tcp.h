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

/// Connections by number. The events of each come on an I/O thread, in order.
class TcpClient {
public:
    using Listener = std::function<void(const TcpEvent&)>;

    virtual ~TcpClient() = default;
    virtual int Connect(const std::string& host, uint16_t port, Listener listener) = 0;
    virtual void Send(int connection, std::string bytes) = 0;  ///< without delay
    virtual void Close(int connection) = 0;                    ///< no event follows
};
