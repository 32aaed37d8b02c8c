/*
 * Defines what most kinds of tamer skill do: apply potencies, exchange, move or evolve creatures,
 * and change the wave. The usability checks look at the current field or bench, while the starting
 * methods mostly queue commands and close with the finishing step. Targets and newcomers travel
 * through the side's tamer attack, so a step that fills it must be queued before the one that
 * reads it. Queued steps hold the side and the skill record by reference, so both have to outlive
 * the queue.
 */
#include "battle/turn/tamer/TamerSkills.h"

#include <algorithm>
#include <numeric>

#include "battle/creature/EntityData.h"
#include "battle/creature/EntityMgr.h"
#include "battle/creature/EntityModel.h"
#include "battle/skill/SkillData.h"
#include "battle/skill/TamerAttack.h"
#include "battle/skill/UsePotency.h"
#include "battle/turn/PlayTurnPosGroup.h"
#include "battle/turn/Turn2D_SceneLogic.h"
#include "battle/turn/flow/EvolutionCommands.h"
#include "battle/turn/tamer/TamerCommands.h"
#include "battle/turn/tamer/TargetSelectCon.h"
#include "core/Util.h"
#include "core/commands/BasicCommands.h"
#include "core/effects/EffectMgr.h"
#include "core/rules/Define.h"
#include "engine/core/Time.h"
#include "screens/battle/UITurnPlayScene.h"
#include "screens/battle/hud/UIHpBar.h"
#include "screens/battle/hud/UIQuickSlotGroup.h"
#include "screens/battle/hud/UITamerQuickSlot.h"
#include "state/creature/SaveData_Entity.h"
#include "tables/TableMgr.h"
#include "tables/creature/EntityTable.h"

namespace {
constexpr float kSecondsAfterShuffle = 2, kWaveChangeFadeSeconds = 0.3f;

// These numbers are the skill's first value. A skill without values yields 0, which matches none
// of them and is reported as an error.
enum class eWAVE_CHANGE { first = 1, same, last };

/// The skill bar finds its creatures by their places, so it is filled anew when they have moved.
void RefillSkillBar(PlayTurnPosGroup& side) {
    if (UITurnPlayScene* hud = UITurnPlayScene::Instance()) hud->quickSlotGroup->Open(side.getEntityList());
}

// Applies the same kind of rule as the target choice, so that a skill is usable only while
// somebody can be chosen.
bool HasTarget(PlayTurnPosGroup& side, const TargetSelectCon& rule) {
    return std::ranges::any_of(side.getEntityList(),
                               [&](Entity* entity) { return rule.IsSelectable(entity); });
}

void DrawCreature(TamerAttack& attack, const SkillRecord& skill) {
    // The draw counts upwards from the lowest evolution grade: if that grade is 1, a draw of 2
    // looks for creatures of grade 3.
    const int32_t drawn = Util::GetRandomIdx(skill.valueList);
    const std::vector<const EntityRecord*> candidates =
        TableMgr::Instance()->entityTable->GetUserEntityList_EvoGrade(drawn + Define::minEvolutionGrade);
    if (candidates.empty())
        return Log::Error(Format("Wrong EvoGrade:{0}{1}", drawn, Define::minEvolutionGrade));
    attack.SetChangeEntity(candidates[Random::Range(0, static_cast<int>(candidates.size()))]);
}
}  // namespace

void TamerSkill_ApplyPotency::Begin(PlayTurnPosGroup& side, const SkillRecord&) {
    EntityMgr::Instance()->use.UseSkill_TamerSkill(&side.getTamerAttack(), side.team);
}

// Other creatures

bool TamerSkill_ChangeEntity::IsUseable(eTEAM team, const SkillRecord*) const {
    // Starts from all creatures the player owns and strikes those in the side's list by table
    // index. Exchanges add their newcomers to that list, so the choice shrinks with each
    // successful use.
    SaveList<EntitySaveData> bench = SaveData_Entity::Instance()->GetHaveEntityList();
    for (const EntityRecord* fighter : m_logic.GetGroup(team)->getNoChangeList())
        Remove(bench, &EntitySaveData::tableIdx, fighter->index);
    return !bench.empty();
}

