#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "net/channel/PacketData.h"
#include "tables/base/RewardData.h"

struct PacketData_CharNameChange : PacketData {
    PacketData_CharNameChange(std::string nickname, int64_t itemSlot)
        : PacketData(ePACKET_TYPE::nickname_change), nickname(std::move(nickname)), itemSlot(itemSlot) {}

    std::string nickname;
    int64_t itemSlot;  ///< the serial of the name card
};

/// The sender tells the player the outcome.
struct PacketData_Coupon : PacketData {
    explicit PacketData_Coupon(std::string couponStr)
        : PacketData(ePACKET_TYPE::coupon), couponStr(std::move(couponStr)) {}

    std::string couponStr;
};

/// Reports a finished step of the main tutorial, or a finished sub-tutorial.
struct PacketData_Tuto : PacketData {
    explicit PacketData_Tuto(int32_t tutoIdx, int32_t tutoType = 0)
        : PacketData(ePACKET_TYPE::tuto), tutoIdx(tutoIdx), tutoType(tutoType) {}
    bool Repeats(const PacketData& other) const override;

    int32_t tutoIdx;
    int32_t tutoType;  ///< 0 for the main tutorial

    // From the answer.
    std::vector<GachaRewardData> gachaReward;  ///< the creatures that it gave
};

struct PacketData_UserDelete : PacketData {
    PacketData_UserDelete() : PacketData(ePACKET_TYPE::user_delete) {}
};

/// A command for development servers. No screen sends it.
struct PacketData_Cheat : PacketData {
    explicit PacketData_Cheat(std::string cheatKey)
        : PacketData(ePACKET_TYPE::cheat), cheatKey(std::move(cheatKey)) {}

    std::string cheatKey;
};
