#pragma once
#include <memory>

#include "net/channel/PacketData.h"

/// Sends the requests of one kind.
class SendPacket {
public:
    explicit SendPacket(ePACKET_TYPE packetType) : packetType(packetType) {}
    virtual ~SendPacket() = default;
    /// The server object calls it while the channel is free.
    virtual void Send(std::shared_ptr<PacketData> data) = 0;

    const ePACKET_TYPE packetType;
};
