#pragma once
#include <memory>

#include "engine/net/Tcp.h"

/// The real TCP client, with one I/O thread for all connections.
class AsioTcp : public TcpClient {
public:
    /// A connection whose other end is silent for so many milliseconds counts as lost.
    explicit AsioTcp(int longestSilence = 30'000);
    ~AsioTcp() override;

    int Connect(const std::string& host, uint16_t port, Listener listener) override;
    void Send(int connection, std::string bytes) override;
    void Close(int connection) override;
    void CloseAll() override;

private:
    struct Connection;
    struct Loop;
    std::shared_ptr<Connection> Find(int connection);
    const int m_longestSilence;
    std::unique_ptr<Loop> m_loop;
};
