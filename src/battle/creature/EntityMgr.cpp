#include "battle/creature/EntityMgr.h"

#include "core/Manager.h"
#include "engine/core/Log.h"

EntityMgr* EntityMgr::Instance() {
    return Manager::Ask(&Manager::getNpcMgr);
}

void EntityMgr::SetPause(bool, bool) {
    Log::Missing("EntityMgr::SetPause");
}
