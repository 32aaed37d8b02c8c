#pragma once
#include "engine/core/Ref.h"

class Entity;
class SceneLogic;

/// A condition that ends a battle.
class StageClear {
public:
    virtual ~StageClear() = default;
    virtual void SetEntityDeath(Entity*) {}
    virtual void UpdateLogic() {}

    Ref<SceneLogic> m_sceneLogic;
    bool m_isComplete = false;
};
