#pragma once
#include "state/SaveData.h"
#include "tables/TableEnums.h"

/// Which stages the account has cleared, and how often it played today.
class SaveData_Stage : public SaveData {
public:
    static SaveData_Stage* Instance();

    /// 0 or less stands for no stage at all, and counts as cleared.
    bool IsClearStage(int index) const;
    int GetPlayCnt(eSTAGE_TYPE type) const;
};
