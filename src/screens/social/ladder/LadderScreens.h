#pragma once
#include <cstdint>
#include <memory>

enum class ePVP_TYPE;
struct PvpCharInfo;

/// What the ladders' answers have to tell their screens.
class LadderScreens {
public:
    /// Shows the team of a player who has attacked.
    static void OpenHistoryDetail(int64_t csn, std::shared_ptr<PvpCharInfo> attacker, ePVP_TYPE type);
};
