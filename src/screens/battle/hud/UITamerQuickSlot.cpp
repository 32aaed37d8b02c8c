/*
 * Gives the tamer's skill its button in two kinds of battle. In the turn battle a tap only selects
 * the skill, and the number on the button is the uses left. In the lane battle a press applies the
 * skill directly, with no selection and no number.
 */
#include "screens/battle/hud/UITamerQuickSlot.h"

#include "battle/creature/EntityMgr.h"
#include "battle/skill/SkillData.h"
#include "battle/skill/UsePotency.h"
#include "battle/turn/Turn2D_SceneLogic.h"
#include "battle/turn/tamer/TamerSkill.h"
#include "screens/battle/UITurnPlayScene.h"
#include "tables/creature/SkillTable.h"
#include "ui/Screen.h"

namespace {
const Registered<UITamerQuickSlot> registered;
const Registered<UITamerDefQuickSlot> registeredLane;
}  // namespace

constexpr int32_t kTextNotUsableNow = 1374;

// In the turn battle

void UITamerQuickSlot::Open(std::shared_ptr<SkillData> skill) {
    UISlot::Open();
    m_skillData = std::move(skill);
    m_skillData ? ResetData() : Close();
}

void UITamerQuickSlot::OpenSample() {
    UISlot::Open();
    SetIcon(icon, "Icon/Skill/burst_sol");
    SetText(textNeedMp, "2");
}

void UITamerQuickSlot::ResetData() {
    if (!m_skillData) return;
    // Deselected before the lock, since a locked button can no longer be tapped to take the
    // selection back.
    if (!m_skillData->isEnable) SetSelect(false);
    SetLock(!m_skillData->isEnable);
    SetIcon(icon, m_skillData->getSkillRecord()->icon);
    SetText(textNeedMp, Format("{0}", m_skillData->getLeftUseCount()));
    // Grey if either the skill's state or its use count forbids it.
    SetDeath(!m_skillData->isUseEnable() || !m_skillData->isUseEnable_Count());
}

// Only turns the button off. The colours come back through ResetData.
void UITamerQuickSlot::UpdateLogic() {
    if (!m_skillData || m_skillData->isUseEnable()) return;
    SetDeath(true);
    SetSelect(false);
}

// Needs a use left and a TamerSkill for the record's type; that object then decides for the user's
// team.
bool UITamerQuickSlot::IsTamerSkillUseable() const {
    const Turn2D_SceneLogic* logic = Turn2D_SceneLogic::instance();
    if (!logic || !m_skillData || m_skillData->getLeftUseCount() <= 0) return false;
    const SkillRecord* record = m_skillData->getSkillRecord();
    const TamerSkill* skill = logic->tamerSkillList->GetTamerSkill(record->tamerSkillType);
    return skill && skill->IsUseable(eTEAM::user, record);
}

void UITamerQuickSlot::OnClick() {
    UISlot::OnClick();
    if (!m_skillData || !m_skillData->isUseEnable_Count()) return;
    // A selected skill can be dropped even when it has become unusable, as long as uses are left.
    // Selecting it needs the full check, and a refusal is answered with a message.
    if (isSelect() || IsTamerSkillUseable())
        SetSelect(!isSelect());
    else if (UITurnPlayScene* hud = UITurnPlayScene::Instance())
        hud->OpenBattleMsgDlg(GetText(kTextNotUsableNow));
}

// In the lane battle

void UITamerDefQuickSlot::OnCreate() {
    UISkillButton::OnCreate();
    // Set after the base's OnCreate, so that a click leads to OnPressedAction.
    SetBtn(
        btnClick, [this] { OnPressedAction(); }, false);
}

void UITamerDefQuickSlot::Open(std::shared_ptr<SkillData> skill) {
    UISlot::Open();
    m_skillData = std::move(skill);
    ResetData();
}

void UITamerDefQuickSlot::OpenSample() {
    UISlot::Open();
    SetIcon(icon, "Icon/Skill/wind_ter");
}

void UITamerDefQuickSlot::ResetData() {
    if (!m_skillData) return Log::Warning("UIQuickSlot::ResetData()[eSKILL_TYPE.active == null]");
    SetSelect(false);
    SetLock(false);
    SetIcon(icon, m_skillData->getSkillRecord()->icon);
    SetText(textNeedMp, "");
}

void UITamerDefQuickSlot::OnPressedAction() {
    Log::Info("OnPressedAction");
    if (m_skillData) EntityMgr::Instance()->use.UseSKill_TamerSkillDef(m_skillData);
}
