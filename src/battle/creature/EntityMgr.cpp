#include "battle/creature/EntityMgr.h"

#include "core/Manager.h"
#include "engine/core/Log.h"

EntityMgr* EntityMgr::Instance() {
    Manager* manager = Manager::Instance();
    return manager ? manager->getNpcMgr() : nullptr;
}

void EntityMgr::SetPause(bool, bool) {
    Log::Missing("EntityMgr::SetPause");
}
