#pragma once
#include <vector>

#include "protocol/MessageList.h"
#include "tables/base/RewardData.h"

struct PacketData_EndTower;
struct PacketData_StageEnd;
namespace nsProtocol_HTTP {
struct IDnValue;
}

/// What the answer to the end of a battle gives, as lines for reward cells. A record without an answer gives
/// nothing.
struct BattleRewards {
    /// The item ids and counts of an answer.
    using GetCommon_Reward = MessageList<nsProtocol_HTTP::IDnValue>;

    BattleRewards() = default;
    BattleRewards(GetCommon_Reward rewardItems, int32_t cash, int32_t stamina, int32_t gold);
    explicit BattleRewards(const PacketData_StageEnd& packet);
    explicit BattleRewards(const PacketData_EndTower& packet);

    /// The order in which they stand when they are laid out at once: time boxes, items, currencies.
    std::vector<RewardData> GetLayout() const;
    /// The order in which they appear one by one: time boxes from the last one on, currencies, items.
    std::vector<RewardData> GetRevealOrder() const;

    std::vector<RewardData> timeBoxes, items;
    std::vector<RewardData> currencies;  ///< diamonds, hearts and gold, as far as they were given
    int32_t gold = 0;
};
