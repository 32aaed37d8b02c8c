#pragma once
#include "base/SaveList.h"
#include "engine/data/Archive.h"
#include "state/base/SaveData.h"
#include "tables/base/RewardData.h"

struct CragmereMapInfo;

/// The provider that a player logs in with, or what is done with the login.
enum class eLOGIN_KIND {
    none,
    guest,
    facebook,
    google,
    apple,
    naver,
    lastLogin,
    withDraw,
    logout,
    mapping_google,
    mapping_apple,
    mapping_facebook,
    mapping_naver,
};

/// What the device remembers between runs. Call SetChange after changing a field.
class SaveData_Local : public TSaveData<SaveData_Local>, public Record {
public:
    SaveData_Local();
    ~SaveData_Local() override;

    void SetCragmereInfo(const SaveList<CragmereMapInfo>& maps);
    void SetGachaRewardList(std::vector<GachaRewardData> rewards);

    void Fields(Archive& a) override;

    int32_t patchVersion = 0;
    bool isAgree_1 = false;                     ///< the terms of use are accepted
    eLOGIN_KIND loginKind = eLOGIN_KIND::none;  ///< the kind of the last login that worked
    SaveList<CragmereMapInfo> cragmereInfos;    ///< the player's island maps at the last look
    std::vector<GachaRewardData> rewardList;    ///< the rewards of the last repeated draw
};
