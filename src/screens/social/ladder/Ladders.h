#pragma once
#include <memory>
#include <string>

#include "base/DateTime.h"
#include "ui/cells/UIEntitySlot.h"
#include "ui/lists/UISlotList.h"

enum class ePVP_TYPE;
struct EventPvpRecord;
struct PVPRankRecord;
struct PvpCharInfo;
struct StageRecord;

/// What the screens of the arenas, the tower and the guild raid share.
namespace Ladders {
constexpr const char* kCreatureCell = "UI/Slot/UIEntitySlot_pvp";
constexpr int kTeamCells = 5;

/// Returns true while the week's ranks are counted and neither the arena nor the tower can be entered. With
/// `isDlgOpen` a message box then says so.
bool IsClosed(DateTime now, bool isDlgOpen);
/// The same for an event's arena, while its cup has not begun or is over.
bool IsCupClosed(const EventPvpRecord* cup, DateTime now, bool isDlgOpen);
/// Returns true, and tells the player, if nobody can be fought on this ladder now. A page may have been open
/// since before the season's end.
bool CheckClosed(ePVP_TYPE type);
/// The stage on which the ladder's battles are fought; null if the table has none.
const StageRecord* GetStage(ePVP_TYPE type);
/// How often a stage that has a daily count can still be entered today.
int32_t EntriesLeft(const StageRecord& stage);
std::string EntriesLeftText(const StageRecord& stage);
std::string PointsText(int64_t points);
/// "Unranked" for a rank of 0 or less.
std::string RankText(int32_t rank);
/// A tier that is held by position alone names that position.
std::string TierName(const PVPRankRecord& tier);
/// Fills five cells with another player's team, of which only the first three creatures are revealed.
void ShowOpponent(UISlotList<UIEntitySlot>& cells, const PvpCharInfo& opponent);
}  // namespace Ladders
