/*
 * Stores the values that the device remembers between runs; the two setters also raise m_isChange.
 */
#include "state/device/SaveData_Local.h"

#include "state/social/CragmereRecords.h"

// Defined here because the header only forward-declares CragmereMapInfo.
SaveData_Local::SaveData_Local() = default;
SaveData_Local::~SaveData_Local() = default;

void SaveData_Local::SetCragmereInfo(const SaveList<CragmereMapInfo>& maps) {
    cragmereInfos = maps;
    m_isChange = true;
}

void SaveData_Local::SetGachaRewardList(std::vector<GachaRewardData> rewards) {
    rewardList = std::move(rewards);
    m_isChange = true;
}

void SaveData_Local::Fields(Archive& a) {
    a("patchVersion", patchVersion)("isAgree_1", isAgree_1)("loginKind", loginKind);
    a("cragmereInfos", cragmereInfos)("rewardList", rewardList);
}
