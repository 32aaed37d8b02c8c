/*
 * Runs one creature's action as a chain of states: the ready state picks creature, skill and
 * targets, the next two strike and book the result, and the rest handle timed buffs, evolutions
 * and the end of the turn. The choice is not handed over directly: the creature is kept as the
 * selection of m_logic, its skill and targets in its EntityAttack, and the later states read them
 * back from there. The team's MP before the strike travels in the state machine. If the ready
 * state finds creature, skill or target missing, it goes straight to turnDebuff, so the closing
 * states still run.
 */
#include "battle/turn/flow/BattleState_Turn.h"

#include "battle/creature/EntityAttack.h"
#include "battle/creature/EntityData.h"
#include "battle/creature/EntityFsm.h"
#include "battle/skill/SkillData.h"
#include "battle/turn/PlayTurnPosGroup.h"
#include "battle/turn/Turn2D_SceneLogic.h"
#include "battle/turn/flow/AttackSpeedLogic.h"
#include "battle/turn/flow/AttackTargetLogic.h"
#include "battle/turn/flow/BattleCommands.h"
#include "battle/turn/flow/EvolutionCommands.h"
#include "battle/turn/flow/SkillSelectLogic.h"
#include "core/Manager.h"
#include "core/commands/BasicCommands.h"
#include "core/rules/LayerDefine.h"
#include "screens/battle/UITurnPlayScene.h"
#include "screens/battle/hud/UITurnAtkSpdGroup.h"
#include "tables/creature/SkillTable.h"
#include "ui/cutscene/UICutSceneDlg.h"

namespace {
constexpr float kStrikeDistance = 3;

bool IsActive(const std::shared_ptr<SkillData>& skill) {
    return skill && skill->getSkillRecord()->skillType == eSKILL_TYPE::active;
}

/// Returns where an attacker stands to strike: in the target's row, on the side that it comes from.
Vec3 StrikePoint(Entity& attacker, Entity& target) {
    // Both places are spawn places, so a creature that is out of its place doesn't shift the
    // point. With the attacker at (-5, 0) and the target at (5, 0), at equal depth, way.x is -1
    // and the point lies at x = 5 - 3 = 2. Across rows the offset is shorter, because way then has
    // a y part too.
    const Vec3 place = target.getData()->getSpawnPos();
    const Vec3 way = (attacker.getData()->getSpawnPos() - place).Normalized();
    return {place.x + kStrikeDistance * way.x, place.y, LayerDefine::attackZ};
}

void TellTutorial(eTUTO_BATTLE_STATE event) {
    Manager::Instance()->Event_Tuto(event);
}
}  // namespace

// Start

void BattleState_TurnStart::Enter(const Msg&) {
    m_logic.atkSpd->ResetReady();
    if (UITurnPlayScene* hud = UITurnPlayScene::Instance()) hud->atkSpdGroup->Open();
}

void BattleState_TurnStart::Update() {
    Turn2D_BattleState::Update();
    m_fsm.SetState(eBATTLE_STATE_TURN::turnAttackReady);
}

// Attack ready

void BattleState_TurnAttackReady::Enter(const Msg&) {
    // Each step builds on the one before: the target search takes the skill, and the position
    // depends on skill and target. A step that finds nothing stores null, and Update then abandons
    // the action.
    SetEntity();
    if (!Entity::IsLife(m_entity)) return Log::Info("null == ReadyEntity");
    SetSkill(*m_entity);
    SetTarget(*m_entity);
    SetPosition(*m_entity);
    SetTutorial();
}

void BattleState_TurnAttackReady::SetEntity() {
    m_entity = m_logic.atkSpd->GetReadyEntity();
    m_logic.SetSelect(m_entity);
}

void BattleState_TurnAttackReady::SetSkill(Entity& entity) {
    entity.getAttack()->SetSkill(m_logic.skillSelect->GetEnableSkill(&entity));
    if (!entity.getAttack()->getSkill()) Log::Error("null == EnableSkillData : " + entity.Object()->Name());
}

void BattleState_TurnAttackReady::SetTarget(Entity& entity) {
    EntityAttack& attack = *entity.getAttack();
    Entity* first = m_logic.attackTarget->GetFirstTargetEntity(&entity, attack.getSkill().get());
    attack.SetTarget(first);
    if (!first) return;
    const eSKILL_FIND_TARGET find = attack.getSkill()->getSkillRecord()->skillFindTarget;
    for (Entity* other : m_logic.attackTarget->GetFindEntity(first, find)) attack.AddTarget(other);
}

void BattleState_TurnAttackReady::SetPosition(Entity& entity) {
    EntityAttack& attack = *entity.getAttack();
    SetShowHpBar(false);
    // Comes before the depths are raised, since it sets the depth of both whole sides and would
    // undo attackZ for the attacker and its targets.
    SetIdleDepth();
    entity.SetZ(LayerDefine::attackZ);
    for (Entity* target : attack.getTargetList()) target->SetZ(LayerDefine::attackZ);
    if (!Entity::IsLife(attack.getTarget())) return Log::Info("null ==_entity.getAttack.getTarget");

    // An active skill is cast from the centre of the group, any other from beside the first
    // target.
    const Vec3 point =
        IsActive(attack.getSkill()) ? CenterPoint(entity) : StrikePoint(entity, *attack.getTarget());
    entity.getFsm()->SetState(eENTITY_STATE::move, entity.getFsm()->GetMsgMove(point));
}

