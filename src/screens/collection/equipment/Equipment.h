#pragma once
#include <functional>

#include "base/SaveList.h"

class ItemSaveData;
class SceneObject;
enum class eSTAT;
struct ItemRecord;

/// What the screens of creature and tamer equipment share.
namespace Equipment {
constexpr int kSockets = 3;  ///< the sockets of a creature
constexpr const char* kSoundUpgrade = "sound/fx/upgrade";

using Filter = std::function<bool(const ItemSaveData& item, const ItemRecord& record)>;
/// Returns the held items that pass the filter: the higher grade first, then the higher level.
SaveList<ItemSaveData> Find(const Filter& filter);
std::vector<int64_t> Serials(const SaveList<ItemSaveData>& items);

/// Returns the stats that the record has, in the order of its lines.
std::vector<eSTAT> StatKinds(const ItemRecord& record);

/// Returns what the inventory's first stack of that item holds. Only that one pays for a grade.
int32_t FirstStackCount(int32_t itemIdx);
/// Returns null at the top grade.
const ItemRecord* NextGrade(const ItemRecord& record);
/// Returns whether creature equipment has the level, the materials and the gold for its next grade.
bool CanGradeUp(const ItemSaveData& item);

/// Plays an object made from "UI/Collection/Cheer" from its start.
void Cheer(SceneObject* cheer);
}  // namespace Equipment
