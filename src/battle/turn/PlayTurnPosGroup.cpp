/*
 * Runs one side of a battle on a list of places and a team object that creates creatures, buffs
 * them and finds targets. InitPosition numbers the places first, because SetEntity copies those
 * numbers into each creature. The first Create call makes the team object, and FinishTeam then
 * renews buffs and data. Until then, queries answer as for an empty team. Later arrivals pass an
 * index check, are created by the team, get their buffs and data renewed, and have their health
 * set last where it is to differ.
 */
#include "battle/turn/PlayTurnPosGroup.h"

#include <algorithm>

#include "battle/creature/EntityData.h"
#include "battle/creature/EntityModel.h"
#include "battle/skill/SkillData.h"
#include "battle/skill/TamerAttack.h"
#include "battle/turn/team/TurnEntity_Monster.h"
#include "battle/turn/team/TurnEntity_Pvp.h"
#include "battle/turn/team/TurnEntity_User.h"
#include "core/Manager.h"
#include "core/rules/LayerDefine.h"
#include "engine/core/EnumName.h"
#include "engine/core/Log.h"
#include "engine/data/Format.h"
#include "engine/res/Template.h"
#include "state/creature/EntitySaveData.h"
#include "state/creature/SaveData_Tamer.h"
#include "tables/creature/EntityTable.h"
#include "tables/creature/SkillTable.h"

namespace {
const Registered<PlayTurnPosGroup> registered;

/// Returns the creature's active skill if it is switched on and not cooling down.
std::shared_ptr<SkillData> ReadyActiveSkill(Entity* entity) {
    if (!Entity::IsLife(entity)) return nullptr;
    std::shared_ptr<SkillData> skill = entity->getData()->GetSkill(eSKILL_TYPE::active, 0);
    return skill && skill->isEnable && skill->isUseEnable() ? skill : nullptr;
}

// Skips null entries, so `fits` can use its argument unchecked. The order of the list decides
// between several matches, and no match gives null.
template <class Fits>
Entity* FirstOf(const EntityList& entities, Fits fits) {
    for (Entity* entity : entities)
        if (entity && fits(*entity)) return entity;
    return nullptr;
}
}  // namespace

PlayTurnPosGroup::PlayTurnPosGroup() : m_tamerAttack(std::make_unique<TamerAttack>()) {}
PlayTurnPosGroup::~PlayTurnPosGroup() = default;

void PlayTurnPosGroup::Widgets(Binder& bind) {
    bind("pos", posList).Maybe("center", center);
    bind("width", width)("height", height)("num", num)("centerPos", centerPos)("team", team);
}

void PlayTurnPosGroup::OnCreate() {
    InitPosition();
}

void PlayTurnPosGroup::InitPosition() {
    const bool isUser = team == eTEAM::user;
    // Points from the front line to the back: left for the user, right for the other side.
    const float backwards = isUser ? -1 : 1;
    for (int32_t i = 0; i < std::ssize(posList); ++i) {
        PlayTurnPos& pos = *posList[i];
        pos.posIdx = i + 1;
        // The sides interleave without sharing a number: index 0 gives 1 for the user and 2 for
        // the other side, index 4 gives 9 and 10. The user's place therefore wins a tie against
        // its counterpart.
        pos.atkSpd = 2 * i + (isUser ? 1 : 2);
        pos.line = i / PlayTurnPos::kRows + 1;
        pos.row = i % PlayTurnPos::kRows;
        // The layout divides by num and the numbering above by kRows, so the two agree as long as
        // num is 3. With the default sizes, index 5 of the user lands at (-2, 2, -2): second line,
        // bottom row, with z falling by 1 for each row down.
        const float column = static_cast<float>(i / num), place = static_cast<float>(i % num);
        pos.Object()->SetLocalPosition({backwards * width * column, height * (num - place), -place});
    }
    // With three places in a line, posList[1] is the middle of the front line. Subtracting the
    // backwards direction puts the marker on the side that faces the opponent.
    if (center && posList.size() > 1)
        center->SetPosition(posList[1]->Object()->Position() - Vec3(backwards * centerPos, 0, 0));
}

