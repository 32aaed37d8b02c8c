/*
 * Runs requests as queue commands, each of which reports when the queue may go on.
 */
#include "net/channel/RequestCommands.h"

#include "core/GameText.h"
#include "net/requests/RewardRequests.h"
#include "state/account/SaveData_Quest.h"
#include "tables/event/QuestTable.h"
#include "ui/dialogs/RewardPopups.h"

void Command_SendPacket::Execute() {
    m_isSent = true;
    SendRequest(PacketData{m_packetType});
}

void Command_QuestReward::Execute() {
    m_isSent = true;
    // Without a quest m_request stays empty, which counts as expired, so the command is finished
    // at once.
    if (!m_questSaveData) return;
    const auto request = std::make_shared<PacketData_QuestReward>(m_questSaveData->tableIdx);
    // The callback holds the quest and not the command, so it does not depend on the command's
    // lifetime.
    request->SetResultAction(
        [quest = m_questSaveData](eRESULT result, PacketData&) { OnPacketReulst(result, *quest); });
    // Only a weak pointer is kept: a request that is dropped expires when this method returns, and
    // the queue is not stuck.
    m_request = request;
    SendRequest(std::shared_ptr<PacketData>(request));
}

void Command_QuestReward::OnPacketReulst(eRESULT result, const QuestSaveData& quest) {
    const QuestRecord* record = quest.getRecord();
    if (result != eRESULT::succ || !record) return;
    if (record->rewardList.size() == 1)
        RewardPopups::QueueDetail(record->rewardList.front());
    else if (!record->rewardList.empty())
        RewardPopups::QueueList(record->rewardList, kTextYourRewards);
}
