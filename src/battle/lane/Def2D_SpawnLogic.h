#pragma once
#include <functional>
#include <memory>

#include "base/CreatureEnums.h"
#include "base/EntityRef.h"
#include "engine/core/Math.h"
#include "tables/spawn/SpawnLogic.h"

class Def2D_SceneLogic;
class EntityCreate;
class EntityData;
class EntitySaveData;
struct DefWaveRecord;
struct EntityRecord;
struct StageRecord;

/// A slot of the timetable: it sends one kind of monster at its start time, and again after each delay.
struct DefSpawnData {
    /// `time` is the play time before this frame.
    void UpdateLogic(float time, float delta);

    int32_t m_entityIdx = 0;
    int32_t m_StartTime = 0, m_DelayTime = 0;
    std::function<void(int32_t)> m_callBackSpawn;
    float m_checkTime = 0;  ///< seconds since it sent its last monster
    bool m_first = false;   ///< it has sent its first monster
};

/// One side of the lane: its tower, and its creatures in the order of their arrival.
class Def2D_Entity {
public:
    void Init() { m_userList.clear(); }
    void Add(Entity* entity);
    Entity* getTower() const;
    void SetTower(Entity* tower);
    const EntityList& getList() const { return m_userList; }

    void UpdateLogic();
    /// Those without health die and leave the list; those with a permanent stun are stunned again.
    void CheckDeathEntity();

private:
    EntityRef m_tower;
    EntityList m_userList;
};

/// Creates everything that stands on the lane, runs the enemy's timetable in real seconds, and turns the
/// first tower that falls into the battle's result.
class Def2D_SpawnLogic : public SpawnLogic {
public:
    /// Only a stage's first wave is played. Returns null if it has none.
    static const DefWaveRecord* GetWaveRecord(const StageRecord& stage);

    void OnCreate() override;
    void Init();
    /// Loads the timetable of the current stage.
    void SetSapwnData();
    void SpawnTower();
    void UpdateLogic() override;

    /// Sends a monster of the wave's level from the enemy's end.
    void SpawnMonster(int32_t entityIdx);
    // These return null, and create nothing, without a creature or a record.
    Entity* CreateUser(const std::shared_ptr<EntitySaveData>& saveData, const EntityCreate& factory, Vec3 pos,
                       const EntityRecord* record, bool isEvol);
    /// An elite or a boss pauses the lane for its banner.
    Entity* CreateEnemy(const EntityRecord* record, const EntityCreate& factory, Vec3 pos, int32_t level);
    Entity* CreateTower(const EntityRecord* record, const EntityCreate& factory, Vec3 pos, eTEAM team,
                        int32_t level);

    /// Sends a side's tower into its fall, unless a tower is falling already.
    void FellTower(eTEAM team);
    bool isDecided() const { return m_isDecided; }
    /// The fall has been shown: the battle goes to its result.
    void OnCallBackTowerDestroy(eTEAM team);
    /// Clears the creatures of both sides away.
    void CloseEntity();

    const Def2D_Entity& GetSide(eTEAM team) const { return team == eTEAM::user ? m_userEntity : m_userEnemy; }
    const EntityList& getUser() const { return m_userEntity.getList(); }
    const EntityList& getEnemy() const { return m_userEnemy.getList(); }
    Entity* getUserTower() const { return m_userEntity.getTower(); }
    Entity* getEnemyTower() const { return m_userEnemy.getTower(); }
    const DefWaveRecord* getDefWaveRecord() const { return _defWaveRecord; }

private:
    void Announce(Entity& monster, Vec3 endPos);

    Ref<Def2D_SceneLogic> m_lane;
    std::vector<DefSpawnData> m_dataList;
    Def2D_Entity m_userEntity, m_userEnemy;
    int32_t m_towerIdx = 0;  ///< the creature that stands for the enemy's tower
    float m_Time = 0;
    int32_t m_curWaveLv = 1;
    const DefWaveRecord* _defWaveRecord = nullptr;
    bool m_isDecided = false;
};
