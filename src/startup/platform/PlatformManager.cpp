#include "startup/platform/PlatformManager.h"

#include "engine/core/Log.h"
#include "startup/platform/PluginMgr.h"

PlatformManager* PlatformManager::Instance() {
    PluginMgr* plugins = PluginMgr::Instance();
    return plugins ? plugins->getPlatform() : nullptr;
}

std::string PlatformManager::GetCountryCode() const {
    Log::Missing("PlatformManager::GetCountryCode");
    return {};
}
