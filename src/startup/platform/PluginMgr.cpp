#include "startup/platform/PluginMgr.h"

#include "core/Manager.h"
#include "engine/core/Log.h"
#include "startup/platform/PlatformManager.h"

PluginMgr* PluginMgr::Instance() {
    return Manager::Ask(&Manager::getPluginMgr);
}

PluginMgr::PluginMgr() = default;
PluginMgr::~PluginMgr() = default;

void PluginMgr::Init() {
    m_platform = std::make_unique<PlatformManager>();
    Log::Missing("PluginMgr::Init");
}
