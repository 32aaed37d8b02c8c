#pragma once
#include "engine/core/Layers.h"

/// Names the layers of the game's objects, and the depths of a turn battle.
class LayerDefine {
public:
    static int getUser() { return Layers::Number("user"); }
    static int getUI() { return Layers::Number("UI"); }
    static int getMonster() { return Layers::Number("monster"); }
    static int getTerrain() { return Layers::Number("terrain"); }
    static int getWeapon() { return Layers::Number("weapon"); }
    static int getWall() { return Layers::Number("wall"); }
    static int getSlot() { return Layers::Number("slot"); }
    static int getRenderTarget() { return Layers::Number("RenderTarget"); }

    static constexpr float idleZ = 0;     ///< the depth of creatures in their formation
    static constexpr float attackZ = -8;  ///< the depth of a creature that attacks, in front of all others
};
