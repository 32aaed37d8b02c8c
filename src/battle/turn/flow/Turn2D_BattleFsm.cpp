/*
 * Holds the choice of what follows an action and the steps that its states share. The steps work
 * on the lists of both sides: they count turns, let buffs act, mark the dead and set depths and
 * bars. Creature data is changed first and the screen redrawn from it afterwards; without a screen
 * the redraws do nothing.
 */
#include "battle/turn/flow/Turn2D_BattleFsm.h"

#include "battle/creature/EntityData.h"
#include "battle/creature/EntityFsm.h"
#include "battle/creature/EntityMgr.h"
#include "battle/skill/SkillData.h"
#include "battle/skill/UsePotency.h"
#include "battle/turn/PlayTurnPosGroup.h"
#include "battle/turn/Turn2D_SceneLogic.h"
#include "battle/turn/flow/EvolutionCommands.h"
#include "battle/turn/flow/SkillSelectLogic.h"
#include "screens/battle/UITurnPlayScene.h"
#include "screens/battle/fusion/UIEvolve.h"
#include "screens/battle/hud/UIQuickSlotGroup.h"
#include "tables/base/Etc.h"
#include "tables/creature/SkillTable.h"

// Asked before each action, so a tamer skill goes ahead of the next creature. The skill is only
// tested here, not handed on.
void Turn2D_BattleFsm::StartNextAction(const Turn2D_SceneLogic& logic) {
    SetState(logic.skillSelect->GetEnableTamerSkill(logic.GetUseSkillTeam())
                 ? eBATTLE_STATE_TURN::tamerSkillReady
                 : eBATTLE_STATE_TURN::turnStart);
}

// Drives both command lists, so a state that overrides Update must call this or its commands stand
// still.
void Turn2D_BattleState::Update() {
    m_flowCommand.Update();
    m_queueCommand.Update();
}

EntityList Turn2D_BattleState::Everybody() const {
    EntityList all = m_logic.playerGroup->GetFindEntity(eSKILL_FIND_TARGET::all);
    // The enemies are appended to a list of our own, so the groups are not changed, and the
    // player's side is handled first.
    for (Entity* enemy : m_logic.enemyGroup->GetFindEntity(eSKILL_FIND_TARGET::all)) all.push_back(enemy);
    return all;
}

void Turn2D_BattleState::CheckTurnEntity(const EntityList& entities) {
    for (Entity* entity : entities) {
        EntityData& data = *entity->getData();
        ++data.turn;
        // A locked evolution doesn't age, so its count can't bring it to the limit.
        if (data.isEvo && !data.isLockEvo) ++data.evoTurn;
        // One finished turn takes off 1 and stops at 0: a cool-down of 3 is over after three
        // turns.
        if (std::shared_ptr<SkillData> skill = data.GetSkill(eSKILL_TYPE::active, 0))
            skill->cooltime = std::max(0.0f, skill->cooltime - 1);
    }
    RedrawCoolTimes();
}

// Only queues the commands, so the creatures change later, when the queue runs. The count must
// already include the turn that has just ended.
void Turn2D_BattleState::CheckEvoDegEntity(const EntityList& entities, QueueCommand& queue) {
    const int32_t turns = EtcInt(kEtcBattleEvolutionTurns);
    for (Entity* entity : entities)
        if (entity->getData()->isEvo && entity->getData()->evoTurn >= turns)
            queue.Add(std::make_shared<Command_BattleEvoDeg>(entity));
}

bool Turn2D_BattleState::CheckDeathEntity(const EntityList& entities) {
    bool hasDied = false;
    for (Entity* entity : entities) {
        if (entity->getData()->getHp() > 0) continue;
        // Starts the death but doesn't take the creature out of its team, so callers that need it
        // gone must wait.
        entity->getFsm()->SetState(eENTITY_STATE::death);
        hasDied = true;
    }
    return hasDied;
}

bool Turn2D_BattleState::ApplyBuff(const EntityList& entities) {
    bool hasChanged = false;
    // The |= calls UseBuff for every creature; a short-circuiting || would skip the rest after the
    // first change.
    for (Entity* entity : entities) hasChanged |= EntityMgr::Instance()->use.UseBuff(entity);
    return hasChanged;
}

void Turn2D_BattleState::SetShowHpBar(bool show) const {
    m_logic.playerGroup->SetShowHpBar(show);
    m_logic.enemyGroup->SetShowHpBar(show);
}

void Turn2D_BattleState::SetIdleDepth() const {
    m_logic.playerGroup->SetEntityPosZ();
    m_logic.enemyGroup->SetEntityPosZ();
}

void Turn2D_BattleState::SettleField() const {
    SetIdleDepth();  // first, or those who die now would lie in front of the living
    // The button is redrawn after the deaths, so that it can take them into account.
    CheckDeathEntity(Everybody());
    RedrawEvolveButton();
    if (UITurnPlayScene* hud = UITurnPlayScene::Instance())
        hud->SetPoint(m_logic.playerGroup->battleDmg.GetTotalDmg());
}

void Turn2D_BattleState::RedrawCoolTimes() {
    if (UITurnPlayScene* hud = UITurnPlayScene::Instance()) hud->quickSlotGroup->ResetCoolTime();
}

void Turn2D_BattleState::RedrawEvolveButton() {
    if (UITurnPlayScene* hud = UITurnPlayScene::Instance()) hud->evolve->ResetData();
}
