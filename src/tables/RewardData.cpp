#include "tables/RewardData.h"

void RewardData::Fields(Archive& a) {
    a("rewardKind", rewardKind)("rewardValue", rewardValue)("rewardCount", rewardCount)("rewardRate",
                                                                                        rewardRate);
}

void GachaRewardData::Fields(Archive& a) {
    a("rewardData", rewardData)("zibbetIdx", zibbetIdx)("rare", rare);
}
