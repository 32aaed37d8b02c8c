/*
 * Fetches the weapon manager from the Manager, or null while there is no Manager.
 */
#include "battle/creature/WeaponMgr.h"

#include "core/Manager.h"
#include "engine/core/Log.h"

WeaponMgr* WeaponMgr::Instance() {
    Manager* manager = Manager::Instance();
    return manager ? manager->getWeaponMgr() : nullptr;
}

void WeaponMgr::OnCreate() {
    Log::Missing("WeaponMgr");
}
