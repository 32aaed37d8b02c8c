#pragma once
#include <cstdint>
#include <string>

#include "base/Enums.h"

class ItemSaveData;
enum class eITEM_TYPE;
struct RewardData;

/// What rewards and costs are called and look like: by their kind, and by the item or creature that their
/// value names. For something unknown the texts are empty.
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

    /// A currency that has no item: diamonds, gold, stamina, points, mileage.
    static bool IsWealthType(eASSET_KIND kind);
    /// The currency in which a cost is paid; none for other items.
    static eASSET_KIND GetCostType(eASSET_KIND kind, int32_t value);
    /// The type of an item; `max` when there is no such item.
    static eITEM_TYPE GetCostType(int32_t value);
};
