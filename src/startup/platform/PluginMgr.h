#pragma once
#include <memory>

#include "engine/core/Component.h"

class PlatformManager;

/// Owns what stands between the game and the device's platform.
class PluginMgr : public Component {
public:
    static PluginMgr* Instance();

    PluginMgr();
    ~PluginMgr() override;
    virtual void Init();
    virtual void UpdateLogic() {}
    PlatformManager* getPlatform() const { return m_platform.get(); }

private:
    std::unique_ptr<PlatformManager> m_platform;
};
