#pragma once
#include "core/SceneLogic.h"

/// The chat connection. It is updated like a battle, but never is the scene's battle.
class SocketMgr : public SceneLogic {
public:
    static SocketMgr* Instance();

    void OnCreate() override;
    void UpdateLogic() override {}
};