Vec3 BattleState_TurnAttackReady::CenterPoint(Entity& entity) const {
    const Vec3 center = m_logic.GetGroup(&entity)->center->Position();
    return entity.getData()->getTeam() == eTEAM::user ? center
                                                      : Vec3(center.x, center.y, LayerDefine::attackZ);
}

void BattleState_TurnAttackReady::SetTutorial() {
    TellTutorial(eTUTO_BATTLE_STATE::atkReady);
}

// Leaving the move state is the sign that the run-up is over. The checks are repeated at each
// update and go from creature to skill to target, as the later ones need a living creature.
void BattleState_TurnAttackReady::Update() {
    Turn2D_BattleState::Update();
    if (!Entity::IsLife(m_entity))
        Abandon("BattleState_TurnStart [m_entity == null]");
    else if (!m_entity->getAttack()->getSkill())
        Abandon("BattleState_TurnStart [m_entity.getAttack.getSkill == null]");
    else if (!m_entity->getAttack()->getTarget())
        Abandon("BattleState_TurnStart [null == m_entity.getAttack.getTarget]");
    else if (!m_entity->getFsm()->IsState(eENTITY_STATE::move))
        m_fsm.SetState(eBATTLE_STATE_TURN::turnAttack);
}

void BattleState_TurnAttackReady::Abandon(const std::string& reason) {
    Log::Info(reason);
    m_fsm.SetState(eBATTLE_STATE_TURN::turnDebuff);
    if (!Entity::IsLife(m_entity)) return;

    // The creature loses its go and its active skill rests. Otherwise it would be chosen again for ever.
    m_logic.atkSpd->AddAttackedEntity(m_entity);
    // The turn's end takes 1 off each cool-down, so at least 1 is needed to keep the skill out for
    // this turn: a coolTime of 0 becomes 1, while 3 stays 3.
    if (const std::shared_ptr<SkillData>& skill = m_entity->getAttack()->getSkill(); IsActive(skill)) {
        skill->cooltime = std::max(1.0f, skill->getSkillRecord()->coolTime);
        RedrawCoolTimes();
    }
    // Takes back what SetPosition did to the bars and depths, because the attack state, whose End
    // shows the bars, is skipped.
    SetShowHpBar(true);
    SetIdleDepth();
}

// Attack

void BattleState_Acting::Take(Entity* entity, const std::string& noEntity, const std::string& noSkill) {
    // Both members are replaced even if nothing is found, so nothing stays from the last action. A
    // noSkill text that ends with ": " gets the creature's name appended.
    m_entity = entity;
    m_skillData = entity ? entity->getAttack()->getSkill() : nullptr;
    if (!entity)
        Log::Error(noEntity);
    else if (!m_skillData)
        Log::Error(noSkill.ends_with(": ") ? noSkill + entity->Object()->Name() : noSkill);
}

void BattleState_TurnAttack::SetEntity() {
    Take(m_logic.getSelect(), "BattleState_TurnAttack::Enter() [null == Entity]",
         "BattleState_TurnAttack::Enter() [null == Skill] : ");
}

void BattleState_TurnAttack::Enter(const Msg&) {
    SetEntity();
    m_queueCommand.Clear();
    if (!m_entity) return;
    // Must be read before the skill is used: BookSkill compares it with the MP afterwards to see
    // whether the skill has cost anything.
    m_fsm.mpBeforeAttack = m_logic.GetGroup(m_entity)->getMp();
    // Without a cut-in there is nothing to queue, so the attack starts at once and Update waits
    // for the creature alone.
    if (!IsActive(m_skillData)) return Command_UseSkill(m_entity).Execute();
    if (m_entity->getData()->getTeam() == eTEAM::user)
        m_queueCommand.Add(std::make_shared<Command_ActionSkillDlg>(m_entity));
    m_queueCommand.Add(std::make_shared<Command_UseSkill>(m_entity));
}

void BattleState_TurnAttack::Update() {
    Turn2D_BattleState::Update();
    m_queueCommand.Update();
    if (!m_entity)
        m_fsm.SetState(eBATTLE_STATE_TURN::turnDebuff);
    else if (m_queueCommand.IsEmpty() && !m_entity->getFsm()->IsHit())
        m_fsm.SetState(eBATTLE_STATE_TURN::turnAttackEnd);
}

// Attack end

Entity* BattleState_TurnAttackEnd::Actor() const {
    // A state for another attacker can override this and keep the booking and the jump back.
    return m_logic.getSelect();
}

