#pragma once
#include "state/SaveData.h"

/// The player's items.
class SaveData_Inven : public SaveData {
public:
    static SaveData_Inven* Instance();

    /// There is no room for so many more.
    bool IsFullInven(int count) const;
};
