#include "battle/turn/Turn2D_SceneLogic.h"

#include "core/Manager.h"

Turn2D_SceneLogic* Turn2D_SceneLogic::instance() {
    return Manager::Ask(&Manager::GetLogic<Turn2D_SceneLogic>);
}
