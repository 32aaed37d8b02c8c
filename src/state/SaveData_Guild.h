#pragma once
#include "state/SaveData.h"

/// The player's guild.
class SaveData_Guild : public SaveData {
public:
    static SaveData_Guild* Instance();

    /// 0 without a guild.
    int GetLevel() const;
};
