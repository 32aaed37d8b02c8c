/*
 * Connects a scene's spawners to one manager, which starts them, adds up their monsters and passes
 * each update on. Separately, it hands out spawn places, either at random or in turn.
 */
#include "tables/spawn/SpawnMgr.h"

#include "engine/core/Time.h"
#include "engine/res/Template.h"

namespace {
const Registered<SpawnPos> registeredPos;
const Registered<SpawnMgr> registeredMgr;
const Registered<SpawnAppli> registeredAppli;
}  // namespace

void SpawnPos::Widgets(Binder& bind) {
    bind("radius", radius);
}

void SpawnBase::Widgets(Binder& bind) {
    bind("spawnPos", spawnPosList);
}

Vec3 SpawnBase::GetRanomPos() const {
    if (spawnPosList.empty()) return {};
    return spawnPosList[Random::Range(0, static_cast<int>(spawnPosList.size()))]->GetRandomPos();
}

void SpawnMgr::Widgets(Binder& bind) {
    bind("spawn", spawn).Maybe("playPos", playPos);
}

// Every spawner is initialised before the first is counted, so a count may rely on what any Init()
// has set up.
void SpawnMgr::OnCreate() {
    for (const Ref<SpawnBase>& spawner : spawn) spawner->Init();
    for (const Ref<SpawnBase>& spawner : spawn) totalCount += spawner->GetNpcCount();
}

void SpawnMgr::UpdateLogic() {
    for (const Ref<SpawnBase>& spawner : spawn) spawner->UpdateLogic();
}

void SpawnAppli::Widgets(Binder& bind) {
    bind.Maybe("playerTower", playerTower).Maybe("enemyTower", enemyTower);
    bind("playerSpawnPos", playerSpawnPosList)("enemySpawnPos", enemySpawnPosList);
}

// Steps before it reads: with three places and an index of 0, the calls give places 1, 2, 0. The
// caller's index is updated, so each side keeps its own turn.
Vec3 SpawnAppli::Next(const std::vector<Ref<SceneObject>>& places, size_t& index) {
    if (places.empty()) return {};
    index = (index + 1) % places.size();
    return places[index]->Position();
}
