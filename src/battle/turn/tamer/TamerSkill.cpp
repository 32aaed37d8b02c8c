/*
 * Gives the tamer skills their common course and keeps one object for each kind. Starting a use
 * clears the leftovers of the last one and hands the side and its skill to the kind's own code,
 * which queues steps. The using state polls the finished flag, so a skill that works through the
 * queue needs a finishing step at its end.
 */
#include "battle/turn/tamer/TamerSkill.h"

#include "battle/skill/SkillData.h"
#include "battle/turn/PlayTurnPosGroup.h"
#include "battle/turn/Turn2D_SceneLogic.h"
#include "battle/turn/tamer/TamerSkill_FinalAttack.h"
#include "battle/turn/tamer/TamerSkills.h"
#include "core/commands/BasicCommands.h"
#include "tables/creature/SkillTable.h"

int32_t FirstValueOf(const SkillRecord& skill) {
    return skill.valueList.empty() ? 0 : skill.valueList.front();
}

void TamerSkill::Init() {
    m_isFinish = false;
    // The object serves many uses, so steps left over from an earlier one must not run again.
    m_command.Clear();
    PlayTurnPosGroup* side = m_logic.getSelectGroup();
    if (side && side->getTamerSkill()) return Begin(*side, *side->getTamerSkill()->getSkillRecord());
    Log::Error(side ? NoSkillText() : NoGroupText());
    // Lets the state that waits for this skill move on despite the error.
    Finish();
}

void TamerSkill::AddStep(std::function<void()> step) {
    m_command.Add(std::make_shared<Command_Callback>(std::move(step)));
}

// To be called after the last step is queued, as the skill counts as finished the moment this step
// runs.
void TamerSkill::AddFinish() {
    AddStep([this] { Finish(); });
}

void TamerSkillList::AddAll(Turn2D_SceneLogic& logic) {
    AddTamerSkill(std::make_unique<TamerSkill_ApplyPotency>(logic));
    AddTamerSkill(std::make_unique<TamerSkill_ChangeEntity>(logic));
    AddTamerSkill(std::make_unique<TamerSkill_ChangeEntity_Random>(logic));
    AddTamerSkill(std::make_unique<TamerSkill_ChangePos>(logic));
    AddTamerSkill(std::make_unique<TamerSkill_ChangePos_Random>(logic));
    AddTamerSkill(std::make_unique<TamerSkill_WaveChange>(logic));
    AddTamerSkill(std::make_unique<TamerSkill_Evo>(logic));
    AddTamerSkill(std::make_unique<TamerSkill_FinalAttack>(logic));
}

void TamerSkillList::AddTamerSkill(std::unique_ptr<TamerSkill> skill) {
    const eTAMER_SKILL_TYPE type = skill->skillType;
    // Destroys an earlier object of the same kind, so pointers handed out for it become invalid.
    m_tamerSkillList[type] = std::move(skill);
}

TamerSkill* TamerSkillList::GetTamerSkill(eTAMER_SKILL_TYPE type) const {
    auto found = m_tamerSkillList.find(type);
    if (found != m_tamerSkillList.end()) return found->second.get();
    Log::Error("No Type Skill:" + EnumName(type));
    return nullptr;
}
