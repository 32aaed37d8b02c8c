/*
 * Reads the tutorial steps and decides whether one may open by asking the saved stage progress or
 * the account's level. The rewards come from the archive or, on import, from the sheet's row.
 */
#include "tables/text/TutoTable.h"

#include "state/account/SaveData_User.h"
#include "state/stage/SaveData_Stage.h"
#include "tables/base/TableBody.h"

template class TTableBase<TutoRecord>;

void TutoRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("openType", openType)("condition", condition, "e_condition")("conditionValue", conditionValue);
    a("openIdx", openIdx)("rewardList", rewardList);
}

void TutoRecord::LoadExcel(SheetRow& row) {
    RecordBase::LoadExcel(row);
    rewardList = RewardData::LoadRewardData(row, 3);
}

bool TutoRecord::CheckCondition() const {
    switch (condition) {
        case eTUTO_CONDITION::none:
            return true;
        case eTUTO_CONDITION::stageClear:
            return SaveData_Stage::Instance()->IsClearStage(conditionValue);
        case eTUTO_CONDITION::level:
            // Reaching the level is enough: a value of 10 passes from level 10 on.
            return SaveData_User::Instance()->GetLevel() >= conditionValue;
    }
    // Only a value outside the enum gets here, and it keeps the step shut.
    return false;
}

std::vector<GachaRewardData> TutoRecord::GetGachaRecordList() const {
    std::vector<GachaRewardData> list;
    for (const RewardData& reward : rewardList) list.emplace_back(reward, 0);
    return list;
}
