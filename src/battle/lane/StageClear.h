#pragma once
#include "engine/core/Ref.h"

class Def2D_SceneLogic;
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

/// The time limit of a lane battle, in real seconds. It never reports complete: it fells the player's tower.
class StageClear_LifeTime : public StageClear {
public:
    explicit StageClear_LifeTime(Def2D_SceneLogic& lane);
    void UpdateLogic() override;

private:
    Def2D_SceneLogic& m_lane;
    float m_playTime = 0;
};
