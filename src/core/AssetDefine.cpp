/*
 * Answers both lookups with a log entry and none or an empty path, whatever the arguments.
 */
#include "core/AssetDefine.h"

#include "engine/core/Log.h"

eASSET_KIND AssetDefine::GetCostType(eASSET_KIND, int32_t) {
    Log::Missing("AssetDefine::GetCostType");
    return eASSET_KIND::none;
}

std::string AssetDefine::GetIconPath(eASSET_KIND, int32_t) {
    Log::Missing("AssetDefine::GetIconPath");
    return "";
}
