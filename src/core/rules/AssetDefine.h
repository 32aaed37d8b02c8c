#pragma once
#include <cstdint>
#include <string>

#include "base/AssetKind.h"

class ItemSaveData;
enum class eITEM_TYPE;
struct RewardData;

/// Gives the names and icons of rewards and costs, by their kind and by the item or creature that their value
/// names. Unknown ones give empty strings.
class AssetDefine {
public:
    static std::string GetIconPath(const RewardData* reward);
    static std::string GetIconPath(eASSET_KIND kind, int32_t value);

    static std::string GetName(const RewardData* reward);
    static std::string GetName(eASSET_KIND kind, int32_t value);
    static std::string GetName(const ItemSaveData& item);
    static std::string GetName(int32_t itemIdx);

    static std::string GetDest(const RewardData* reward);
    static std::string GetDest(eASSET_KIND kind, int32_t value);
    static std::string GetDest(const ItemSaveData& item);

    /// Returns the kind by which the value of such a reward is looked up: a creature's, or else `item`.
    static eASSET_KIND KindOfValue(eASSET_KIND kind);
    /// Returns true for currencies that have no item: diamonds, gold, stamina, points, mileage.
    static bool IsWealthType(eASSET_KIND kind);
    /// Returns the currency in which a cost is paid, or `none` for other items.
    static eASSET_KIND GetCostType(eASSET_KIND kind, int32_t value);
    /// Returns the type of an item, or `max` if there is no such item.
    static eITEM_TYPE GetCostType(int32_t value);
};
