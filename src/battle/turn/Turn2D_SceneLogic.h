#pragma once
#include "core/SceneLogic.h"

/// The battle by turns.
class Turn2D_SceneLogic : public SceneLogic {
public:
    /// The current battle when it is one by turns.
    static Turn2D_SceneLogic* instance();

    int m_wave = 0;  ///< the current one, from 1
};
