#pragma once
#include "core/SceneLogic.h"

/// The battle on a lane between two towers.
class Def2D_SceneLogic : public SceneLogic {
public:
    /// The current battle when it is one on a lane.
    static Def2D_SceneLogic* instance();

    bool IsPause() const;
    void SetPause(bool isPause) { m_isPause = isPause; }

private:
    bool m_isPause = false;
};
