/*
 * Reads and writes spawn layouts, and keeps for each group whether it is out and how long until it
 * may return.
 */
#include "tables/spawn/SpawnTable.h"

#include "engine/core/Time.h"
#include "tables/base/JsonTableBody.h"

template class TTableBase<SpawnRecord>;
// Explicit instantiation covers a template's own members but not inherited ones, so both templates
// are named.
template class TJsonTable<SpawnRecord>;

void SpawnNpc::Fields(Archive& a) {
    a("tableIdx", tableIdx)("level", level)("pos", pos)("rot", rot)("isBos", isBos);
}

void SpawnNpcGroup::Fields(Archive& a) {
    a("pos", pos)("radius", radius)("isReSpawn", isReSpawn)("reSpawnTime", reSpawnTime)("NpcList", NpcList);
    a("m_spawned", m_spawned)("m_spawnedTime", m_spawnedTime);
}

void SpawnNpcGroup::ResetSpawn() {
    m_spawned = false;
    m_spawnedTime = 0;
}

void SpawnNpcGroup::Spawn() {
    m_spawned = true;
    m_spawnedTime = reSpawnTime;
}

// Counts the timer down itself, so a second call in a frame would shorten the wait. With 5 seconds
// and frames of 0.5, the tenth call after Spawn() returns true. A group without `isReSpawn` stays
// spawned until ResetSpawn().
bool SpawnNpcGroup::IsSpawnedTimeEnable() {
    if (isReSpawn) {
        if (m_spawnedTime > 0) m_spawnedTime -= Time::Delta();
        if (m_spawnedTime <= 0) m_spawned = false;
    }
    return !m_spawned;
}

void SpawnRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("playerPos", playerPos)("playerRot_Y", playerRot_Y)("enemyPos", enemyPos)("enemyRot_Y", enemyRot_Y);
    a("move", move)("groupList", groupList);
}

void SpawnRecord::ResetSpawn() {
    for (SpawnNpcGroup& group : groupList) group.ResetSpawn();
}
