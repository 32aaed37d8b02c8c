/*
 * Looks up the turn battle's logic through the Manager; without one, returns null.
 */
#include "battle/modes/Turn2D_SceneLogic.h"

#include "core/Manager.h"

Turn2D_SceneLogic* Turn2D_SceneLogic::instance() {
    Manager* manager = Manager::Instance();
    return manager ? manager->GetLogic<Turn2D_SceneLogic>() : nullptr;
}
