/*
 * Passes level-ups of the user and of creatures straight to PlatformSdk, keeping no state.
 */
#include "startup/platform/Analytics_Platform.h"

#include "net/channel/Server.h"
#include "startup/platform/PlatformSdk.h"
#include "tables/TableMgr.h"
#include "tables/creature/EntityTable.h"

void Analytics_Platform::LevelUP_User(int32_t level) {
    PlatformSdk::Instance()->TraceLevelUp(level, Server::Instance()->getNowTime().ticks);
}

void Analytics_Platform::LevelUP_Zibbet(const EntityRecord* record, int32_t level) {
    if (!record) return;
    const EntityGroupData* group = TableMgr::Instance()->entityTable->GetEntityGroup(record->zibbetidx);
    // The class name is that of the group's first record, so members of one group share it. An
    // unknown or empty group reports nothing.
    if (const EntityRecord* first = group ? group->first : nullptr)
        PlatformSdk::Instance()->SetGameUserData(level, record->getName(), first->getName());
}
