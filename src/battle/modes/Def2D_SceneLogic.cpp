/*
 * Finds the lane battle's logic through the Manager, and treats a pause of either as a pause.
 */
#include "battle/modes/Def2D_SceneLogic.h"

#include "core/Manager.h"

Def2D_SceneLogic* Def2D_SceneLogic::instance() {
    Manager* manager = Manager::Instance();
    return manager ? manager->GetLogic<Def2D_SceneLogic>() : nullptr;
}

bool Def2D_SceneLogic::IsPause() const {
    return m_isPause || Manager::Instance()->isPause();
}
