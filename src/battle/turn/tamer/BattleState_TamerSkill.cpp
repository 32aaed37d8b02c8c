/*
 * Takes one use of a tamer skill through four states: cut-in, choice of targets, effect and return
 * to the turn order. The states share their data through the tamer attack of the selected group:
 * the first resets it and stores the skill, the second adds targets, and the third runs the object
 * that matches the skill's kind. The first state must therefore run before the others, as it also
 * selects the group. If there is no skill, it goes straight to the last state, which still
 * restores the HUD.
 */
#include "battle/turn/tamer/BattleState_TamerSkill.h"

#include "battle/skill/SkillData.h"
#include "battle/skill/TamerAttack.h"
#include "battle/turn/PlayTurnPosGroup.h"
#include "battle/turn/Turn2D_SceneLogic.h"
#include "battle/turn/flow/AttackTargetLogic.h"
#include "battle/turn/flow/SkillSelectLogic.h"
#include "battle/turn/tamer/TamerCommands.h"
#include "battle/turn/tamer/TamerSkill.h"
#include "battle/turn/tamer/TargetSelectCon.h"
#include "engine/core/Time.h"
#include "screens/battle/UITurnPlayScene.h"
#include "screens/battle/hud/UITamerQuickSlot.h"
#include "state/creature/SaveData_Tamer.h"
#include "tables/creature/SkillTable.h"
#include "tables/creature/TamerTable.h"

namespace {
std::string TamerPicture() {
    return GetTamerIcon(SaveData_Tamer::Instance()->GetSelectRecord(), eICON_TYPE::pvp);
}

// A null rule means that the picker gets no further condition. For an evolution, the rule is built
// from the same first value that the skill's own usability check takes, so both agree on who can
// be chosen.
std::shared_ptr<TargetSelectCon> RuleOf(const SkillRecord& skill) {
    switch (skill.tamerSkillType) {
        case eTAMER_SKILL_TYPE::potencyApply:
            return std::make_shared<TargetSelectCon_EntityLive>();
        case eTAMER_SKILL_TYPE::changeEntity_Random:
            return std::make_shared<TargetSelectCon_OwnedEntity>();
        case eTAMER_SKILL_TYPE::evo:
            return std::make_shared<TargetSelectCon_EvolveEntity>(FirstValueOf(skill));
        default:
            return nullptr;
    }
}
}  // namespace

// Ready

void BattleState_TamerSkillReady::Enter(const Msg&) {
    const eTEAM team = m_logic.GetUseSkillTeam();
    // Has to come before the attack is fetched, because this state and the later ones reach it
    // through the selected group.
    m_logic.SetSelectGroup(team);
    TamerAttack& attack = m_logic.getSelectGroup()->getTamerAttack();
    attack = {};  // nothing of the last use is left
    attack.m_skill = m_logic.skillSelect->GetEnableTamerSkill(team);
    m_queueCommand.Clear();
    // Leaves the HUD as it is. The first update finds the missing skill and moves on to the end
    // state.
    if (!attack.m_skill) return Log::Info("null == EnableTamerSkillData : ");

    SetShowHpBar(false);
    if (UITurnPlayScene* hud = UITurnPlayScene::Instance()) hud->ShowUI(false);
    SetIdleDepth();
    m_queueCommand.Add(std::make_shared<Command_ActionSkillDlg_Tamer>(
        TamerPicture(), attack.m_skill->getSkillRecord()->getName()));
}

void BattleState_TamerSkillReady::Update() {
    PlayTurnPosGroup* side = m_logic.getSelectGroup();
    // Checked before the queue is updated. An empty queue would otherwise lead to the select
    // state, which dereferences the skill.
    if (!side || !side->getTamerAttack().m_skill) {
        Log::Info(side ? "BattleState_TurnStart [m_logic.getSelect.getAttack.getSkill == null]"
                       : "BattleState_TurnStart [m_logic.getSelect == null]");
        return m_fsm.SetState(eBATTLE_STATE_TURN::tamerSkillEnd);
    }
    Turn2D_BattleState::Update();
    if (m_queueCommand.IsEmpty()) m_fsm.SetState(eBATTLE_STATE_TURN::tamerSkillSelect);
}

// Select

