#pragma once
#include "engine/core/Component.h"

/// Owns the projectiles of a battle.
class WeaponMgr : public Component {
public:
    static WeaponMgr* Instance();

    void OnCreate() override;
    void UpdateLogic() {}
};
