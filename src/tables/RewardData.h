#pragma once
#include "core/Enums.h"
#include "engine/data/Archive.h"

class SheetRow;

/// One line of what is given: so many of this.
struct RewardData : Record {
    eASSET_KIND rewardKind{};
    int32_t rewardValue = 0;  ///< which one: an item, a creature, a reward group; currencies need none
    int32_t rewardCount = 0;
    int32_t rewardRate = 0;  ///< its weight where one of several lines is drawn

    RewardData() = default;
    RewardData(eASSET_KIND kind, int32_t value, int32_t count, int32_t rate = 0)
        : rewardKind(kind), rewardValue(value), rewardCount(count), rewardRate(rate) {}

    void Fields(Archive& a) override;
    /// Reads the lines "e_kind1", "value1", "Count1" and so on, as far as they are whole.
    static std::vector<RewardData> LoadRewardData(SheetRow& row, int lines,
                                                  const std::string& value = "value",
                                                  const std::string& count = "Count");
};

/// A drawn reward, as its reveal shows it.
struct GachaRewardData : Record {
    RewardData rewardData;
    int32_t zibbetIdx = 0;  ///< the whole creature that the line stands for
    int32_t rare = 0;

    GachaRewardData() = default;
    GachaRewardData(const RewardData& data, int32_t rare) : rewardData(data), rare(rare) {}

    void Fields(Archive& a) override;
};
