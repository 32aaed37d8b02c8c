/*
 * Runs one creature's button in the skill bar. ResetData finds the creature by its place and draws
 * it; UpdateLogic then follows its life, cooldown, cost and chance to evolve in every frame. A tap
 * only toggles the selection, which IsSkillWanted reports to whoever starts the skill, whereas a
 * swipe up hands the creature to the player's side at once. When the creature dies, ShowDead drops
 * it but keeps the place, so a later ResetData can find a creature there again.
 */
#include "screens/battle/hud/UIQuickSlot.h"

#include "battle/creature/EntityData.h"
#include "battle/creature/EntityModel.h"
#include "battle/skill/SkillData.h"
#include "battle/turn/PlayTurnPosGroup.h"
#include "battle/turn/Turn2D_SceneLogic.h"
#include "screens/battle/UITurnPlayScene.h"
#include "screens/battle/hud/UIHealthStrip.h"
#include "state/creature/EntitySaveData.h"
#include "tables/base/Etc.h"
#include "tables/creature/EntityTable.h"
#include "tables/creature/SkillTable.h"
#include "ui/Screen.h"
#include "ui/widgets/UIActiveButton.h"
#include "ui/widgets/UICoolTime.h"
#include "ui/widgets/UIImgSelect.h"

namespace {
const Registered<UIQuickSlot> registered;

// Null while no turn battle runs, so callers check it first.
PlayTurnPosGroup* PlayerSide() {
    const Turn2D_SceneLogic* logic = Turn2D_SceneLogic::instance();
    return logic ? logic->playerGroup.Get() : nullptr;
}

/// The last form of a species can't, and neither can one whose first evolution item is 0.
bool MayEvolve(const EntityRecord& record) {
    if (!record.evolutionItemIdx.empty() && record.evolutionItemIdx.front() == 0) return false;
    const int32_t grade = record.evolutionGrade + 1;
    // The grade of the found record is compared again below, so a record of another grade does not
    // count as the next form.
    const EntityRecord* next =
        TableMgr::Instance()->entityTable->GetRecord_evolution(record.zibbetidx, grade);
    return (next && next->evolutionGrade == grade) ||
           record.evolutionGrade >= EntitySaveData::GetMaxEvolution;
}
}  // namespace

void UIQuickSlot::Widgets(Binder& bind) {
    UISkillButton::Widgets(bind);
    bind("cooltime", cooltime)("attri", attri)("imgEvoSelect", imgEvoSelect)("imgShort", imgShort);
    bind("health", health);
}

void UIQuickSlot::OnCreate() {
    UISkillButton::OnCreate();
    // The base class allows a button without m_activeButton, but this one uses it unchecked here
    // and in UpdateLogic. btnClick therefore has to be a UIActiveButton.
    m_activeButton->onMoveUpAction = Guard([this] { OnMoveUpAction(); });
}

void UIQuickSlot::Open(int32_t posIdx) {
    UISlot::Open();
    // Set before ResetData, which looks the creature up by it and closes the button again if it is
    // negative.
    m_posIdx = posIdx;
    ResetData();
}

void UIQuickSlot::OpenSample() {
    UISlot::Open();
    SetIcon(icon, "Icon/Creature/Glim");
    SetText(textNeedMp, "40");
    cooltime->SetCoolTimeActive(false);
    SetBattleEvoSelect(true);
}

void UIQuickSlot::ResetData() {
    if (m_posIdx < 0) return Close();
    m_entity = PlayerSide() ? PlayerSide()->GetEntity_posIdx(m_posIdx) : nullptr;
    // m_hasEntity is left as it was, so a cell that had a creature is greyed by the next
    // UpdateLogic.
    if (!m_entity) return;
    m_hasEntity = true;
    health->Follow(m_entity);
    m_skillData = m_entity->getData()->GetSkill(eSKILL_TYPE::active, 0);
    if (!m_skillData) return Log::Warning("UIQuickSlot::ResetData()[eSKILL_TYPE.active == null]");

    const EntityRecord& record = *m_entity->getData()->getEntityRecord();
    SetLock(!m_skillData->isEnable);
    SetIcon(icon, record.icon);
    SetIcon(cooltime->imgCooltime, record.icon);
    SetText(textNeedMp, Format("{0}", m_skillData->getSkillRecord()->needMp));
    attri->SetIndex(static_cast<int>(record.attri));
    if (!Entity::IsLife(m_entity)) return ShowDead();
    SetDeath(false);
    ResetCoolTime();
}

