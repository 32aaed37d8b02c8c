/*
 * Passes one species record and level on to the child displays. Open stores both and ResetData
 * hands them to the children, so a later ResetData redraws the same species. The skill and
 * identity displays are optional.
 */
#include "screens/collection/detail/UIZibbetInfo_Skill.h"

#include "screens/collection/detail/UISkillInfoDlg.h"
#include "tables/creature/EntityTable.h"
#include "tables/creature/SkillTable.h"
#include "ui/Sample.h"
#include "ui/Screen.h"
#include "ui/displays/UIShowEntityInfo.h"
#include "ui/displays/UIShowStatSlot.h"

namespace {
const Registered<UIZibbetInfo_Skill> registered;
}  // namespace

void UIZibbetInfo_Skill::Widgets(Binder& bind) {
    bind.Maybe("SkillDlg", SkillDlg).Maybe("EntityInfo", EntityInfo)("StatSlot", StatSlotList);
}

void UIZibbetInfo_Skill::Open(const EntityRecord* record, int lv) {
    Open();
    // The panel is open by now, and null keeps the species and level of the previous call.
    if (!record) return;
    entityRecord = record;
    // Zero and negative levels count as level 1.
    level = std::max(1, lv);
    ResetData();
}

void UIZibbetInfo_Skill::OpenSample() {
    Open(Sample::Species(), 1);
}

void UIZibbetInfo_Skill::ResetData() {
    if (!entityRecord) return;
    if (SkillDlg) SkillDlg->Open(entityRecord->GetSkill(eSKILL_TYPE::active), level);
    if (EntityInfo) EntityInfo->Open(entityRecord, level);
    for (UIShowStatSlot* line : StatSlotList) line->Open(entityRecord, level);
}
