#pragma once
#include <cstdint>
#include <vector>

#include "base/Command.h"

/// A message that came over the chat connection: its id, and its plain body. Ids that nobody handles do
/// nothing.
class Command_Socket : public Command {
public:
    Command_Socket(std::vector<uint8_t> buffer, uint16_t id) : buf(std::move(buffer)), packetType(id) {}

    void Execute() override;
    bool IsFinished() override { return true; }

private:
    void OnReceive_Chatting();
    void OnReceive_GuildChatList();
    void OnReceive_GuildInfo();
    void OnReceive_CragmereInfo();

    std::vector<uint8_t> buf;
    uint16_t packetType;
};
