#pragma once
#include "tables/base/TJsonTable.h"

struct SpawnNpc : Record {
    int32_t tableIdx = 0;  ///< the creature
    int32_t level = 1;
    Vec3 pos;
    float rot = 0;  ///< degrees about the upright axis
    bool isBos = false;

    void Fields(Archive& a) override;
};

/// Monsters that stand together.
struct SpawnNpcGroup : Record {
    Vec3 pos;
    float radius = 1;
    bool isReSpawn = false;
    float reSpawnTime = 5;  ///< seconds until the group comes back
    std::vector<SpawnNpc> NpcList;

    void Fields(Archive& a) override;

    void ResetSpawn();
    bool isSpawned() const { return m_spawned; }
    void Spawn();
    /// Returns whether the group may spawn now. Call it once per frame.
    bool IsSpawnedTimeEnable();

private:
    bool m_spawned = false;
    float m_spawnedTime = 0;
};

/// Where everybody stands in a scene.
struct SpawnRecord : RecordBase {
    std::vector<Vec3> playerPos;
    std::vector<float> playerRot_Y;
    Vec3 enemyPos;
    float enemyRot_Y = 0;
    std::vector<Vec3> move;  ///< a path
    std::vector<SpawnNpcGroup> groupList;

    void Fields(Archive& a) override;

    void ResetSpawn();
    // Returns zero for an index past the end.
    Vec3 GetPlayerPos(size_t i) const { return i < playerPos.size() ? playerPos[i] : Vec3(); }
    float GetPlayerRotY(size_t i) const { return i < playerRot_Y.size() ? playerRot_Y[i] : 0; }
};

/// Layouts that are made in a scene and tried there. The game's battles have spawners of their own, so this
/// table is not among the game's tables.
class SpawnTable : public TJsonTable<SpawnRecord> {
public:
    using TJsonTable::TJsonTable;
};
