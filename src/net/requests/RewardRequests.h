#pragma once
#include <cstdint>
#include <vector>

#include "net/channel/PacketData.h"
#include "tables/base/RewardData.h"

enum class eATTENDANCE_TYPE;

struct PacketData_QuestReward : PacketData {
    explicit PacketData_QuestReward(int32_t tableIdx)
        : PacketData(ePACKET_TYPE::quest_reward), tableIdx(tableIdx) {}

    int32_t tableIdx;
};

struct PacketData_AttendReward : PacketData {
    explicit PacketData_AttendReward(eATTENDANCE_TYPE attendType)
        : PacketData(ePACKET_TYPE::attend_reward), attendType(attendType) {}

    eATTENDANCE_TYPE attendType;
};

/// Takes what is attached to mails.
struct PacketData_PostReward : PacketData {
    PacketData_PostReward(std::vector<int64_t> slotList, bool isShowReward)
        : PacketData(ePACKET_TYPE::post_reward), slotList(std::move(slotList)), isShowReward(isShowReward) {}

    std::vector<int64_t> slotList;  ///< the serials of the mails
    bool isShowReward;              ///< queues a pop-up for each item
};

struct PacketData_PostDelete : PacketData {
    explicit PacketData_PostDelete(std::vector<int64_t> slotList)
        : PacketData(ePACKET_TYPE::post_delete), slotList(std::move(slotList)) {}

    std::vector<int64_t> slotList;  ///< the serials of the mails
};

/// Claims a step of a spend event.
struct PacketData_CostEventReward : PacketData {
    PacketData_CostEventReward(int32_t costEventIndex, int32_t costEventType)
        : PacketData(ePACKET_TYPE::costEventReward),
          CostEventIndex(costEventIndex),
          CostEventType(costEventType) {}

    int32_t CostEventIndex;
    int32_t CostEventType;

    // From the answer.
    std::vector<RewardData> RewardList;
};
