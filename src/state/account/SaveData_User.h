#pragma once
#include <string>

#include "base/SaveList.h"
#include "protocol/MessageList.h"
#include "state/base/SaveData.h"
#include "state/creature/CampBuffData.h"

enum class eTUTO_OPEN_TYPE;

/// The account's profile.
class SaveData_User : public TSaveData<SaveData_User> {
public:
    void SetNickName(const std::string& name);
    void SetExp(int64_t value);
    void AddExp(int32_t add) { SetExp(int64_t{exp} + add); }
    void SetTutoIdx(int32_t step);
    void SetSubTutoClearIdx(MessageList<int32_t> ids);
    void AddSubTutoClearIdx(int32_t id);
    void SetCampBuffList(MessageList<nsProtocol_HTTP::CampBuffCommon> buffs);
    void SetCampBuffData(const nsProtocol_HTTP::CampBuffCommon& buff);

    bool IsClear_SubTuto(int32_t id) const;
    /// Returns whether the guide of that screen has been shown.
    bool IsClear_SubTuto(eTUTO_OPEN_TYPE openType) const;
    std::shared_ptr<CampBuffData> GetCampBuffData(int32_t idx);

    int32_t GetLevel() const;
    int32_t GetMaxLevel() const;
    int32_t GetCurExp() const;  ///< the experience within the level
    int32_t GetMaxExp() const;  ///< the experience that the level spans

    std::string nickName;
    int32_t exp = 0;
    int32_t tutoIdx = 0;  ///< the step of the main tutorial; 1 is the first battle
    std::vector<int32_t> subTuto_ClearList;
    SaveList<CampBuffData> campBuffDataList;
};
