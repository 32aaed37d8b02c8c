/*
 * Builds the platform services and drives them once per UpdateLogic. The two SDKs exist from
 * construction, and Init builds the rest on top of them, so Init must run before UpdateLogic. The
 * static Instance methods at the end look up their object through PluginMgr and give null when
 * there is none.
 */
#include "startup/platform/PluginMgr.h"

#include "core/Manager.h"
#include "engine/app/App.h"
#include "startup/login/LoginControl.h"
#include "startup/patch/Patch.h"
#include "startup/platform/Analytics_Attribution.h"
#include "startup/platform/AttributionStandIn.h"
#include "startup/platform/Permission.h"
#include "startup/platform/PlatformManager.h"
#include "startup/platform/PlatformStandIn.h"

PluginMgr* PluginMgr::Instance() {
    return Manager::Ask(&Manager::getPluginMgr);
}

// A port to a real platform makes its own two SDKs here.
PluginMgr::PluginMgr()
    : m_platformSdk(std::make_unique<PlatformStandIn>()),
      m_attributionSdk(std::make_shared<AttributionStandIn>()) {}
// Defined here, where the owned types are complete, as unique_ptr needs in order to delete them.
PluginMgr::~PluginMgr() = default;

void PluginMgr::Init() {
    m_permission =
        App::Platform() == "iOS" ? std::make_unique<IOSPermission>() : std::make_unique<Permission>();
    m_permission->Init();
    m_login = std::make_unique<LoginControl>();
    m_login->Init();
    m_platform = std::make_unique<PlatformManager>(*m_platformSdk);
    m_patch = Object()->Add<Patch>();
    // Its OnCreate takes the attribution SDK from PluginMgr, which works because the constructor
    // has already made it.
    m_analytics = Object()->Add<Analytics_Attribution>();
    m_analytics->Init();
}

void PluginMgr::UpdateLogic() {
    // The SDK goes first, so answers delivered in this frame are visible to the patch and login
    // logic that follow.
    m_platformSdk->Update();
    if (m_patch) m_patch->UpdateLogic();
    m_login->UpdateLogic();
}

// The interfaces that have no source file of their own find their object here.

PlatformSdk* PlatformSdk::Instance() {
    PluginMgr* plugins = PluginMgr::Instance();
    return plugins ? plugins->getPlatformSdk() : nullptr;
}

AttributionSdk* AttributionSdk::Instance() {
    PluginMgr* plugins = PluginMgr::Instance();
    return plugins ? plugins->getAttributionSdk().get() : nullptr;
}

AnalyticsBase* AnalyticsBase::Instance() {
    PluginMgr* plugins = PluginMgr::Instance();
    return plugins ? plugins->getAnalytics() : nullptr;
}