void PlayTurnPosGroup::SetX(float x) {
    const Vec3 pos = Object()->Position();
    Object()->SetPosition({x, pos.y, pos.z});
    for (int32_t i = 0; i < std::ssize(posList); ++i) {
        Entity* entity = LivingAt(i);
        if (!entity) continue;
        const Vec3 place = posList[i]->Object()->Position();
        // The walk is stopped first, so that it doesn't go on towards a point of the old
        // formation.
        entity->getMove()->Stop();
        entity->getData()->SetSpawnPos(place);
        // Only x and y come from the place. The creature keeps its own z, because IsAnyBusy reads
        // a z of attackZ as a sign that it is busy.
        entity->SetPos({place.Xy(), entity->getPos().z});
    }
}

bool PlayTurnPosGroup::IsAnyBusy() {
    return std::ranges::any_of(getEntityList(), [](Entity* entity) {
        return Entity::IsLife(entity) && (entity->getPos().z == LayerDefine::attackZ ||
                                          entity->getFsm()->nextState != eENTITY_STATE::none);
    });
}

// Building the team

template <class T, class... Args>
TurnEntity& PlayTurnPosGroup::TeamOf(Args... args) {
    // If a team exists, T and the arguments are ignored, and the Create that follows runs on the
    // object made by the first call.
    if (!m_turnEntity) m_turnEntity = std::make_unique<T>(posList, args...);
    return *m_turnEntity;
}

void PlayTurnPosGroup::FinishTeam() {
    // Needs the team object, so callers go through TeamOf first. As in FinishCreature, the buffs
    // are renewed before the data is reset.
    m_turnEntity->CalcTeamBuff();
    m_turnEntity->ResetEntityBuff();
    m_turnEntity->ResetEntityData();
}

void PlayTurnPosGroup::CreatePlayer_UserTeam() {
    TeamOf<TurnEntity_User>().Create();
    FinishTeam();
    CreateTamerSkill();
}

void PlayTurnPosGroup::CreatePlayer_tuto() {
    TeamOf<TurnEntity_Tuto>().Create();
    FinishTeam();
}

void PlayTurnPosGroup::CreateEnemy(int32_t wave) {
    TeamOf<TurnEntity_Monster>().Create(wave);
    FinishTeam();
}

void PlayTurnPosGroup::CreateTower(int32_t wave) {
    TeamOf<TurnEntity_Tower>().Create(wave);
    FinishTeam();
}

void PlayTurnPosGroup::CreatePvp() {
    TeamOf<TurnEntity_Pvp>(Manager::Instance()->getPvpCharInfo()).Create();
    FinishTeam();
}

void PlayTurnPosGroup::CreateCragmere() {
    TeamOf<TurnEntity_Cragmere>().Create();
    FinishTeam();
}

void PlayTurnPosGroup::CreateTamerSkill() {
    std::shared_ptr<TamerSaveData> tamer = SaveData_Tamer::Instance()->GetSelectTamerData();
    if (!tamer) return;
    // The list is rebuilt from the creatures that stand in the team now, so this has to run after
    // the team's Create.
    m_noChangeList.clear();
    for (Entity* entity : getEntityList())
        if (entity) m_noChangeList.push_back(entity->getData()->getEntityRecord());

    const SkillRecord* skill = tamer->GetSkillRecord();
    m_tamerSkillData = skill ? std::make_shared<SkillData>(0, skill->index, 1, 0) : nullptr;
    if (m_tamerSkillData) m_tamerSkillData->isEnable = m_tamerSkillData->isUseEnable_Count();
}

// The team

EntityList& PlayTurnPosGroup::getEntityList() {
    // The result is a reference, so the empty list has to be a member and not a temporary.
    return m_turnEntity ? m_turnEntity->getEntityList() : m_noTeam;
}

Entity* PlayTurnPosGroup::GetEntity(int32_t tableIdx) {
    return FirstOf(getEntityList(),
                   [&](Entity& entity) { return entity.getData()->getEntityRecord()->index == tableIdx; });
}

Entity* PlayTurnPosGroup::GetEntity_posIdx(int32_t posIdx) {
    return FirstOf(getEntityList(), [&](Entity& entity) { return entity.getData()->posSlotIdx == posIdx; });
}

Entity* PlayTurnPosGroup::GetAtkTargetEntity(int32_t row) {
    return m_turnEntity ? m_turnEntity->GetAtkTargetEntity(row) : nullptr;
}

EntityList PlayTurnPosGroup::GetFindEntity(Entity* entity, eSKILL_FIND_TARGET find) {
    return m_turnEntity ? m_turnEntity->GetFindEntity(entity, find) : EntityList{};
}

EntityList PlayTurnPosGroup::GetFindEntity(eSKILL_FIND_TARGET find) {
    return m_turnEntity ? m_turnEntity->GetFindEntity(find) : EntityList{};
}

