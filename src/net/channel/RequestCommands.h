#pragma once
#include <memory>

#include "base/Command.h"
#include "base/Result.h"
#include "net/channel/PacketType.h"

class PacketData;
struct QuestSaveData;

// Commands for the server object's queue (Server::AddCommnad), which sends one after the other.

/// Sends a request that has no arguments.
class Command_SendPacket : public Command {
public:
    explicit Command_SendPacket(ePACKET_TYPE packetType) : m_packetType(packetType) {}
    void Execute() override;
    bool IsFinished() override { return m_isSent; }

private:
    ePACKET_TYPE m_packetType;
    bool m_isSent = false;
};

/// Claims a finished quest, and queues the pop-up that shows its reward.
class Command_QuestReward : public Command {
public:
    explicit Command_QuestReward(std::shared_ptr<QuestSaveData> quest) : m_questSaveData(std::move(quest)) {}
    void Execute() override;
    /// The channel lets go of the request after any answer, also after one that does not call back.
    bool IsFinished() override { return m_isSent && m_request.expired(); }

private:
    static void OnPacketReulst(eRESULT result, const QuestSaveData& quest);

    std::shared_ptr<QuestSaveData> m_questSaveData;
    std::weak_ptr<PacketData> m_request;
    bool m_isSent = false;
};
