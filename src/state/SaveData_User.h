#pragma once
#include "state/SaveData.h"

/// The account's own values.
class SaveData_User : public SaveData {
public:
    static SaveData_User* Instance();

    int GetLevel() const;
};
