/*
 * Names the stored fields of rewards and reads reward lines from the numbered columns of a sheet
 * row.
 */
#include "tables/RewardData.h"

#include "tables/import/SheetRow.h"

void RewardData::Fields(Archive& a) {
    a("rewardKind", rewardKind)("rewardValue", rewardValue)("rewardCount", rewardCount)("rewardRate",
                                                                                        rewardRate);
}

void GachaRewardData::Fields(Archive& a) {
    a("rewardData", rewardData)("zibbetIdx", zibbetIdx)("rare", rare);
}

std::vector<RewardData> RewardData::LoadRewardData(SheetRow& row, int lines, const std::string& value,
                                                   const std::string& count) {
    std::vector<RewardData> list;
    // Columns count from 1: with the default names, the second line comes from e_kind2, value2 and
    // Count2. No rate is read, so it stays 0.
    for (int i = 1; i <= lines; ++i) {
        std::string n = std::to_string(i);
        RewardData line(row.Get<eASSET_KIND>("e_kind" + n), row.Get<int32_t>(value + n),
                        row.Get<int32_t>(count + n));
        if (line.rewardKind != eASSET_KIND::none && line.rewardValue > 0 && line.rewardCount > 0)
            list.push_back(line);
    }
    // Lines left out leave no gaps, so a position here needn't match the column number.
    return list;
}