Entity* PlayTurnPosGroup::GetTargetFriend() {
    return m_turnEntity ? m_turnEntity->GetTargetFriend() : nullptr;
}

bool PlayTurnPosGroup::IsAllDeath() {
    // A side without a team counts as wiped out.
    return !m_turnEntity || m_turnEntity->IsAllDeath();
}

void PlayTurnPosGroup::CheckDeath() {
    if (m_turnEntity) m_turnEntity->CheckDeath();
}

void PlayTurnPosGroup::RemoveEntity(Entity* entity) {
    if (m_turnEntity) m_turnEntity->RemoveEntity(entity);
}

void PlayTurnPosGroup::RemoveEntity(const EntityList& entities) {
    for (Entity* entity : EntityList(entities))
        RemoveEntity(entity);  // the loop walks a copy, since this may change `entities`
}

void PlayTurnPosGroup::SetShowHpBar(bool show) {
    if (m_turnEntity) m_turnEntity->SetShowHpBar(show);
}

void PlayTurnPosGroup::SetEntityPosZ() {
    if (m_turnEntity) m_turnEntity->SetEntityPosZ();
}

Entity* PlayTurnPosGroup::GetEnableActiveSkillEntity() {
    return FirstOf(getEntityList(), [&](Entity& entity) {
        std::shared_ptr<SkillData> skill = ReadyActiveSkill(&entity);
        // The cost is compared for each creature in turn: at 50 MP, a first one that needs 80 is
        // passed over for a later one that needs 40.
        return skill && m_mp >= skill->getSkillRecord()->needMp;
    });
}

bool PlayTurnPosGroup::IsActiveSkill(Entity* entity) {
    // Membership is tested by address first, so null or a creature of the other side gives false
    // before its skill is looked up.
    return FirstOf(getEntityList(), [&](Entity& member) { return &member == entity; }) &&
           ReadyActiveSkill(entity);
}

float PlayTurnPosGroup::getTotalHP() const {
    float total = 0;
    // Only the living on their places count, so this maximum shrinks with each death: two living
    // creatures with 100 each and a dead one give 200.
    for (int32_t pos = 0; pos < std::ssize(posList); ++pos)
        if (Entity* entity = LivingAt(pos)) total += entity->getData()->GetMaxHp();
    Log::Info(Format("{0}: MaxHP :{1}", EnumName(team), total));
    return total;
}

float PlayTurnPosGroup::getCurHP() const {
    float total = 0;
    for (int32_t pos = 0; pos < std::ssize(posList); ++pos)
        if (Entity* entity = LivingAt(pos)) total += entity->getData()->getHp();
    Log::Info(Format("{0}: curHP :{1}", EnumName(team), total));
    return total;
}

Entity* PlayTurnPosGroup::LivingAt(int32_t pos) const {
    // There is no range check here: callers pass indexes that they have already bounded by the
    // size of posList.
    Entity* entity = posList[pos]->entity;
    return Entity::IsLife(entity) ? entity : nullptr;
}

// Changes during the battle

PlayTurnPos* PlayTurnPosGroup::PlaceToFill(int32_t pos) const {
    // Without a team, a valid index gives null and no log entry. A place that isn't null therefore
    // also tells the callers that they can use m_turnEntity.
    if (pos >= 0 && pos < std::ssize(posList)) return m_turnEntity ? posList[pos].Get() : nullptr;
    Log::Error(Format(" CreateEvo()[ posList.Length <= _pos] : {0} : {1}", std::ssize(posList), pos));
    return nullptr;
}

Entity* PlayTurnPosGroup::FinishCreature(Entity* entity) {
    if (!entity) {
        Log::Error(" CreateEvo()[ null == Entity] : ");
        return nullptr;
    }
    // Callers that set the health do so after this step, so they read the maximum once the buffs
    // are renewed, and the reset can't overwrite their value.
    m_turnEntity->ResetEntityBuff(entity);
    entity->getData()->ResetData();
    return entity;
}

