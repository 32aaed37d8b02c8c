#pragma once
#include <cstdint>
#include <functional>
#include <memory>

namespace standin {

class StandIn;

/// Serves a stand-in by HTTP and TCP on 127.0.0.1, on threads of its own. Unless a port is given the system
/// picks them, so that two runs never collide; they are written into the stand-in's options.
class Sockets {
public:
    explicit Sockets(StandIn& standIn, uint16_t httpPort = 0);
    ~Sockets();

    bool IsListening() const;
    /// Runs `work` under the one lock that guards the stand-in, and sends what it has given to the chat.
    void With(const std::function<void(StandIn&)>& work);

private:
    struct Parts;
    std::unique_ptr<Parts> m_parts;
};

}  // namespace standin
