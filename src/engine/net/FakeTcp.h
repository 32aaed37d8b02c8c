#pragma once
#include <vector>

#include "engine/net/Tcp.h"

/// Records what was sent, and lets the test play the other side.
class FakeTcp : public TcpClient {
public:
    struct Connection {
        std::string host;
        uint16_t port;
        Listener listener;
        std::vector<std::string> sent;
        bool closed = false;
    };
    std::vector<Connection> connections;  ///< number 1 is the first

    /// Sends an event to the listener on the caller's thread. A closed connection gets none.
    void Tell(int connection, TcpEvent::Kind kind, std::string data = "") {
        Connection& c = connections.at(connection - 1);
        if (!c.closed) Listener(c.listener)({connection, kind, std::move(data)});
    }

    int Connect(const std::string& host, uint16_t port, Listener listener) override {
        connections.push_back({host, port, std::move(listener), {}});
        return static_cast<int>(connections.size());
    }
    void Send(int connection, std::string bytes) override {
        connections.at(connection - 1).sent.push_back(std::move(bytes));
    }
    void Close(int connection) override { connections.at(connection - 1).closed = true; }
    void CloseAll() override {
        for (Connection& c : connections) c.closed = true;
    }
};
