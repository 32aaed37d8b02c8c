#pragma once
#include <memory>
#include <optional>

#include "base/AssetKind.h"
#include "engine/data/Archive.h"

class ItemSaveData;
class SheetRow;
struct ItemRecord;

/// One line of a reward: a kind, a value and a count.
struct RewardData : Record {
    eASSET_KIND rewardKind{};
    int32_t rewardValue = 0;  ///< which one: an item, a creature, a reward group; currencies need none
    int32_t rewardCount = 0;
    int32_t rewardRate = 0;  ///< its weight where one of several lines is drawn

    RewardData() = default;
    RewardData(eASSET_KIND kind, int32_t value, int32_t count, int32_t rate = 0)
        : rewardKind(kind), rewardValue(value), rewardCount(count), rewardRate(rate) {}

    void Fields(Archive& a) override;

    /// Returns the item that `value` names, regardless of the reward's kind.
    const ItemRecord* getItemRecord() const;
    /// Returns the reward to display: this one or, for a reward group, the group's first line, which may be
    /// null.
    const RewardData* GetMainReward() const;

    /// Converts a draw's result to a reward: a line of that pool, or pieces of a species.
    static std::optional<RewardData> ConvertGachaData(int32_t gachaIndex, int32_t index);
    /// Returns the tutorial's reward of that value, or null.
    static const RewardData* ConvertTutoData(int32_t tutoIndex, int32_t index);
    static std::vector<RewardData> ConvertData(const std::vector<std::shared_ptr<ItemSaveData>>& items);

    /// Reads the column groups "e_kind1", "value1", "Count1" and so on, up to the first incomplete one.
    static std::vector<RewardData> LoadRewardData(SheetRow& row, int lines,
                                                  const std::string& value = "value",
                                                  const std::string& count = "Count");
    /// Also reads "Rate1" and so on. These lines may have no value.
    static std::vector<RewardData> LoadRewardData_Rate(SheetRow& row, int lines);
};

/// A drawn reward, as its reveal shows it.
struct GachaRewardData : Record {
    RewardData rewardData;
    int32_t zibbetIdx = 0;  ///< the whole creature that the line stands for
    int32_t rare = 0;

    GachaRewardData() = default;
    GachaRewardData(const RewardData& data, int32_t rare) : rewardData(data), rare(rare) {}
    /// Takes the first of these creatures that the line's pieces make up. Returns its position, or -1.
    int32_t CheckZibbetList(const std::vector<int32_t>& creatures);

    void Fields(Archive& a) override;
};