void BattleState_TurnAttackEnd::SetEntity() {
    Take(Actor(), "BattleState_TurnAttackEnd[null == m_logic.getSelect]",
         "BattleState_TurnAttackEnd[null == SkillData]");
}

void BattleState_TurnAttackEnd::Enter(const Msg&) {
    SetEntity();
    // Without a creature the state stays as it is, and Update leaves it.
    if (!m_entity) return;
    BookSkill();
    SendHome(m_entity, eENTITY_STATE::jump);
    SettleField();
    m_fsm.SetState(eBATTLE_STATE_TURN::turnDebuff);
}

void BattleState_TurnAttackEnd::BookSkill() {
    if (IsActive(m_skillData)) {  // it is not the creature's go
        // Where the stage has no_coolTime, a skill that has cost MP keeps its old cool-down. The
        // test below looks at the team's net MP: 50 before and 50 now turns a cool-down of 0 into
        // 1.
        if (!m_logic.HasStageRule(eSTAT::no_coolTime)) m_skillData->Use();
        // One that has cost nothing rests for this turn. Otherwise it would be chosen again for ever.
        if (m_logic.GetGroup(m_entity)->getMp() >= m_fsm.mpBeforeAttack)
            m_skillData->cooltime = std::max(1.0f, m_skillData->cooltime);
        return RedrawCoolTimes();
    }
    // A normal or auto skill uses up the creature's go. After an auto skill the counter restarts
    // at 0; the end of this turn makes it 1 and the next one 2, which is when SkillSelect_auto
    // offers the skill again.
    m_logic.atkSpd->AddAttackedEntity(m_entity);
    if (m_skillData && m_skillData->getSkillRecord()->skillType == eSKILL_TYPE::auto_)
        m_entity->getData()->turn = 0;
}

void BattleState_TurnAttackEnd::Update() {
    Turn2D_BattleState::Update();
    if (m_entity) return;
    Log::Error("BattleState_TurnAttackEnd [m_logic.getSelect == null]");
    m_fsm.SetState(eBATTLE_STATE_TURN::turnDebuff);
}

// Timed buffs

void BattleState_TurnDeBuff::Enter(const Msg&) {
    // Buffs act only when the turn is over, but deaths are checked after every action.
    if (m_logic.atkSpd->CheckTurnEnd()) ApplyBuff(Everybody());
    AwaitDeaths();
}

void BattleState_TurnDeBuff::AwaitDeaths() {
    AtNextUpdate([this] { CheckDeaths(); });
}

// One timer serves all steps, so only one step can be waiting at a time.
void BattleState_TurnDeBuff::AtNextUpdate(std::function<void()> step) {
    m_timeCheck.SetFinishedAction(std::move(step));
    m_timeCheck.Execute();
}

void BattleState_TurnDeBuff::CheckDeaths() {
    const bool hasDied = CheckDeathEntity(Everybody());
    RedrawEvolveButton();
    hasDied ? AtNextUpdate([this] { Next(); }) : Next();  // the dying need a frame to leave their teams
}

void BattleState_TurnDeBuff::Update() {
    Turn2D_BattleState::Update();
    m_timeCheck.Update();
}

void BattleState_TurnDeBuff::Next() {
    m_fsm.SetState(eBATTLE_STATE_TURN::turnEvo);
}

// Evolutions

BattleState_TurnEvo::BattleState_TurnEvo(Turn2D_SceneLogic& logic, Turn2D_BattleFsm& fsm)
    : Turn2D_BattleState(logic, fsm, eBATTLE_STATE_TURN::turnEvo) {
    // The list is built once and run again on each Enter, so its commands must reset themselves in
    // Execute. The callback stands last, so that the state changes after fusion and evolution.
    m_flowCommand.Add(std::make_shared<Command_Evo>());
    m_flowCommand.Add(std::make_shared<Command_BattleEvo>());
    m_flowCommand.Add(
        std::make_shared<Command_Callback>([this] { m_fsm.SetState(eBATTLE_STATE_TURN::turnEnd); }));
}

// End

void BattleState_TurnEnd::Enter(const Msg&) {
    m_queueCommand.Clear();
    if (m_logic.atkSpd->IsTurnEnd()) {
        Log::Info("Turn END");
        m_logic.atkSpd->ClearAttackedEntity();
        const EntityList living = Everybody();
        // Counts first, so that an evolution that reaches its limit now ends in this turn: with a
        // limit of 3, evoTurn goes from 2 to 3 and the creature is queued.
        CheckTurnEntity(living);
        CheckEvoDegEntity(living, m_queueCommand);
        TellTutorial(eTUTO_BATTLE_STATE::turnEnd);
    }
    // Stands behind the queued ends of evolutions, so the wave is decided, or the next action
    // started, after them.
    m_queueCommand.Add(std::make_shared<Command_TimeCheck>(0, [this] {
        if (!m_logic.EndWaveIfDecided()) m_fsm.StartNextAction(m_logic);
    }));
    TellTutorial(eTUTO_BATTLE_STATE::atkEnd);
}
