#pragma once
#include "engine/core/Component.h"

/// Owns the creatures of a battle.
class EntityMgr : public Component {
public:
    static EntityMgr* Instance();

    void UpdateLogic() {}
    void SetPause(bool isPause, bool isUseTimeScale);
};
