#pragma once
#include <cstdint>

#include "net/channel/PacketData.h"

enum class ePVP_TYPE;
namespace nsProtocol_HTTP {
struct S2C_EndTower;
}

struct PacketData_StartTower : PacketData {
    PacketData_StartTower(int32_t stageIdx, bool useCashDia)
        : PacketData(ePACKET_TYPE::tower_start), stageIdx(stageIdx), useCashDia(useCashDia) {}

    int32_t stageIdx;
    bool useCashDia;
};

struct PacketData_EndTower : PacketData {
    PacketData_EndTower(int32_t stageIdx, bool isVictory, ePVP_TYPE pvpType)
        : PacketData(ePACKET_TYPE::tower_end), stageIdx(stageIdx), isVictory(isVictory), pvpType(pvpType) {}

    int32_t stageIdx;
    bool isVictory;
    ePVP_TYPE pvpType;

    // From the answer.
    KeptAnswer<nsProtocol_HTTP::S2C_EndTower> packetResult;
    bool IsBestRecord = false;
    int32_t bestTime = 0;  ///< the player's best time on this floor, in seconds; 0 after a defeat
};

struct PacketData_TowerLegend : PacketData {
    explicit PacketData_TowerLegend(int32_t rankIdx)
        : PacketData(ePACKET_TYPE::tower_legend), rankIdx(rankIdx) {}

    int32_t rankIdx;  ///< the type of tower
};

/// Fills page 1 of the ranking of `pvpType`.
struct PacketData_TowerRank : PacketData {
    PacketData_TowerRank(int32_t rankIdx, ePVP_TYPE pvpType)
        : PacketData(ePACKET_TYPE::tower_rank), rankIdx(rankIdx), pvpType(pvpType) {}

    int32_t rankIdx;  ///< the type of tower
    ePVP_TYPE pvpType;
};

/// Fetches the floors' holders and the player's times.
struct PacketData_TowerOwnerList : PacketData {
    PacketData_TowerOwnerList() : PacketData(ePACKET_TYPE::tower_ownerList) {}
};
