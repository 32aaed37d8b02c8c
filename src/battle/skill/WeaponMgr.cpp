#include "battle/skill/WeaponMgr.h"

#include "core/Manager.h"
#include "engine/core/Log.h"

WeaponMgr* WeaponMgr::Instance() {
    return Manager::Ask(&Manager::getWeaponMgr);
}

void WeaponMgr::OnCreate() {
    Log::Missing("WeaponMgr");
}
