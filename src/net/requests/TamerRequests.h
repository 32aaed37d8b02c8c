/*
 * Packets for buying a tamer, selecting one and filling a tamer's socket; they hold only what the
 * request needs and no part of the answer.
 */
#pragma once
#include <cstdint>

#include "net/channel/PacketData.h"

struct PacketData_TamerBuy : PacketData {
    explicit PacketData_TamerBuy(int32_t tableIdx)
        : PacketData(ePACKET_TYPE::tamer_buy), tableIdx(tableIdx) {}

    // Sent to the server, then used again to add the tamer locally.
    int32_t tableIdx;
};

/// Selects the tamer who represents the player.
struct PacketData_TamerChange : PacketData {
    explicit PacketData_TamerChange(int32_t tableIdx)
        : PacketData(ePACKET_TYPE::tamer_change), tableIdx(tableIdx) {}

    int32_t tableIdx;
};

struct PacketData_TamerItemEquip : PacketData {
    PacketData_TamerItemEquip(int32_t tamerId, int64_t slotIdx, int32_t socketIdx)
        : PacketData(ePACKET_TYPE::tamer_equip), tamerId(tamerId), slotIdx(slotIdx), socketIdx(socketIdx) {}

    int32_t tamerId;
    int64_t slotIdx;  ///< the serial of the item; 0 empties the socket
    int32_t socketIdx;
};
