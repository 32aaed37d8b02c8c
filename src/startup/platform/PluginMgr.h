/*
 * Declares the owner of the platform services and the getters through which other code reaches
 * them. The SDK getters work from construction on; the others give null until Init has made their
 * objects.
 */
#pragma once
#include <memory>

#include "engine/core/Component.h"

// Forward declarations are enough here, because the members are pointers.
class AnalyticsBase;
class AttributionSdk;
class LoginControl;
class Patch;
class Permission;
class PlatformManager;
class PlatformSdk;

/// Owns what stands between the game and the device's platform, for the whole run.
class PluginMgr : public Component {
public:
    static PluginMgr* Instance();

    PluginMgr();
    ~PluginMgr() override;
    virtual void Init();
    virtual void UpdateLogic();

    AnalyticsBase* getAnalytics() const { return m_analytics; }
    LoginControl* getLogin() const { return m_login.get(); }
    Permission* getPermission() const { return m_permission.get(); }
    Patch* getPatch() const { return m_patch; }
    PlatformManager* getPlatform() const { return m_platform.get(); }
    PlatformSdk* getPlatformSdk() const { return m_platformSdk.get(); }
    const std::shared_ptr<AttributionSdk>& getAttributionSdk() const { return m_attributionSdk; }

private:
    // Members are destroyed in reverse order, so m_platform, which keeps a reference to this SDK,
    // goes first.
    std::unique_ptr<PlatformSdk> m_platformSdk;
    // Shared because the attribution analytics holds it as well.
    std::shared_ptr<AttributionSdk> m_attributionSdk;
    std::unique_ptr<Permission> m_permission;
    std::unique_ptr<LoginControl> m_login;
    Ref<Patch> m_patch;
    std::unique_ptr<PlatformManager> m_platform;
    Ref<AnalyticsBase> m_analytics;
};
