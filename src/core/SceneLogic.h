#pragma once
#include <memory>
#include <vector>

#include "base/Fsm.h"
#include "engine/core/Component.h"

class Entity;
class StageClear;

/// Base of a battle. The scene's logic is the one that was created last.
class SceneLogic : public Component {
public:
    SceneLogic();
    ~SceneLogic() override;

    void OnCreate() override;
    virtual void UpdateLogic() { m_fsm->Update(); }
    virtual void SetDeathNpc(Entity* npc);
    /// Updates the conditions up to the first complete one.
    virtual void UpdateStageClear();
    virtual void AddBattleDmg(Entity*, float) {}

    PlayFsm* getFsm() const { return m_fsm.get(); }
    void AddStageClear(std::shared_ptr<StageClear> condition);

    bool isClear = false;
    int killCount = 0;
    float playTime = 0;

protected:
    std::unique_ptr<PlayFsm> m_fsm;
    std::vector<std::shared_ptr<StageClear>> m_stageClear;
};