void BattleState_TamerSkillSelect::Enter(const Msg&) {
    TamerAttack& attack = m_logic.getSelectGroup()->getTamerAttack();
    const SkillRecord& skill = *attack.m_skill->getSkillRecord();
    m_queueCommand.Clear();
    // A random or computed choice is complete when this method returns, and the queue stays empty,
    // so the next update moves on. A picker instead leaves a command in the queue, which holds the
    // state until the player is done.
    switch (skill.skillFindTarget) {
        case eSKILL_FIND_TARGET::random:
            return RandomTarget(attack, skill);
        case eSKILL_FIND_TARGET::select:
        case eSKILL_FIND_TARGET::select_row:
        case eSKILL_FIND_TARGET::select_line:
            return m_queueCommand.Add(
                std::make_shared<Command_OpenBattleDlg_UITargetSelectDlg>(skill, attack, RuleOf(skill)));
        default:
            for (Entity* entity :
                 m_logic.attackTarget->GetFindEntity(m_logic.GetUseSkillTeam(), skill.skillFindTarget))
                attack.AddTarget(entity);
    }
}

// Draws without repetition from the living creatures of one side. With an area count of 3 and two
// creatures alive, both become targets and the loop ends on the empty pool.
void BattleState_TamerSkillSelect::RandomTarget(TamerAttack& attack, const SkillRecord& skill) {
    const bool isEnemy = skill.skillTarget == eSKILL_TARGET::enemy;
    EntityList pool;
    for (PlayTurnPos* place : m_logic.GetGroup(isEnemy ? eTEAM::monster : eTEAM::user)->posList)
        if (Entity::IsLife(place->entity)) pool.push_back(place->entity);
    for (int32_t left = skill.areaCount; left > 0 && !pool.empty(); --left) {
        const auto picked = pool.begin() + Random::Range(0, static_cast<int>(pool.size()));
        attack.AddTarget(*picked);
        // Removing the pick keeps a creature from being hit twice by one use.
        pool.erase(picked);
    }
}

void BattleState_TamerSkillSelect::Update() {
    Turn2D_BattleState::Update();
    if (m_queueCommand.IsEmpty()) m_fsm.SetState(eBATTLE_STATE_TURN::tamerSkillUse);
}

// Use

void BattleState_TamerSkillUse::Enter(const Msg&) {
    // This state object is used again, so a pointer from the last use must not survive an early
    // return below. With null, the update goes to the end state.
    m_tamerSkill = nullptr;
    PlayTurnPosGroup* side = m_logic.getSelectGroup();
    if (!side) return Log::Error("null getSkillSelectGroup");
    std::shared_ptr<SkillData> skill = side->getTamerAttack().m_skill;
    if (!skill) return Log::Error("null _skillData");

    // The use is spent before the skill's object is looked up, so it also counts if that lookup
    // fails.
    skill->Use();
    m_tamerSkill = m_logic.tamerSkillList->GetTamerSkill(skill->getSkillRecord()->tamerSkillType);
    m_tamerSkill ? m_tamerSkill->Init() : Log::Error("null m_tamerSkill");
}

void BattleState_TamerSkillUse::Update() {
    if (m_tamerSkill) m_tamerSkill->Update();
    // A skill that could not start reports itself finished at once, so it passes through here like
    // a completed one.
    if (!m_tamerSkill || m_tamerSkill->isFinish()) m_fsm.SetState(eBATTLE_STATE_TURN::tamerSkillEnd);
}

// End

void BattleState_TamerSkillEnd::Enter(const Msg&) {
    PlayTurnPosGroup* side = m_logic.getSelectGroup();
    // Only logged, since the field and the HUD have to be restored in this case too.
    if (!side || !side->getTamerSkill()) Log::Error("BattleState_TamerSkillEnd[null == SkillData]");
    SettleField();
    if (UITurnPlayScene* hud = UITurnPlayScene::Instance()) {
        hud->ShowUI(true);
        hud->tamerQuickSlot->ResetData();
        hud->tamerQuickSlot->SetSelect(false);
    }
}

void BattleState_TamerSkillEnd::Update() {
    NextState();
}

void BattleState_TamerSkillEnd::NextState() {
    // When the wave is decided, the logic takes over from here and no new turn may start.
    if (!m_logic.EndWaveIfDecided()) m_fsm.SetState(eBATTLE_STATE_TURN::turnStart);
}
