/*
 * Lets the targets of a tamer skill attack one after another in a state machine of the skill's
 * own. The states are those of a normal turn, changed so that the acting creature comes from the
 * tamer attack and not from the turn order. After each attack the last state removes the creature
 * that has acted, then starts the next round or ends the battle. Once the volley is under way, the
 * skill does not mark itself finished: it stops with the battle.
 */
#include "battle/turn/tamer/TamerSkill_FinalAttack.h"

#include "battle/creature/EntityAttack.h"
#include "battle/creature/EntityData.h"
#include "battle/creature/EntityMgr.h"
#include "battle/skill/TamerAttack.h"
#include "battle/skill/UsePotency.h"
#include "battle/turn/PlayTurnPosGroup.h"
#include "battle/turn/Turn2D_SceneLogic.h"
#include "battle/turn/flow/BattleState_Turn.h"
#include "state/stage/SaveData_Stage.h"
#include "tables/creature/SkillTable.h"

namespace {
/// The skill only starts these states when the side is known.
TamerAttack& AttackOf(const Turn2D_SceneLogic& logic) {
    return logic.getSelectGroup()->getTamerAttack();
}

class TamerSkillState_TurnAttackReady : public BattleState_TurnAttackReady {
public:
    using BattleState_TurnAttackReady::BattleState_TurnAttackReady;

protected:
    void SetEntity() override { m_entity = AttackOf(m_logic).getTarget(); }
    // Takes the first active skill instead of choosing one. A creature without it is logged here.
    void SetSkill(Entity& entity) override {
        entity.getAttack()->SetSkill(entity.getData()->GetSkill(eSKILL_TYPE::active, 0));
        if (!entity.getAttack()->getSkill())
            Log::Error("null == EnableSkillData : " + entity.Object()->Name());
    }
    // The attacks of the volley must not set off the tutorial steps of a normal turn.
    void SetTutorial() override {}
};

class TamerSkillState_TurnAttack : public BattleState_TurnAttack {
public:
    using BattleState_TurnAttack::BattleState_TurnAttack;

protected:
    void SetEntity() override {
        Take(AttackOf(m_logic).getTarget(), "TamerSkillState_TurnAttack::Enter() [null == Entity]",
             "TamerSkillState_TurnAttack::Enter() [null == Skill] : ");
    }
};

class TamerSkillState_TurnAttackEnd : public BattleState_TurnAttackEnd {
public:
    using BattleState_TurnAttackEnd::BattleState_TurnAttackEnd;

protected:
    // The creature is still in the target list here, because it is removed only in the state that
    // follows.
    Entity* Actor() const override { return AttackOf(m_logic).getTarget(); }
};

class TamerSkillState_DeBuff : public BattleState_TurnDeBuff {
public:
    using BattleState_TurnDeBuff::BattleState_TurnDeBuff;

    void Enter(const Msg&) override {
        AwaitDeaths();  // no turn ends here, so the skill's own buffs last for all
        TamerAttack& attack = AttackOf(m_logic);
        // Makes the next target the acting creature of the following round.
        attack.getTargetList().empty() ? Log::Error("wrong target") : attack.RemoveFirstTarget();
    }

protected:
    void Next() override {
        const bool isUser = m_logic.getSelectGroup()->team == eTEAM::user;
        // The opposing side is checked before the target list, so a wipeout by the last attacker
        // still counts. With three waves, clearing the third wins the battle, while clearing the
        // second ends it as lost.
        if (m_logic.GetGroup(isUser ? eTEAM::monster : eTEAM::user)->IsAllDeath())
            m_logic.EndBattle(m_logic.getWave() == m_logic.getMaxWave());
        else if (AttackOf(m_logic).getTargetList().empty())
            m_logic.EndBattle(false);
        else
            m_fsm.SetState(eBATTLE_STATE_TURN::turnAttackReady);
    }
};
}  // namespace

TamerSkill_FinalAttack::TamerSkill_FinalAttack(Turn2D_SceneLogic& logic)
    : TamerSkill(logic, eTAMER_SKILL_TYPE::finalAttack) {
    // The states use the same keys as a normal turn but live in this separate machine, so changing
    // state here leaves the main battle machine in its tamer skill state.
    m_skillFsm.AddStates<TamerSkillState_TurnAttackReady, TamerSkillState_TurnAttack,
                         TamerSkillState_TurnAttackEnd, TamerSkillState_DeBuff>(logic);
}

bool TamerSkill_FinalAttack::IsUseable(eTEAM, const SkillRecord*) const {
    return !SaveData_Stage::IsPvpType(m_logic.getStageType());
}

void TamerSkill_FinalAttack::Begin(PlayTurnPosGroup& side, const SkillRecord&) {
    if (side.getTamerAttack().getTargetList().empty()) {
        Log::Error("wrong getTargetList.Count");
        return Finish();
    }
    // The skill's own effects are applied before the first attack, so the whole volley profits
    // from them.
    EntityMgr::Instance()->use.UseSkill_TamerSkill(&side.getTamerAttack(), side.team);
    m_skillFsm.SetState(eBATTLE_STATE_TURN::turnAttackReady);
}

void TamerSkill_FinalAttack::Update() {
    // Does not call the base update, as nothing is queued here. The check matters when a use
    // finished for lack of targets: the machine may still hold a state from before.
    if (!isFinish()) m_skillFsm.Update();
}
