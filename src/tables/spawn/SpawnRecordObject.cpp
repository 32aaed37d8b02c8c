/*
 * Turns a spawn record into scene objects and writes their placement back into it. SetRecord()
 * builds the groups, monsters and points and keeps the record's pointer; ResetSpawnData() then
 * reads the objects again and overwrites the record's lists. SetRecord() must therefore come
 * first. The groups and monsters keep their own copies of their data, so values that have no
 * counterpart in the scene survive the round trip.
 */
#include "tables/spawn/SpawnRecordObject.h"

#include <cmath>

#include "base/ResUtil.h"
#include "engine/data/Format.h"
#include "tables/TableMgr.h"
#include "tables/creature/EntityTable.h"

namespace {
// Gives the angle in degrees from the z axis towards x: a forward of (0, 0, 1) gives 0 and (1, 0,
// 0) gives 90. Passing x before z is what makes z the zero direction.
float Yaw(const SceneObject* object) {
    Vec3 forward = object->Forward();
    return std::atan2(forward.x, forward.z) * 180 / kPi;
}

void Place(SceneObject* object, Vec3 pos, float rotY) {
    object->SetPosition(pos);
    object->SetRotation(Quat::AboutUp(rotY));
}
}  // namespace

// SpawnNpcObject

void SpawnNpcObject::SetNpc(const SpawnNpc& npc) {
    m_npc = npc;
    Place(Object(), npc.pos, npc.rot);
}

// Starts from a default SpawnNpc, so the monster gets level 1 and rotation 0.
void SpawnNpcObject::SetNpc(const EntityRecord& record, Vec3 pos) {
    SpawnNpc npc;
    npc.tableIdx = record.index;
    npc.pos = pos;
    SetNpc(npc);
}

// Only position and rotation are taken from the scene; the creature, level and boss flag stay as
// SetNpc() stored them.
const SpawnNpc& SpawnNpcObject::ResetSpawnData() {
    m_npc.pos = Object()->Position();
    m_npc.rot = Yaw(Object());
    return m_npc;
}

// SpawnNpcGroupObject

void SpawnNpcGroupObject::SetSpawnNpcGroup(const SpawnNpcGroup& group) {
    m_group = group;
    Object()->SetPosition(group.pos);
    for (const SpawnNpc& npc : group.NpcList) CreateNpc(npc);
}

// Returns null if the creature isn't in the entity table or its model can't be created. No
// component is added in that case.
SpawnNpcObject* SpawnNpcGroupObject::CreateNpc(const SpawnNpc& npc) {
    const EntityRecord* record = TableMgr::Instance()->entityTable->GetRecord(npc.tableIdx);
    SceneObject* model = record ? ResUtil::Create(record->path, Object()) : nullptr;
    if (!model) return nullptr;
    auto* object = model->Add<SpawnNpcObject>();
    object->SetNpc(npc);
    return object;
}

// The radius and respawn settings in `m_group` are kept. The list is cleared first, so that a
// repeated call doesn't add the same monsters twice.
const SpawnNpcGroup& SpawnNpcGroupObject::ResetSpawnData() {
    m_group.pos = Object()->Position();
    m_group.NpcList.clear();
    for (SpawnNpcObject* npc : Object()->GetAllInTree<SpawnNpcObject>())
        m_group.NpcList.push_back(npc->ResetSpawnData());
    return m_group;
}

// SpawnRecordObject

void SpawnRecordObject::SetRecord(SpawnRecord* record) {
    m_record = record;
    for (const SpawnNpcGroup& group : record->groupList) CreateNpcGroup(group);
    // The rotation list may be shorter than the position list: GetPlayerRotY() gives 0 for an
    // index past its end.
    for (size_t i = 0; i < record->playerPos.size(); ++i)
        AddPlayer(record->playerPos[i], record->GetPlayerRotY(i));
    Place(GetEnemyPos(), record->enemyPos, record->enemyRot_Y);
    // Old path points go first, so the path is rebuilt from the record's points alone.
    Part("move")->DestroyChildren();
    for (Vec3 pos : record->move) AddMove(pos);
}

// Needs a record from SetRecord(), as `m_record` is null until then. Positions and rotations are
// cleared and refilled together, which keeps the two lists equally long and matched by index.
void SpawnRecordObject::ResetSpawnData() {
    m_record->playerPos.clear();
    m_record->playerRot_Y.clear();
    for (SceneObject* point : GetResetPlayer()) {
        m_record->playerPos.push_back(point->Position());
        m_record->playerRot_Y.push_back(Yaw(point));
    }
    m_record->enemyPos = GetEnemyPos()->Position();
    m_record->enemyRot_Y = Yaw(GetEnemyPos());
    m_record->groupList.clear();
    for (SpawnNpcGroupObject* group : Object()->GetAllInTree<SpawnNpcGroupObject>())
        m_record->groupList.push_back(group->ResetSpawnData());
    m_record->move = GetResetMove();
}

void SpawnRecordObject::AddPlayer(Vec3 pos, float rotY) {
    Place(AddPoint(Part("player"), pos), pos, rotY);
}

void SpawnRecordObject::AddMove(Vec3 pos) {
    AddPoint(Part("move"), pos);
}

SpawnNpcGroupObject* SpawnRecordObject::CreateNpcGroup(const SpawnNpcGroup& group) {
    auto* object = SceneObject::Create("Group", Object())->Add<SpawnNpcGroupObject>();
    object->SetSpawnNpcGroup(group);
    return object;
}

// Returns null if the model can't be created. A monster without a group is placed directly below
// the layout and named after its path and index, such as "wolf_7" for path "wolf" and index 7.
SpawnNpcObject* SpawnRecordObject::AddNpc(SpawnNpcGroupObject* group, const EntityRecord& record, Vec3 pos) {
    SceneObject* model = ResUtil::Create(record.path, group ? group->Object() : Object());
    if (!model) return nullptr;
    if (!group) model->SetName(Format("{0}_{1}", record.path, record.index));
    auto* object = model->Add<SpawnNpcObject>();
    object->SetNpc(record, pos);
    return object;
}

void SpawnRecordObject::DeletePlayerPos() {
    // Part() creates "player" if it is missing, so there is an object to destroy either way.
    Part("player")->Destroy();
}

std::vector<Vec3> SpawnRecordObject::GetResetMove() {
    std::vector<Vec3> points;
    for (SceneObject* point : Renumber(Part("move"))) points.push_back(point->Position());
    return points;
}

// Creates the child if it isn't found, so callers use the result without a null check. A mere read
// such as GetEnemyPos() can thus add an object to the scene.
SceneObject* SpawnRecordObject::Part(const char* name) {
    SceneObject* part = Object()->FindPath(name);
    return part ? part : SceneObject::Create(name, Object());
}

SceneObject* SpawnRecordObject::AddPoint(SceneObject* part, Vec3 pos) {
    // The name is the number of children before this one is added: with points "0" and "1"
    // present, the new one is "2".
    SceneObject* point = SceneObject::Create(std::to_string(part->ChildCount()), part);
    point->SetPosition(pos);
    return point;
}

// Names follow the child order, which closes gaps: if "1" is removed from "0", "1", "2", the rest
// become "0" and "1".
std::vector<SceneObject*> SpawnRecordObject::Renumber(SceneObject* part) {
    std::vector<SceneObject*> points;
    for (int i = 0; i < part->ChildCount(); ++i) {
        part->Child(i)->SetName(std::to_string(i));
        points.push_back(part->Child(i));
    }
    return points;
}
