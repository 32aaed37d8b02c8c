#pragma once
#include "engine/core/Component.h"

/// Base of what sends the enemies into a lane battle.
class SpawnLogic : public Component {
public:
    virtual void UpdateLogic() {}
};