void TamerSkill_ChangeEntity::Begin(PlayTurnPosGroup& side, const SkillRecord& skill) {
    // The picker has to come first: the exchange behind it reads the chosen target and newcomer
    // from the attack.
    m_command.Add(std::make_shared<Command_OpenBattleDlg_UIEntitySelectDlg>(skill, side.getTamerAttack()));
    m_command.Add(std::make_shared<Command_BattleChangeEntity>(&side, false));
    AddFinish();
}

bool TamerSkill_ChangeEntity_Random::IsUseable(eTEAM team, const SkillRecord*) const {
    return HasTarget(*m_logic.GetGroup(team), TargetSelectCon_OwnedEntity());
}

void TamerSkill_ChangeEntity_Random::Begin(PlayTurnPosGroup& side, const SkillRecord& skill) {
    // Drawn in a step ahead of the exchange, which finds the new creature's record in the attack
    // when it swaps.
    AddStep([&side, &skill] { DrawCreature(side.getTamerAttack(), skill); });
    m_command.Add(std::make_shared<Command_BattleChangeEntity>(&side, true));
    AddFinish();
}

// Other places

void TamerSkill_ChangePos::Begin(PlayTurnPosGroup& side, const SkillRecord& skill) {
    m_command.Add(std::make_shared<Command_OpenBattleDlg_UIEntityPosSwitchDlg>(skill, side.getTamerAttack()));
    // The bar shows the player's creatures, so moving enemies alone leaves it valid.
    if (skill.skillTarget != eSKILL_TARGET::enemy) AddStep([&side] { RefillSkillBar(side); });
    AddFinish();
}

void TamerSkill_ChangePos_Random::Begin(PlayTurnPosGroup& side, const SkillRecord& skill) {
    // The list belongs to the reused skill object and would otherwise repeat effects on creatures
    // of an earlier use.
    m_effectTargetList.clear();
    std::vector<int32_t> destinations;
    const eSKILL_TARGET target = skill.skillTarget;
    // For both sides, the player's destinations must be written first, because the move command
    // cuts the list up in that order.
    if (target != eSKILL_TARGET::enemy) Shuffle(*m_logic.playerGroup, FirstValueOf(skill), destinations);
    if (target == eSKILL_TARGET::enemy || target == eSKILL_TARGET::all)
        Shuffle(*m_logic.enemyGroup, FirstValueOf(skill), destinations);

    if (!skill.effectPath.empty())
        for (Entity* entity : m_effectTargetList) PlayEffectOn(*entity, skill.effectPath);
    // Queued ahead of the refill, which needs the new places, and of the pause that leaves two
    // seconds to see the result.
    m_command.Add(std::make_shared<Command_BattleChangePos>(target, std::move(destinations)));
    if (target != eSKILL_TARGET::enemy) AddStep([&side] { RefillSkillBar(side); });
    m_command.Add(std::make_shared<Command_TimeCheck>(kSecondsAfterShuffle));
    AddFinish();
}

// Writes one destination for each place, starting from everybody staying put. As entries are only
// swapped, no two creatures can end up with the same destination. If the creature in slot 3 is
// picked and place 5 is drawn, entries 2 and 5 change values: it goes to place 5, and whoever
// stood there goes to place 2.
void TamerSkill_ChangePos_Random::Shuffle(PlayTurnPosGroup& group, int32_t swaps,
                                          std::vector<int32_t>& destinations) {
    std::array<int32_t, PlayTurnPos::kCount> order;
    std::iota(order.begin(), order.end(), 0);
    EntityList waiting = group.GetFindEntity(eSKILL_FIND_TARGET::all);
    // A creature is picked at most once, so a swap count above the number of creatures ends early.
    for (; swaps > 0 && !waiting.empty(); --swaps) {
        const auto picked = waiting.begin() + Random::Range(0, static_cast<int>(waiting.size()));
        m_effectTargetList.push_back(*picked);
        // Slots count from 1 and places from 0, hence the minus one. The drawn place may be empty
        // or the creature's own, in which case nothing changes for it.
        std::swap(order[(*picked)->getData()->posSlotIdx - 1], order[Random::Range(0, PlayTurnPos::kCount)]);
        waiting.erase(picked);
    }
    destinations.insert(destinations.end(), order.begin(), order.end());
}

