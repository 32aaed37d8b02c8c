#pragma once
#include <vector>

#include "base/SaveList.h"
#include "tables/base/RewardData.h"

class EntitySaveData;
class ItemSaveData;
enum class eITEM_TYPE;
struct EntityRecord;
struct StageRecord;

/// What `OpenSample` shows, picked from the logged-in account and the tables. An account without such a thing
/// gives null.
namespace Sample {
/// Returns the creature of the highest level.
std::shared_ptr<EntitySaveData> Creature();
/// Returns that creature's form, or else the first record of the table.
const EntityRecord* Species();
/// Returns the item of that type with the most options.
std::shared_ptr<ItemSaveData> Item(eITEM_TYPE type);
/// Returns that stage of the first chapter.
const StageRecord* Stage(int32_t number = 1);
/// Returns a currency, a few items and a creature.
std::vector<RewardData> Rewards();
}  // namespace Sample
