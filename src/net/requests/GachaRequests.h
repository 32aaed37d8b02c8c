#pragma once
#include <cstdint>
#include <vector>

#include "net/channel/PacketData.h"
#include "tables/base/RewardData.h"

enum class eCOST_TYPE : uint8_t;

// The pick-up counters are fetched with PacketData{ePACKET_TYPE::gacha_info}.

/// A draw of kind `gacha`, `gachaRepeat` (shows a result) or `gachaRepeatApply` (keeps the last one shown).
struct PacketData_Gacha : PacketData {
    using eCOST_TYPE = ::eCOST_TYPE;

    PacketData_Gacha(ePACKET_TYPE kind, int32_t tableIdx, int32_t count, eCOST_TYPE costType, int32_t costCol)
        : PacketData(kind), tableIdx(tableIdx), count(count), costType(costType), costCol(costCol) {}

    int32_t tableIdx;  ///< the index of the GachaShopRecord
    int32_t count;
    eCOST_TYPE costType;
    int32_t costCol;  ///< GachaShopRecord::GetCostIdx of the cost type

    // From the answer.
    std::vector<GachaRewardData> rewardList;
};

struct PacketData_GachaHistory : PacketData {
    explicit PacketData_GachaHistory(int32_t tableIdx)
        : PacketData(ePACKET_TYPE::gacha_history), tableIdx(tableIdx) {}

    int32_t tableIdx;  ///< the index of the GachaShopRecord
};
