/*
 * Runs a battle by turns from the setup of its stage to the result. Init takes the stage from the
 * manager and sets the wave counters; UpdateLogic then asks for the ready state once and keeps
 * both groups updated. Whatever concerns a creature is passed to the group of its team, and when a
 * side is wiped out the play state moves on to the next wave or the result. Evolutions and changes
 * build the newcomer before Replace removes the old creature, so a failure leaves the old one in
 * place.
 */
#include "battle/turn/Turn2D_SceneLogic.h"

#include "battle/creature/EntityData.h"
#include "battle/creature/EntityMgr.h"
#include "battle/skill/SkillData.h"
#include "battle/skill/WeaponMgr.h"
#include "battle/turn/PlayTurnPosGroup.h"
#include "battle/turn/flow/AttackSpeedLogic.h"
#include "battle/turn/flow/AttackTargetLogic.h"
#include "battle/turn/flow/BattleState_Turn.h"
#include "battle/turn/flow/SkillSelectLogic.h"
#include "battle/turn/flow/Turn2D_PlayState.h"
#include "battle/turn/tamer/BattleState_TamerSkill.h"
#include "battle/turn/tamer/TamerSkill.h"
#include "core/Manager.h"
#include "core/sound/SoundMgr.h"
#include "engine/data/Format.h"
#include "engine/gfx/Sprite.h"
#include "engine/res/Template.h"
#include "engine/ui/Image.h"
#include "screens/battle/UITurnPlayScene.h"
#include "screens/battle/hud/UIQuickSlotGroup.h"
#include "state/creature/EntitySaveData.h"
#include "state/social/SaveData_Cragmere.h"
#include "state/social/SaveData_Pvp.h"
#include "state/stage/SaveData_Stage.h"
#include "tables/TableMgr.h"
#include "tables/creature/EntityTable.h"
#include "tables/creature/SkillTable.h"
#include "tables/stage/StageTable.h"

namespace {
const Registered<Turn2D_SceneLogic> registered;

constexpr float kEvolutionHeal = 0.5f;  // of the maximum health

// Looks among the forms of the same group for the one whose grade lies addGrade away. From grade
// 2, an addGrade of 1 finds grade 3 and -1 finds grade 1. The first match wins; null means that
// the group or the grade is missing, which is logged.
const EntityRecord* FindForm(const EntityRecord& record, int32_t addGrade) {
    const EntityGroupData* species = TableMgr::Instance()->entityTable->GetEntityGroup(record.zibbetidx);
    if (!species) {
        Log::Error(Format("error EvoChange [null == EntityGroupData] : {0}", record.zibbetidx));
        return nullptr;
    }
    for (const EntityRecord* form : species->entityList)
        if (form->evolutionGrade == record.evolutionGrade + addGrade) return form;
    Log::Error("error EvoChange [null == EntityRecord]");
    return nullptr;
}

/// Returns null for a creature that the player doesn't own, such as the result of a fusion.
std::shared_ptr<EntitySaveData> SaveDataOf(Entity& entity) {
    auto* owned = dynamic_cast<EntityData_User*>(entity.getData());
    return owned ? owned->getSaveData() : nullptr;
}

void RedrawSkillBar() {
    if (UITurnPlayScene* hud = UITurnPlayScene::Instance()) hud->quickSlotGroup->ResetData();
}
}  // namespace

// The helpers receive this logic while it is still being built: members declared after them, such
// as m_wave, have no value yet. Their constructors may keep the reference but must not read
// through it.
Turn2D_SceneLogic::Turn2D_SceneLogic()
    : battleFsm(std::make_unique<Turn2D_BattleFsm>()),
      atkSpd(std::make_unique<AttackSpeedLogic>(*this)),
      skillSelect(std::make_unique<SkillSelectLogic>(*this)),
      attackTarget(std::make_unique<AttackTargetLogic>(*this)),
      tamerSkillList(std::make_unique<TamerSkillList>()) {}

// Defined here because the header only declares the helper types, and a unique_ptr needs the
// complete type to delete its object.
Turn2D_SceneLogic::~Turn2D_SceneLogic() = default;

