#pragma once
#include "base/SaveList.h"

class EntitySaveData;

/// What the island's state has to tell its screens.
class CragmereScreens {
public:
    /// Returns whether the lobby shows the island.
    static bool IsMainOpen();
    static void NotifyMyInfo();                ///< the player's maps have changed
    static void NotifyMapInfo(int32_t mapId);  ///< that map has changed
    /// The player has lost maps: these creatures defended them.
    static void OpenDefenceFail(const SaveList<EntitySaveData>& defenders);
};
