#pragma once
#include <cstdint>
#include <string>

struct CragmereDriveRecord;
struct CragmereSoulUpgradeRecord;
struct ItemRecord;

/// What several of the island's screens share.
namespace Island {
constexpr int32_t kTextResting = 5000049;  ///< no season is running
constexpr int32_t kTextCollected = 5000062;

/// Returns what the territory produces, or null if a table lacks it.
const CragmereDriveRecord* GetDrive(int32_t mapId);
std::string GetRateText(int32_t soulsPerTick);
/// Returns how many more souls the player's storage holds.
int64_t GetFreeStorage();

// A step is something for sale: a shield, a place for a territory, or a level of the storage.

const ItemRecord* GetCostItem(const CragmereSoulUpgradeRecord& step);
std::string GetCostIcon(const CragmereSoulUpgradeRecord& step);
bool IsShort(const CragmereSoulUpgradeRecord& step);
/// Returns whether the player can pay for the step. If not, it opens the way to top the currency up, or says
/// what is short.
bool CheckCost(const CragmereSoulUpgradeRecord& step);
}  // namespace Island
