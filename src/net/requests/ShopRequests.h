#pragma once
#include <cstdint>
#include <vector>

#include "net/channel/PacketData.h"
#include "tables/base/RewardData.h"

// The list of time boxes is fetched with PacketData{ePACKET_TYPE::timebox_info}.

struct PacketData_ItemBuy : PacketData {
    PacketData_ItemBuy(int32_t shopListIdx, int32_t count)
        : PacketData(ePACKET_TYPE::item_buy), shopListIdx(shopListIdx), count(count) {}

    int32_t shopListIdx;
    int32_t count;
};

/// Claims today's stamp of a ration product.
struct PacketData_ProductStamp : PacketData {
    explicit PacketData_ProductStamp(int32_t shopListIdx)
        : PacketData(ePACKET_TYPE::productStamp), shopListIdx(shopListIdx) {}

    int32_t shopListIdx;
};

struct PacketData_LuckyBox : PacketData {
    PacketData_LuckyBox() : PacketData(ePACKET_TYPE::luck_box) {}
};

struct PacketData_TimeBoxStartTime : PacketData {
    explicit PacketData_TimeBoxStartTime(int64_t slot)
        : PacketData(ePACKET_TYPE::timebox_startTime), slot(slot) {}

    int64_t slot;  ///< the serial of the box
};

struct PacketData_TimeBoxOpen : PacketData {
    PacketData_TimeBoxOpen(int64_t slot, int32_t itemIdx, bool useCashDia)
        : PacketData(ePACKET_TYPE::timebox_open), slot(slot), itemIdx(itemIdx), useCashDia(useCashDia) {}

    int64_t slot;     ///< the serial of the box
    int32_t itemIdx;  ///< names the box if it has no serial
    bool useCashDia;

    // From the answer.
    std::vector<RewardData> rewardData;
};

struct PacketData_EventShopData : PacketData {
    PacketData_EventShopData(int32_t updateType, int32_t shopIdx)
        : PacketData(ePACKET_TYPE::eventshop), m_updateType(updateType), m_shopIdx(shopIdx) {}

    int32_t m_updateType;  ///< 0 reads the page, 1 renews it
    int32_t m_shopIdx;     ///< the tab
};

struct PacketData_EventShopBuy : PacketData {
    PacketData_EventShopBuy(int32_t shopTabIdx, int32_t shopGroupIdx, int32_t shopSlotIdx)
        : PacketData(ePACKET_TYPE::eventshopBuy),
          m_ShopTabIdx(shopTabIdx),
          m_ShopGroupIdx(shopGroupIdx),
          m_ShopSlotIdx(shopSlotIdx) {}

    int32_t m_ShopTabIdx;
    int32_t m_ShopGroupIdx;
    int32_t m_ShopSlotIdx;  ///< from 0 on
};
