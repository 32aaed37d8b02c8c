#pragma once
#include <cstdint>
#include <optional>
#include <vector>

#include "net/channel/PacketData.h"
#include "state/base/ServerSNnValue.h"
#include "state/item/ItemSaveData.h"
#include "tables/base/RewardData.h"

namespace nsProtocol_HTTP {
struct S2C_UseItem;
}

// A field named "...Slot" holds the serial of an item.

struct PacketData_ItemSell : PacketData {
    explicit PacketData_ItemSell(std::vector<ServerSNnValue> sellList)
        : PacketData(ePACKET_TYPE::item_sell), sellList(std::move(sellList)) {}

    std::vector<ServerSNnValue> sellList;  ///< serials and counts
};

/// The sender shows what was gained.
struct PacketData_ItemDecomposition : PacketData {
    explicit PacketData_ItemDecomposition(std::vector<int64_t> slotList)
        : PacketData(ePACKET_TYPE::item_Decomposition), slotList(std::move(slotList)) {}

    std::vector<int64_t> slotList;

    // From the answer.
    std::vector<RewardData> rewardList;
};

struct PacketData_ItemGradeUp : PacketData {
    explicit PacketData_ItemGradeUp(int64_t itemSlot, std::vector<int64_t> equipList = {})
        : PacketData(ePACKET_TYPE::item_gradeUp), itemSlot(itemSlot), equipList(std::move(equipList)) {}

    int64_t itemSlot;
    std::vector<int64_t> equipList;  ///< equipment that is used up

    // From the answer.
    eRESULT gradeUpResult = eRESULT::none;  ///< `succ` if the grade rose
};

/// Feeds an item, either from a stack of material or with other equipment.
struct PacketData_ItemLvUp : PacketData {
    PacketData_ItemLvUp(int64_t itemSlot, int64_t matSlot, int32_t matCnt)
        : PacketData(ePACKET_TYPE::item_LvUp), itemSlot(itemSlot), matSlot(matSlot), matCnt(matCnt) {}
    PacketData_ItemLvUp(int64_t itemSlot, std::vector<int64_t> equipment)
        : PacketData(ePACKET_TYPE::item_LvUp), itemSlot(itemSlot), matEquipSlotList(std::move(equipment)) {}

    int64_t itemSlot;
    int64_t matSlot = 0;
    int32_t matCnt = 0;
    std::vector<int64_t> matEquipSlotList;
};

/// Rolls new options. The item keeps its own until they are applied.
struct PacketData_ItemOptionChange : PacketData {
    struct ItemOptionChange {
        ItemOptionChange(int64_t itemSlot, int32_t option1, int32_t stat1, int32_t option2, int32_t stat2)
            : itemSlot(itemSlot), titleDataList{{0, option1, stat1}, {1, option2, stat2}} {}
        const ItemTitleData* GetTitleData(int32_t optionSlot) const;

        int64_t itemSlot;
        std::vector<ItemTitleData> titleDataList;
    };

    explicit PacketData_ItemOptionChange(int64_t itemSlot)
        : PacketData(ePACKET_TYPE::item_optionChange), itemSlot(itemSlot) {}

    int64_t itemSlot;

    // From the answer.
    std::optional<ItemOptionChange> optionChange;
};

/// Keeps the options that were rolled last.
struct PacketData_ItemOptionChangeApply : PacketData {
    explicit PacketData_ItemOptionChangeApply(int64_t itemSlot)
        : PacketData(ePACKET_TYPE::item_optionChangeApply), itemSlot(itemSlot) {}

    int64_t itemSlot;
};

struct PacketData_UseItem : PacketData {
    PacketData_UseItem(int64_t isn, int32_t index)
        : PacketData(ePACKET_TYPE::useitem), m_isn(isn), m_index(index) {}

    int64_t m_isn;    ///< the serial
    int32_t m_index;  ///< the table id

    // From the answer.
    KeptAnswer<nsProtocol_HTTP::S2C_UseItem> packetResult;
};
