#pragma once
#include "engine/core/SceneObject.h"
#include "tables/spawn/SpawnTable.h"

struct EntityRecord;

// A spawn layout as objects of a scene, where it can be arranged and written back.

class SpawnNpcObject : public Component {
public:
    void SetNpc(const SpawnNpc& npc);
    void SetNpc(const EntityRecord& record, Vec3 pos);
    /// Updates the spawn data from the object's placement and returns it.
    const SpawnNpc& ResetSpawnData();

private:
    SpawnNpc m_npc;
};

class SpawnNpcGroupObject : public Component {
public:
    void SetSpawnNpcGroup(const SpawnNpcGroup& group);
    SpawnNpcObject* CreateNpc(const SpawnNpc& npc);
    const SpawnNpcGroup& ResetSpawnData();

private:
    SpawnNpcGroup m_group;
};

/// Its children are the layout: "Group" for each group, the points below "player" and "move", and "enemy".
class SpawnRecordObject : public Component {
public:
    /// The record must stay alive while the layout is edited.
    void SetRecord(SpawnRecord* record);
    void ResetSpawnData();

    void AddPlayer(Vec3 pos, float rotY);
    void AddMove(Vec3 pos);
    void SetEnemyPos(Vec3 pos) { GetEnemyPos()->SetPosition(pos); }
    SpawnNpcGroupObject* CreateNpcGroup(const SpawnNpcGroup& group);
    /// Adds a monster to the group, or on its own if `group` is null.
    SpawnNpcObject* AddNpc(SpawnNpcGroupObject* group, const EntityRecord& record, Vec3 pos);
    void DeletePlayerPos();

    // These create their object on first use.
    SceneObject* GetPlayerPos() { return Part("player"); }
    SceneObject* GetEnemyPos() { return Part("enemy"); }
    /// These renumber the points and return them in order.
    std::vector<SceneObject*> GetResetPlayer() { return Renumber(Part("player")); }
    std::vector<Vec3> GetResetMove();

private:
    SceneObject* Part(const char* name);
    static SceneObject* AddPoint(SceneObject* part, Vec3 pos);
    static std::vector<SceneObject*> Renumber(SceneObject* part);

    SpawnRecord* m_record = nullptr;
};
