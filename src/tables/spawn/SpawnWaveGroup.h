#pragma once
#include "tables/spawn/SpawnMgr.h"

class EntityData;
class SpawnWaveGroup;

struct SpawnNpcData {
    int npcIdx = 0;  ///< the creature
    int level = 0;
};

/// Makes monsters in small batches until there are enough.
class SpawnWave : public Component {
public:
    void Widgets(Binder& bind) override;

    virtual Vec3 GetRanomPos() const;
    virtual void UpdateLogic();
    void Play();
    bool IsStop() const { return m_isStop; }
    int getNpcCount() const { return m_npcCount; }
    /// The values of the newest monster; it gets no object in the scene.
    const std::shared_ptr<EntityData>& getLastMonster() const { return m_lastMonster; }

    Ref<SpawnWaveGroup> waveGroup;
    int waveIdx = 1;  ///< its place in the group
    std::vector<SpawnNpcData> npcs;
    float minTime = 1, maxTime = 2;  ///< seconds between two batches
    int maxTotalCount = 30;          ///< no further batch once there are more
    int maxCount = 2;                ///< a batch is smaller than this
    float delayTime = 1;

private:
    void CreateMonster();

    bool m_isStop = false;
    int m_npcCount = 0;
    std::shared_ptr<EntityData> m_lastMonster;
    float m_time = 0, m_maxTime = 0;
};

/// Plays its waves one after the other, and then the last one again and again.
class SpawnWaveGroup : public SpawnBase {
public:
    enum class eSTATE { none, ready, play };

    void Widgets(Binder& bind) override;
    void OnStart() override;
    void UpdateLogic() override;

    SpawnWave* getWave() const { return m_wave; }
    eSTATE getState() const { return m_state; }

    std::vector<Ref<SpawnWave>> waveList;

private:
    void SetState(eSTATE state);

    Ref<SpawnWave> m_wave;
    float m_delay = 0;
    eSTATE m_state = eSTATE::none;
};
