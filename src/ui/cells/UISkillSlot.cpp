/*
 * Shows one skill, either from a bare record or from a creature's skill slot. The creature
 * overload first runs the record overload, which resets the look and clears the cost, and then
 * writes the cost and the upgrade state over it. SetUpText works on the record and level that the
 * last Open stored, and draws its floating texts from a list of reusable widgets.
 */
#include "ui/cells/UISkillSlot.h"

#include "core/effects/Effect.h"
#include "engine/ui/CanvasGroup.h"
#include "screens/collection/detail/UISkillInfoDlg.h"
#include "state/creature/EntitySaveData.h"
#include "tables/creature/SkillTable.h"
#include "ui/Sample.h"
#include "ui/Screen.h"
#include "ui/widgets/UITextTweenPosition.h"

namespace {
constexpr int32_t kTextAuto = 265;
constexpr int32_t kTextActive = 266;
constexpr int32_t kTextPassive = 297;
constexpr int32_t kTextOpensAtGrade = 1275;
constexpr float kDisabledAlpha = 0.5f;
constexpr float kFloatSeconds = 1;

const Registered<UISkillSlot> registered;

std::string KindText(eSKILL_TYPE type) {
    if (type == eSKILL_TYPE::active) return GetText(kTextActive);
    if (type == eSKILL_TYPE::passive) return GetText(kTextPassive);
    return type == eSKILL_TYPE::auto_ ? GetText(kTextAuto) : "";
}
}  // namespace

void UISkillSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind.Maybe("textName", textName).Maybe("textDest", textDest).Maybe("textNeedGold", textNeedGold);
    bind.Maybe("imgWealth", imgWealth).Maybe("imgDiable", imgDiable).Maybe("imgOn", imgOn);
    bind.Maybe("imgOff", imgOff).Maybe("btnSkillInfo", btnSkillInfo).Maybe("btnStren", btnStren);
    bind.Maybe("canvasAlpha", canvasAlpha)
        .Maybe("levelUpEffect", levelUpEffect)
        .Maybe("slotAttach", slotAttach);
    bind("isAddShowLv", isAddShowLv)("upFrom", upFrom)("upTo", upTo);
}

void UISkillSlot::OnCreate() {
    UISlot::OnCreate();
    SetBtn(
        btnSkillInfo, [this] { OnClick_SkillInfo(); }, false);
    if (!btnClick && btnStren) {
        SetBtn(btnStren, [this] { OnClick(); });
        SetImgActive(imgOn, true);
    }
    SetImgActive(levelUpEffect, false);
}

void UISkillSlot::Open(const SkillRecord* record, int lv, bool disable) {
    UISlot::Open();
    m_skillRecord = record;
    // The record is already cleared here, so after a null getRecord returns null and SetUpText
    // does nothing, while level keeps its old value.
    if (!record) return;
    SetDisable(disable);
    level = lv;
    SetText(textDest, isAddShowLv ? Format("{0}(Lv.{1})", record->getName(), lv) : record->getName());
    SetIcon(icon, record->icon);
    SetText(textName, KindText(record->skillType));
    SetText(textNeedGold, "");
}

void UISkillSlot::Open(const std::shared_ptr<EntitySaveData>& creature, int skillSlot) {
    if (!creature) return Open(nullptr, 0, false);
    const int lv = creature->GetSkillLv(skillSlot);
    Open(creature->GetSkill(skillSlot), lv, false);
    slot = skillSlot;

    // A skill can rise only while it is below the creature's level: skill 4 on a level 5 creature
    // can, skill 5 cannot.
    const bool canRise = lv < creature->GetLevel(), isOpened = creature->IsEnableSkill(skillSlot);
    if (!btnClick) SetBtnEnable(btnStren, canRise && isOpened);
    SetImgActive(imgOn, canRise);
    SetImgActive(imgOff, !canRise);
    SetImgActive(imgWealth, isOpened);
    SetText(textNeedGold, isOpened ? Util::GetGoldText_T1(SkillRecord::GetGoldCost(lv))
                                   : Format(GetText(kTextOpensAtGrade), skillSlot + 1));
    // This has to come last, because it turns imgOn off and imgOff on again for a closed slot
    // whose level alone would let it rise.
    if (!isOpened) SetDisable(true);
}

void UISkillSlot::OpenSample() {
    Open(Sample::Creature(), 1);
}

void UISkillSlot::SetDisable(bool disable) {
    if (canvasAlpha) canvasAlpha->SetAlpha(disable ? kDisabledAlpha : 1);
    // Without imgDiable only the alpha changes, and imgOn and imgOff keep their state. Enabling
    // never touches those two either, so the caller sets them.
    if (!imgDiable) return;
    SetImgActive(imgDiable, disable);
    if (!disable) return;
    SetImgActive(imgOn, false);
    SetImgActive(imgOff, true);
}

void UISkillSlot::SetUpText() {
    if (UITextTweenPosition* text = m_skillRecord ? GetUpDest() : nullptr)
        text->Open(m_skillRecord->GetUpDest(level), upFrom, upTo, kFloatSeconds, 0);
}

// Reuses the first text that has finished and creates one only when all are still floating. Three
// quick calls within the one second of floating therefore use three widgets, and later calls take
// them up again.
UITextTweenPosition* UISkillSlot::GetUpDest() {
    for (UITextTweenPosition* text : m_upTextList)
        if (text && !text->isOpen()) return text;
    auto* text = ResUtil::CreateUI<UITextTweenPosition>(m_upPath, slotAttach ? slotAttach.Get() : Object());
    if (text) m_upTextList.push_back(text);
    return text;
}

void UISkillSlot::OnClick_SkillInfo() {
    UISkillInfoDlg::Show(m_skillRecord, level);
}
