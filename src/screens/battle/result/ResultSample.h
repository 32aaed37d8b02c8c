#pragma once
#include <memory>

#include "screens/battle/result/BattleReport.h"

enum class eSTAGE_TYPE;
struct PacketData_EndTower;
struct PacketData_StageEnd;
struct PvpCharInfo;

/// Made-up battles of the logged-in account, which the result screens show in `OpenSample`.
namespace ResultSample {
constexpr int32_t kCoins = 20;  ///< what a battle against another player brings

/// A victory on the first stage of that type.
BattleReport Report(eSTAGE_TYPE type);
std::shared_ptr<PacketData_StageEnd> StageEnd(const BattleReport& report);
std::shared_ptr<PacketData_EndTower> TowerEnd(const BattleReport& report);
/// An opponent who fields the player's own team.
PvpCharInfo Opponent(const BattleReport& report);
}  // namespace ResultSample
