#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "net/channel/PacketData.h"
#include "state/base/ServerSNnValue.h"
#include "tables/base/RewardData.h"

enum class ePVP_TYPE;

/// Saves the ladders' team.
struct PacketData_PvpZibbetPos : PacketData {
    explicit PacketData_PvpZibbetPos(std::vector<ServerSNnValue> list)
        : PacketData(ePACKET_TYPE::pvp_zibbetPos), list(std::move(list)) {}

    std::vector<ServerSNnValue> list;  ///< serials and places
};

struct PacketData_PvpEnd : PacketData {
    PacketData_PvpEnd(int64_t userTarget, bool isVictory, ePVP_TYPE pvpType)
        : PacketData(ePACKET_TYPE::pvp_end), userTarget(userTarget), isVictory(isVictory), pvpType(pvpType) {}

    int64_t userTarget;  ///< not sent
    bool isVictory;
    ePVP_TYPE pvpType;

    // From the answer.
    int32_t pvpWealth = 0;  ///< ladder coins gained
    int32_t enemyRank = 0;
};

struct PacketData_PvpStart : PacketData {
    PacketData_PvpStart(int64_t targetUser, bool useCashDia, ePVP_TYPE pvpType, bool isHistory)
        : PacketData(ePACKET_TYPE::pvp_start),
          targetUser(targetUser),
          useCashDia(useCashDia),
          pvpType(pvpType),
          isHistory(isHistory) {}

    int64_t targetUser;
    bool useCashDia;
    ePVP_TYPE pvpType;
    bool isHistory;  ///< a revenge
};

/// Fetches the opponents on offer.
struct PacketData_PvpMatching : PacketData {
    PacketData_PvpMatching(bool isUseCashDia, bool isGetRemainData, ePVP_TYPE pvpType)
        : PacketData(ePACKET_TYPE::pvp_matching),
          isUseCashDia(isUseCashDia),
          isGetRemainData(isGetRemainData),
          pvpType(pvpType) {}

    bool isUseCashDia;
    bool isGetRemainData;  ///< reads the current list instead of rolling a new one
    ePVP_TYPE pvpType;
};

struct PacketData_PvpRank : PacketData {
    PacketData_PvpRank(int32_t rankType, ePVP_TYPE pvpType)
        : PacketData(ePACKET_TYPE::pvp_rank), rankType(rankType), pvpType(pvpType) {}

    int32_t rankType;  ///< the page, 0 or 1
    ePVP_TYPE pvpType;
};

struct PacketData_PvpHistory : PacketData {
    explicit PacketData_PvpHistory(ePVP_TYPE pvpType)
        : PacketData(ePACKET_TYPE::pvp_history), pvpType(pvpType) {}

    ePVP_TYPE pvpType;
};

/// The sender opens the dialog with the attacker's team.
struct PacketData_PvpHistory_Detail : PacketData {
    PacketData_PvpHistory_Detail(int64_t targetIdx, ePVP_TYPE pvpType)
        : PacketData(ePACKET_TYPE::pvp_history_detail), targetIdx(targetIdx), pvpType(pvpType) {}

    int64_t targetIdx;
    ePVP_TYPE pvpType;
};

/// Claims the last season's reward of a ladder, the tower or the guild raid.
struct PacketData_PvpReward : PacketData {
    explicit PacketData_PvpReward(ePVP_TYPE pvpType, std::string strEmail = {})
        : PacketData(ePACKET_TYPE::pvp_reward), pvpType(pvpType), strEmail(std::move(strEmail)) {}

    ePVP_TYPE pvpType;
    std::string strEmail;

    // From the answer.
    std::vector<RewardData> rewardList;
};
