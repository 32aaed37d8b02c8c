#pragma once
#include <vector>

#include "engine/core/Math.h"
#include "engine/core/SceneObject.h"

/// A place where monsters appear.
class SpawnPos : public Component {
public:
    void Widgets(Binder& bind) override;
    Vec3 GetRandomPos() const { return Object()->Position(); }

    float radius = 1;
};

/// Something that makes monsters.
class SpawnBase : public Component {
public:
    void Widgets(Binder& bind) override;

    virtual int GetNpcCount() const { return 0; }
    /// Returns a random spawn position, or zero if there is none.
    virtual Vec3 GetRanomPos() const;
    virtual void Init() {}
    virtual void UpdateLogic() {}

    std::vector<Ref<SpawnPos>> spawnPosList;
};

/// Drives a scene's spawners.
class SpawnMgr : public Component {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void UpdateLogic();

    std::vector<Ref<SpawnBase>> spawn;
    Ref<SceneObject> playPos;
    int totalCount = 0;  ///< the monsters of all
};

/// Gives both sides their places in turn, beginning with the second one.
class SpawnAppli : public Component {
public:
    void Widgets(Binder& bind) override;
    Vec3 GetPlayerSpawnPos() { return Next(playerSpawnPosList, m_playerPosIdx); }
    Vec3 GetEnemySpawnPos() { return Next(enemySpawnPosList, m_enemyPosIdx); }

    Ref<SceneObject> playerTower, enemyTower;
    std::vector<Ref<SceneObject>> playerSpawnPosList, enemySpawnPosList;

private:
    static Vec3 Next(const std::vector<Ref<SceneObject>>& places, size_t& index);
    size_t m_playerPosIdx = 0, m_enemyPosIdx = 0;
};
