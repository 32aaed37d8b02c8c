#pragma once
#include <functional>

#include "net/requests/StageRequests.h"

class Button;
class CampBuffData;

/// The rules of raising and resetting a camp buff. A refusal tells the player why, or is silent where there
/// is nothing to raise or reset. `changed` runs after a success; pass it through `Guard`.
namespace CampBuffTraining {
using eCOST_TYPE = PacketData_CampBuff::eCOST_TYPE;
using Action = std::function<void()>;

constexpr int kCount = 3;  ///< one for each line of the board

bool IsMaxLevel(const CampBuffData& buff);
/// The line's name with the buff's level; empty for an unknown buff.
std::string GetTitle(const CampBuffData& buff);
/// What the buff gives now.
std::string GetDest(const CampBuffData& buff);
/// Writes the prices on the three buttons, in red if the player is short.
void ShowCosts(Button& reset, Button& gold, Button& diamonds);

/// Raises it by one level and shows the gain.
void LevelUp(const CampBuffData& buff, eCOST_TYPE costType, Action changed);
bool CheckReset(const CampBuffData& buff);
void SendReset(int32_t idx, Action changed);
}  // namespace CampBuffTraining
