/*
 * Changes creatures in battle while an effect hides the switch. For the evolution commands,
 * Execute calls Begin, which covers the creatures, Update calls Act once when the delay or the
 * effect is over, and the command is finished when the effect has closed. If Begin has nothing to
 * do or the scene is gone, the command is finished at once. The fusion differs: it is a dialog
 * that opens only if the player has armed it.
 */
#include "battle/turn/flow/EvolutionCommands.h"

#include <algorithm>

#include "battle/creature/EntityData.h"
#include "battle/creature/EntityModel.h"
#include "battle/creature/EntityMove.h"
#include "battle/turn/PlayTurnPosGroup.h"
#include "battle/turn/Turn2D_SceneLogic.h"
#include "core/Manager.h"
#include "core/effects/EffectMgr.h"
#include "core/rules/Define.h"
#include "core/sound/SoundMgr.h"
#include "engine/core/Time.h"
#include "screens/battle/UITurnPlayScene.h"
#include "screens/battle/fusion/UIEvolve.h"
#include "screens/battle/fusion/UIEvolveDlg.h"
#include "tables/creature/EntityTable.h"
#include "ui/base/UIPopup.h"
#include "ui/cutscene/UICutSceneDlg.h"

Effect* PlayEvolutionEffect(Entity& entity, const std::string& clip) {
    // The model gives x and y, but the depth comes from the creature itself, less 1, so the effect
    // gets its own layer.
    const Vec3 center = entity.getModel()->GetDummyPos(eDUMMY::center);
    return EffectMgr::Instance()->Play("Fx/Etc/BattleEvo", {center.x, center.y, entity.getPos().z - 1}, {},
                                       clip, entity.getData()->getEntityRecord()->effectSize, false);
}

void PlayEvolutionSound() {
    SoundMgr::Instance()->Play("Sound/fx/evolution_inbattle");
}

UIDialog* Command_Evo::Open(UIPopup& popup) {
    UITurnPlayScene* hud = UITurnPlayScene::Instance();
    if (!hud || !hud->evolve->isUse()) return nullptr;
    UIEvolve* button = hud->evolve;
    auto* dialog = popup.GetDlg<UIEvolveDlg>(UIEvolveDlg::kPath);
    if (dialog) dialog->Open(button->getRecord(), button->Guard([button] { button->FinishEvole(); }));
    return dialog;
}

// The common course

void Command_EvolutionEffect::Execute() {
    // The same command object can be run again, so the effects and the time of the last run are
    // dropped first.
    m_effectList.clear();
    m_time = 0;
    Turn2D_SceneLogic* logic = Turn2D_SceneLogic::instance();
    m_isAction = !logic || !Begin(*logic);
}

void Command_EvolutionEffect::Update() {
    m_time += Time::Delta();
    // With a delay of 1, an effect that closes after 0.6 seconds triggers Act then; one that lasts
    // 2 seconds triggers it just after 1, and the command finishes at 2.
    if (m_isAction || (m_time <= m_delay && IsEffectOpen())) return;
    m_isAction = true;
    if (Turn2D_SceneLogic* logic = Turn2D_SceneLogic::instance()) Act(*logic);
}

void Command_EvolutionEffect::Cover(Entity& entity, const std::string& clip) {
    // The effect is placed once, so a creature that went on moving would run out from under it.
    if (!entity.getMove()->isStop()) {
        entity.getMove()->Stop();
        entity.SetPos(entity.getData()->getSpawnPos());
    }
    m_effectList.push_back(PlayEvolutionEffect(entity, clip));
}

bool Command_EvolutionEffect::IsEffectOpen() const {
    return std::ranges::any_of(m_effectList, [](Effect* effect) { return effect && effect->isOpen(); });
}

// The player's pick

bool Command_BattleEvo::Begin(Turn2D_SceneLogic& logic) {
    PlayTurnPosGroup& side = *logic.playerGroup;
    // A pick that the team can't pay for is dropped, not kept until there is enough MP.
    if (side.getMp() < Define::getNeedBattleEvoMp) side.SetBattleEvoEntity(nullptr);
    m_entity = side.getBattleEvoEntity();
    if (!Entity::IsLife(m_entity)) return false;
    Cover(*m_entity, "evolution");
    PlayEvolutionSound();
    return true;
}

void Command_BattleEvo::Act(Turn2D_SceneLogic& logic) {
    PlayTurnPosGroup& side = *logic.playerGroup;
    // The pick is cleared whatever happens next, so it isn't tried again after the following
    // action. MP is taken only if the creature still lives and the change succeeds.
    side.SetBattleEvoEntity(nullptr);
    if (Entity::IsLife(m_entity) && logic.EvoChange(m_entity, 1, false))
        side.AddMp(-Define::getNeedBattleEvoMp);
}

// Asking has a side effect: each true answer tells the tutorial, even if no creature was evolved.
bool Command_BattleEvo::IsFinished() {
    if (!Command_EvolutionEffect::IsFinished()) return false;
    Manager::Instance()->Event_Tuto(eTUTO_BATTLE_STATE::battleEvolEnd);
    return true;
}

// The end of an evolution

bool Command_BattleEvoDeg::Begin(Turn2D_SceneLogic&) {
    // The creature was queued earlier and may have died since.
    if (!Entity::IsLife(m_entity)) return false;
    Cover(*m_entity, "degeneration");
    return true;
}

void Command_BattleEvoDeg::Act(Turn2D_SceneLogic& logic) {
    if (Entity::IsLife(m_entity)) logic.EvoChange(m_entity, -1, false);
}

// A tamer's evolution

bool Command_BattleEvo_TamerSkill::Begin(Turn2D_SceneLogic&) {
    // The targets were chosen when the command was made, so those who have died since are removed
    // before the effects start.
    std::erase_if(m_entityList, [](Entity* entity) { return !Entity::IsLife(entity); });
    if (m_entityList.empty()) return false;
    for (Entity* entity : m_entityList) Cover(*entity, "evolution");
    PlayEvolutionSound();
    return true;
}

void Command_BattleEvo_TamerSkill::Act(Turn2D_SceneLogic& logic) {
    // Sets a grade instead of adding a step, unlike the other two commands, which pass 1 or -1.
    for (const EntityRef& entity : m_entityList) logic.EvoChange_SetGrade(entity, m_grade, true);
}
