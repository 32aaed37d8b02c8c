#pragma once
#include <cstdint>
#include <string>

#include "core/Enums.h"

/// What rewards and costs are called and look like. Its other operations are still to come.
class AssetDefine {
public:
    /// The currency in which a cost is paid; none for items.
    static eASSET_KIND GetCostType(eASSET_KIND kind, int32_t value);
    static std::string GetIconPath(eASSET_KIND kind, int32_t value);
};