Turn2D_SceneLogic* Turn2D_SceneLogic::instance() {
    return Manager::Ask(&Manager::GetLogic<Turn2D_SceneLogic>);
}

void Turn2D_SceneLogic::Widgets(Binder& bind) {
    bind("player", playerGroup)("enemy", enemyGroup)("map", map)("stageIdx", stageIdx);
}

void Turn2D_SceneLogic::OnCreate() {
    SceneLogic::OnCreate();
    m_fsm->AddFsm(std::make_shared<Turn2D_PlayState_Play>(*this));
    m_fsm->AddFsm(std::make_shared<Turn2D_PlayState_Ready>(*this));
    m_fsm->AddFsm(std::make_shared<Turn2D_PlayState_Result>(*this));
    m_fsm->AddFsm(std::make_shared<Turn2D_PlayState_Wave>(*this));
    battleFsm->AddStates<BattleState_TurnAttackReady, BattleState_TurnAttack, BattleState_TurnAttackEnd,
                         BattleState_TurnEnd, BattleState_TurnEvo, BattleState_TurnStart,
                         BattleState_TurnDeBuff, BattleState_TamerSkillReady, BattleState_TamerSkillSelect,
                         BattleState_TamerSkillUse, BattleState_TamerSkillEnd>(*this);
    tamerSkillList->AddAll(*this);
}

void Turn2D_SceneLogic::Init() {
    Manager& manager = *Manager::Instance();
    m_isInit = false;
    if (!manager.getStageRecord()) manager.SetStageRecord(stageIdx);
    const StageRecord* stage = manager.getStageRecord();
    // Leaving here does not set m_creatures, and UpdateLogic does nothing while that is null.
    if (!stage) return;

    m_creatures = EntityMgr::Instance();
    m_select = nullptr;
    m_wave = 1;
    m_maxWave = static_cast<int32_t>(stage->waveIdxList.size());
    // A tower has one more wave for each entry of charInfoList: one listed wave and four entries
    // make five.
    if (stage->stageType == eSTAGE_TYPE::tower)
        m_maxWave += static_cast<int32_t>(SaveData_Pvp::Instance()->charInfoList.size());

    if (map) map->SetSprite(Resources::Load<Sprite>(stage->path));
    if (!stage->bgm.empty()) SoundMgr::Instance()->PlayBgm(stage->bgm);
    if (UITurnPlayScene* hud = UITurnPlayScene::Instance()) hud->Init();
}

void Turn2D_SceneLogic::UpdateLogic() {
    const Manager& manager = *Manager::Instance();
    if (manager.isPause() || !m_creatures) return;
    SceneLogic::UpdateLogic();
    // The base logic goes on during loading, but the ready state and the groups wait until it is
    // over.
    if (manager.isLoading()) return;
    // The exchange lets this happen on the first update after Init only; Init clears the flag
    // again.
    if (!std::exchange(m_isInit, true)) m_fsm->SetState(ePLAY_STATE::ready);
    playerGroup->UpdateLogic();
    enemyGroup->UpdateLogic();
}

// The sides

PlayTurnPosGroup* Turn2D_SceneLogic::GetGroup(eTEAM team) const {
    // Each team other than monster is answered with the player's group.
    return team == eTEAM::monster ? enemyGroup : playerGroup;
}

PlayTurnPosGroup* Turn2D_SceneLogic::GetGroup(const Entity* entity) const {
    return entity ? GetGroup(entity->getData()->getTeam()) : nullptr;
}

void Turn2D_SceneLogic::SetSelectGroup(eTEAM team) {
    m_selectTurnGroup = GetGroup(team);
}

bool Turn2D_SceneLogic::IsActing() const {
    if (m_fsm->curState == ePLAY_STATE::result) return false;  // which may leave an action unfinished
    // The comparison relies on the order of the enum: a state counts as part of an action only if
    // it is declared between turnStart and turnEnd. Mind this when adding or moving states.
    const eBATTLE_STATE_TURN state = battleFsm->curState;
    return (state > eBATTLE_STATE_TURN::turnStart && state < eBATTLE_STATE_TURN::turnEnd) ||
           WeaponMgr::Instance()->IsAnyFlying() || playerGroup->IsAnyBusy() || enemyGroup->IsAnyBusy();
}