Entity* PlayTurnPosGroup::CreateEvo(int32_t pos, const EntityData& orgEntityData,
                                    std::shared_ptr<EntityData> entityData, bool isVellor, float hpRatio) {
    PlayTurnPos* place = PlaceToFill(pos);
    if (!place) return nullptr;
    // The old form's state has to be in the data before the team creates the creature from it. A
    // fusion skips this and the health step below.
    if (!isVellor) entityData->SetData(&orgEntityData);
    Entity* entity = FinishCreature(m_turnEntity->CreateEvo(*place, entityData));
    if (!entity || isVellor) return entity;

    const float maxHp = entityData->GetMaxHp();
    const bool isHigher =
        orgEntityData.getEntityRecord()->evolutionGrade < entityData->getEntityRecord()->evolutionGrade;
    // A form at 50 of 200 keeps a quarter: with a new maximum of 400 that is 100, and an hpRatio
    // of 0.25 adds 100 more for a higher grade. An equal or lower grade adds nothing. The old
    // maximum is a divisor and must not be zero.
    entityData->SetHp(orgEntityData.getHp() / orgEntityData.GetMaxHp() * maxHp +
                      (isHigher ? maxHp * hpRatio : 0));
    return entity;
}

Entity* PlayTurnPosGroup::CreateEntity_User(int32_t pos, const std::shared_ptr<EntitySaveData>& saveData,
                                            float hpRatio, bool isSpawnPos) {
    return CreateEntity_User(pos, saveData ? saveData->getRecord() : nullptr, saveData, hpRatio, isSpawnPos);
}

Entity* PlayTurnPosGroup::CreateEntity_User(int32_t pos, const EntityRecord* record,
                                            const std::shared_ptr<EntitySaveData>& saveData, float hpRatio,
                                            bool isSpawnPos) {
    PlayTurnPos* place = PlaceToFill(pos);
    Entity* entity = place ? FinishCreature(m_turnEntity->CreatePlayer(*place, record, saveData)) : nullptr;
    if (!entity) return nullptr;
    EntityData& data = *entity->getData();
    data.SetHp(data.GetMaxHp() * hpRatio);
    // Without the flag, the creature stays where CreatePlayer left it.
    if (isSpawnPos) entity->SetPos(data.getSpawnPos());
    return entity;
}

void PlayTurnPosGroup::ChangePosition(const std::vector<int32_t>& destinations) {
    if (destinations.size() != posList.size()) return Log::Error("Wrong changePosList");
    std::vector<Entity*> occupants;  // the dying stay where they fell: being placed would wake them
    // Everyone is noted down before anyone is placed, because SetEntity overwrites places still to
    // be read: swapping 0 and 1 in one pass would lose the creature on 1.
    for (int32_t pos = 0; pos < std::ssize(posList); ++pos) occupants.push_back(LivingAt(pos));

    for (int32_t i = 0; i < std::ssize(occupants); ++i) {
        const int32_t to = destinations[i];
        if (to < 0 || to >= std::ssize(posList)) {
            Log::Error(Format("wrong data: idx:{0}value:{1}", i, to));
            continue;
        }
        // A null occupant empties its destination. Each destination should occur once, since a
        // later write to the same place replaces the earlier one.
        posList[to]->SetEntity(occupants[i], true);
        if (occupants[i]) m_turnEntity->ResetEntityBuff(occupants[i]);
    }
}

void PlayTurnPosGroup::ChangePosition(int32_t first, int32_t second, bool isResetBuff) {
    if (std::min(first, second) < 0 || std::max(first, second) >= std::ssize(posList))
        return Log::Error("Wrong changePosList");
    // Both are read before either place is written. Null is a valid half of a swap, so a creature
    // can also move to an empty place.
    Entity* const swapped[] = {LivingAt(first), LivingAt(second)};
    posList[first]->SetEntity(swapped[1], true);
    posList[second]->SetEntity(swapped[0], true);
    // Buffs wait until both places are filled, so that they are renewed for the finished
    // formation.
    for (Entity* entity : swapped)
        if (entity && isResetBuff) m_turnEntity->ResetEntityBuff(entity);
}

void PlayTurnPosGroup::ResetEntityBuff() {
    // The team is used only for a place with a living creature, so an empty formation gets through
    // before there is a team.
    for (int32_t pos = 0; pos < std::ssize(posList); ++pos)
        if (Entity* entity = LivingAt(pos)) m_turnEntity->ResetEntityBuff(entity);
}

void PlayTurnPosGroup::SetBattleEvoEntity(Entity* entity) {
    // Null withdraws the pick. The effect has to be stopped while m_battleEvoEntity still names
    // the creature.
    if (!entity && m_battleEvoEntity)
        m_battleEvoEntity->getModel()->StopFx(EntityModel::eFX_TYPE::battle_evo_ready);
    m_battleEvoEntity = entity;
}