// Another wave

void TamerSkill_WaveChange::Begin(PlayTurnPosGroup& side, const SkillRecord& skill) {
    UITurnPlayScene* hud = UITurnPlayScene::Instance();
    // Without a HUD the fade is null, but the commands are queued all the same, so the wave change
    // itself does not depend on it.
    UIFade* fade = hud ? hud->fade.Get() : nullptr;
    m_command.Add(std::make_shared<Command_Fade>(fade, true, kWaveChangeFadeSeconds, true));
    // Stands between the two fades, so the team is rebuilt while the screen is covered.
    AddStep([this, &side, &skill] { ChangeWave(side, skill); });
    m_command.Add(std::make_shared<Command_Fade>(fade, false, kWaveChangeFadeSeconds, true));
    AddFinish();
}

void TamerSkill_WaveChange::ChangeWave(PlayTurnPosGroup& side, const SkillRecord& skill) {
    // With five waves, a value of 1 goes to wave 1, 2 stays in the current wave and 3 goes to wave
    // 5. An unknown value returns before the team is touched.
    switch (static_cast<eWAVE_CHANGE>(FirstValueOf(skill))) {
        case eWAVE_CHANGE::first:
            m_logic.SetWave(1);
            break;
        case eWAVE_CHANGE::same:
            break;
        case eWAVE_CHANGE::last:
            m_logic.SetWave(m_logic.getMaxWave());
            break;
        default:
            return Log::Error(Format("Wrong WaveChange Kind:{0}", FirstValueOf(skill)));
    }
    // Rebuilding the team also replaces the tamer's skill data, so the count is saved here and
    // written back afterwards. Without that, the use just spent would be lost.
    const int32_t useCount = side.getTamerSkill()->useCount;
    side.SetBattleEvoEntity(nullptr);
    m_logic.CreatePlayer();
    // Puts the new creatures straight on their places, without the walk-in of the ready phase.
    for (Entity* entity : side.getEntityList()) entity->SetPos(entity->getData()->getSpawnPos());
    RefillSkillBar(side);
    if (!side.getTamerSkill()) return Log::Error("null new SkillData");
    side.getTamerSkill()->useCount = useCount;

    TamerAttack& attack = side.getTamerAttack();
    // Searched after the rebuild, so that the potencies reach the new creatures.
    for (Entity* entity : side.GetFindEntity(skill.skillFindTarget)) attack.AddTarget(entity);
    EntityMgr::Instance()->use.UseSkill_TamerSkill(&attack, side.team);
    ResetHud(side);
}

void TamerSkill_WaveChange::ResetHud(PlayTurnPosGroup& side) const {
    m_logic.ShowWave();
    UITurnPlayScene* hud = UITurnPlayScene::Instance();
    if (!hud) return;
    // The slot has to be given the new skill data, since what it was opened with belonged to the
    // team before the rebuild.
    hud->tamerQuickSlot->Open(side.getTamerSkill());
    hud->m_HpBar->SetHP(side.team, 0);
}

// Evolution

bool TamerSkill_Evo::IsUseable(eTEAM team, const SkillRecord* skill) const {
    // Without a skill record there is no value to build the rule from, so the answer is no.
    return skill && HasTarget(*m_logic.GetGroup(team), TargetSelectCon_EvolveEntity(FirstValueOf(*skill)));
}

void TamerSkill_Evo::Begin(PlayTurnPosGroup& side, const SkillRecord& skill) {
    // The targets were chosen in the select state, so they can be handed over directly and no
    // picker is queued.
    m_command.Add(std::make_shared<Command_BattleEvo_TamerSkill>(side.getTamerAttack().getTargetList(),
                                                                 FirstValueOf(skill)));
    AddFinish();
}