void Turn2D_SceneLogic::SetDeathNpc(Entity* npc) {
    SceneLogic::SetDeathNpc(npc);
    if (PlayTurnPosGroup* group = GetGroup(npc)) group->CheckDeath();
}

void Turn2D_SceneLogic::AddBattleDmg(Entity* attacker, float damage) {
    // Damage without an attacker has no group and is not recorded.
    if (PlayTurnPosGroup* group = GetGroup(attacker))
        group->battleDmg.AddDmg(attacker->getData()->GetSlotIdx(), damage);
}

const BattleDmgInfo* Turn2D_SceneLogic::GetMvpInfo_Pvp() const {
    const BattleDmgInfo *own = playerGroup->battleDmg.GetMvpInfo(),
                        *other = enemyGroup->battleDmg.GetMvpInfo();
    // A side without a record counts as 0. With 500 against 700 the enemy's record is returned; if
    // neither side has one, the result is null.
    return (own ? own->damage : 0) >= (other ? other->damage : 0) ? own : other;
}

// The stage and its waves

eSTAGE_TYPE Turn2D_SceneLogic::getStageType() const {
    const StageRecord* stage = Manager::Instance()->getStageRecord();
    return stage ? stage->stageType : eSTAGE_TYPE::None;
}

bool Turn2D_SceneLogic::HasStageRule(eSTAT rule) {
    const StageRecord* stage = Manager::Instance()->getStageRecord();
    return stage && stage->IsBuffHaveStat(rule);
}

void Turn2D_SceneLogic::CreatePlayer() {
    getStageType() == eSTAGE_TYPE::tuto ? playerGroup->CreatePlayer_tuto()
                                        : playerGroup->CreatePlayer_UserTeam();
}

// The order of the tests matters. A cragmere stage without a detail map, or with an m_CSN of 0 or
// less, falls through to the stage's ordinary enemies. Only the tower and the ordinary enemies
// depend on the wave.
void Turn2D_SceneLogic::CreateEnemy() {
    const eSTAGE_TYPE type = getStageType();
    const std::shared_ptr<CragmereMapDetail>& island = SaveData_Cragmere::Instance()->detailMap;
    if (type == eSTAGE_TYPE::tower)
        enemyGroup->CreateTower(m_wave);
    else if (SaveData_Stage::IsPvpType(type))
        enemyGroup->CreatePvp();
    else if (type == eSTAGE_TYPE::cragmere && island && island->m_CSN > 0)
        enemyGroup->CreateCragmere();
    else
        enemyGroup->CreateEnemy(m_wave);
}

bool Turn2D_SceneLogic::EndWaveIfDecided() {
    // The player's side is tested first, so the battle is lost if both sides are wiped out
    // together. The wave is raised before it is compared: with three waves, clearing the third
    // makes it 4, which is above 3 and wins. Each call after a cleared wave raises it again, so
    // ask only once for each.
    if (playerGroup->IsAllDeath())
        EndBattle(false);
    else if (!enemyGroup->IsAllDeath())
        return false;
    else if (++m_wave > m_maxWave)
        EndBattle(true);
    else
        m_fsm->SetState(ePLAY_STATE::wave);
    return true;
}

void Turn2D_SceneLogic::EndBattle(bool isWon) {
    isClear = isWon;
    m_fsm->SetState(ePLAY_STATE::result);
}

// Both numbers are shifted to start from 0: wave 2 of 5 is passed on as 1 and 4.
void Turn2D_SceneLogic::ShowWave() const {
    if (UITurnPlayScene* hud = UITurnPlayScene::Instance())
        hud->ResetWaveUI(static_cast<float>(m_wave - 1), static_cast<float>(m_maxWave - 1));
}

// Evolutions and changes

