#pragma once
#include "core/SceneLogic.h"

class PlayTurnPosGroup;

/// The battle by turns.
class Turn2D_SceneLogic : public SceneLogic {
public:
    /// Returns the current battle if it is one by turns.
    static Turn2D_SceneLogic* instance();

    PlayTurnPosGroup* GetGroup(eTEAM team) const {
        return team == eTEAM::monster ? enemyGroup.Get() : playerGroup.Get();
    }
    int32_t getWave() const { return m_wave; }
    void SetWave(int32_t wave) { m_wave = wave; }

    Ref<PlayTurnPosGroup> playerGroup, enemyGroup;
    int32_t m_wave = 1;  ///< counts from 1
};
