#pragma once
#include "battle/creature/Entity.h"

/// A place in a formation of three lines and three rows.
class PlayTurnPos : public Component {
public:
    static constexpr int32_t kRows = 3;
    static constexpr int32_t kCount = 9;

    /// Puts the creature on this place, or off the screen beside it, from where it walks in. Null empties the
    /// place.
    void SetEntity(Entity* occupant, bool isSpawnPos);
    int32_t getAtkSpd() const { return atkSpd; }

    int32_t posIdx = 0;  ///< 1 to 9
    int32_t atkSpd = 0;  ///< of two equally fast creatures, the one on the lower number acts first
    int32_t line = 0;    ///< 1 in front to 3 at the back
    int32_t row = 0;     ///< 0 at the top to 2 at the bottom
    EntityRef entity;
    Vec3 readyPos;  ///< where its creature waits to walk in
};

using PlayTurnPosList = std::vector<Ref<PlayTurnPos>>;