void UIQuickSlot::ResetCoolTime() {
    if (!Entity::IsLife(m_entity) || !m_skillData) return;
    const float left = m_skillData->cooltime;
    // The second value is never below the first: 5 left on a coolTime of 3 gives 5 and 5, while 1
    // left gives 1 and 3.
    cooltime->SetCoolTimeValue(left, std::max(left, m_skillData->getSkillRecord()->coolTime));
}

void UIQuickSlot::ShowDead() {
    SetDeath(true);
    SetSelect(false);
    SetBattleEvoSelect(false);
    cooltime->SetCoolTimeActive(false);
    health->Close();
    m_entity = nullptr;
    // Stops UpdateLogic from coming back here in every frame.
    m_hasEntity = false;
}

void UIQuickSlot::UpdateLogic() {
    if (!m_hasEntity || !m_skillData) return;
    if (!Entity::IsLife(m_entity)) return ShowDead();
    health->Refresh();
    // A cooldown uses up the tap. If the selection stayed, IsSkillWanted would report the skill
    // again as soon as the cooldown ended.
    if (cooltime->isCooltimeActive()) SetSelect(false);
    SetImgActive(imgShort, PlayerSide() && PlayerSide()->getMp() < m_skillData->getSkillRecord()->needMp);

    const bool canEvolve = CheckEvolEffect();
    const std::vector<int32_t>& items = m_entity->getData()->getEntityRecord()->evolutionItemIdx;
    // Holding is switched off while a swipe can evolve the creature, and on again afterwards. If
    // evolving is possible but the item list is empty, the flag keeps its last value.
    if (!canEvolve || (!items.empty() && items.front() >= 1)) m_activeButton->isEnablePressed = !canEvolve;
    m_activeButton->isEnableMoveUp = canEvolve;
    SetBattleEvoSelect(canEvolve);
}

// Besides the MP and the grade limit, this needs the side to have no living evolved creature, so
// one pick turns the offer off in all cells.
bool UIQuickSlot::CheckEvolEffect() const {
    const PlayTurnPosGroup* side = PlayerSide();
    if (!side || !m_entity || side->getMp() < Define::getNeedBattleEvoMp) return false;
    const EntityRecord& record = *m_entity->getData()->getEntityRecord();
    return record.evolutionGrade < EtcInt(kEtcBattleEvolutionLimit) &&
           !Entity::IsLife(side->getBattleEvoEntity()) && !m_entity->getData()->isEvo && MayEvolve(record);
}

bool UIQuickSlot::IsSkillWanted() const {
    if (!Entity::IsLife(m_entity) || cooltime->isCooltimeActive()) return false;
    const UITurnPlayScene* hud = UITurnPlayScene::Instance();
    return m_skillData && m_skillData->isEnable && ((hud && hud->isAuto()) || isSelect());
}

void UIQuickSlot::OnClick() {
    UISlot::OnClick();
    // A second tap takes the request back; taps during the cooldown change nothing.
    if (m_skillData && m_entity && !cooltime->isCooltimeActive()) SetSelect(!isSelect());
}

void UIQuickSlot::OnMoveUpAction() {
    PlayTurnPosGroup* side = PlayerSide();
    // The marker carries the result of the last CheckEvolEffect, including the MP. The evolved
    // creature is asked for again below, since another cell may have been swiped since then.
    if (!side || !isBattleEvoSelect() || !Entity::IsLife(m_entity)) return;
    if (Entity::IsLife(side->getBattleEvoEntity()) || !MayEvolve(*m_entity->getData()->getEntityRecord()))
        return;
    side->SetBattleEvoEntity(m_entity);
    m_entity->getModel()->PlayFx(EntityModel::eFX_TYPE::battle_evo_ready);
}
