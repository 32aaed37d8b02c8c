#include "battle/lane/Def2D_SceneLogic.h"

#include "core/Manager.h"

Def2D_SceneLogic* Def2D_SceneLogic::instance() {
    return Manager::Ask(&Manager::GetLogic<Def2D_SceneLogic>);
}

bool Def2D_SceneLogic::IsPause() const {
    return m_isPause || Manager::Instance()->isPause();
}