bool Turn2D_SceneLogic::EvoChange(Entity* entity, int32_t addGrade, bool lockEvo) {
    if (!entity) return false;
    const EntityData& old = *entity->getData();
    // A creature at the highest grade that did not get there by an evolution in battle is healed
    // instead, which counts as success. One with isEvo set goes on to the search for a higher
    // form.
    if (addGrade >= 1 && old.getEntityRecord()->evolutionGrade >= EntitySaveData::GetMaxEvolution &&
        !old.isEvo) {
        Refresh(*entity);
        return true;
    }
    const EntityRecord* form = FindForm(*old.getEntityRecord(), addGrade);
    if (!form) return false;
    std::shared_ptr<EntitySaveData> saveData = SaveDataOf(*entity);
    if (!saveData) {
        Log::Error("EntityData_User == null");
        return false;
    }
    // The new data shares the creature's save data and differs in its form. Only a step upwards
    // marks it as evolved or locked, so falling back clears both marks.
    auto data = std::make_shared<EntityData_User>(saveData, form);
    data->isEvo = addGrade > 0;
    data->isLockEvo = addGrade > 0 && lockEvo;
    // posSlotIdx counts from 1 and the group from 0, so slot 3 is passed as 2. `old` belongs to
    // the creature being replaced and must not be read after Replace.
    return Replace(*entity,
                   GetGroup(entity)->CreateEvo(old.posSlotIdx - 1, old, data, false, kEvolutionHeal));
}

void Turn2D_SceneLogic::Refresh(Entity& entity) {
    EntityData& data = *entity.getData();
    // With a maximum health of 400 this adds 200. The first active skill, if there is one, is also
    // ready again at once.
    data.AddHp(data.GetMaxHp() * kEvolutionHeal);
    if (std::shared_ptr<SkillData> skill = data.GetSkill(eSKILL_TYPE::active, 0)) skill->cooltime = 0;
    RedrawSkillBar();
}

void Turn2D_SceneLogic::EvoChange_SetGrade(Entity* entity, int32_t setGrade, bool lockEvo) {
    if (!Entity::IsLife(entity)) return;
    if (setGrade > EntitySaveData::GetMaxEvolution)
        return Log::Error(Format("Wrong evolGrade = {0}", setGrade));
    const int32_t grade = entity->getData()->getEntityRecord()->evolutionGrade;
    // Grades are only raised here: from 1 to a setGrade of 3 the step is 2, while an equal or
    // lower setGrade changes nothing.
    if (grade < setGrade) EvoChange(entity, setGrade - grade, lockEvo);
}

Entity* Turn2D_SceneLogic::EntityChange(Entity* entity, const std::shared_ptr<EntitySaveData>& saveData,
                                        int32_t hpPercent) {
    if (!entity || !saveData) return nullptr;
    if (!saveData->getRecord()) {
        Log::Error("error EntityChange [null == EntityRecord]");
        return nullptr;
    }
    const int32_t pos = entity->getData()->posSlotIdx - 1;
    return Replace(*entity, GetGroup(entity)->CreateEntity_User(pos, saveData, hpPercent / 100.0f, true));
}

Entity* Turn2D_SceneLogic::EntityChange(Entity* entity, const EntityRecord* record, int32_t hpPercent) {
    if (!entity || !record) return nullptr;
    std::shared_ptr<EntitySaveData> saveData = SaveDataOf(*entity);
    if (!saveData) {
        Log::Error("error EntityChange [null == _orgData]");
        return nullptr;
    }
    const EntityData& old = *entity->getData();
    // A negative percentage keeps the share of health, not the amount: 300 of 400 gives 0.75.
    // Otherwise 50 gives 0.5.
    const float health = hpPercent < 0 ? old.getHp() / old.GetMaxHp() : hpPercent / 100.0f;
    return Replace(*entity,
                   GetGroup(entity)->CreateEntity_User(old.posSlotIdx - 1, record, saveData, health, true));
}

// Expects the newcomer to be in its group already. The group is found through the old creature's
// data, so the removal comes before Close. The skill bar is rebuilt last, when the old creature
// has left the group.
Entity* Turn2D_SceneLogic::Replace(Entity& old, Entity* newcomer) {
    if (!newcomer) return nullptr;
    GetGroup(&old)->RemoveEntity(&old);
    old.Close();
    RedrawSkillBar();
    return newcomer;
}
