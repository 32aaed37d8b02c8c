/*
 * Fills the grade page inside its host dialog, m_baseDlg, whose material cells and grade button it
 * also controls. ResetData stops early without a host or a creature; otherwise ResetSkill
 * describes the skill and ResetItemList shows the costs and sets the buttons. A change in the
 * watched data should lead back to ResetData, as the page keeps no counts of its own.
 */
#include "screens/collection/growth/UIGradeUpTab.h"

#include "screens/collection/detail/NeededItem.h"
#include "screens/collection/detail/UIZibbetEquipDlg.h"
#include "screens/collection/growth/UIZibbetPieceDlg.h"
#include "state/account/SaveData_Wealth.h"
#include "state/creature/EntitySaveData.h"
#include "tables/creature/EntityTable.h"
#include "tables/creature/SkillTable.h"
#include "tables/item/ItemTable.h"
#include "tables/item/UpgradeTable.h"
#include "ui/Screen.h"
#include "ui/cells/UIItemSlot.h"

namespace {
const Registered<UIGradeUpTab> registered;
}  // namespace

void UIGradeUpTab::Widgets(Binder& bind) {
    UIZibbetEquipPage::Widgets(bind);
    bind("textSkillName", textSkillName)("textSkillDest", textSkillDest)("iconSkill", iconSkill)("range",
                                                                                                 range);
    bind("gradeUpOn", gradeUpOn)("gradeUpOff", gradeUpOff);
    m_area.Widgets(bind);
}

void UIGradeUpTab::OnCreate() {
    Watch<SaveData_Wealth>();  // the host watches the creature and the inventory
}

void UIGradeUpTab::ResetData() {
    if (!m_baseDlg) return;
    m_baseDlg->SetEntityInfo(true);
    m_baseDlg->ShowGrowthPage(m_baseDlg->btnGradeUp);
    const EntitySaveData* creature = m_baseDlg->getSaveData().get();
    if (EntitySaveData::IsEmpty(creature)) return;
    ResetSkill(*creature);
    ResetItemList(*creature);
}

void UIGradeUpTab::ResetSkill(const EntitySaveData& creature) {
    const SkillRecord* skill = creature.GetOpenSkill();
    // Without a skill, the texts and the icon are emptied so that nothing of an earlier creature
    // remains.
    SetText(textSkillName, skill ? skill->getName() : "");
    SetText(textSkillDest, skill ? skill->GetDest(1) : "");
    SetIcon(iconSkill, skill ? skill->icon : "");
    // A passive skill has no range to show.
    SetImgActive(range, skill && skill->skillType != eSKILL_TYPE::passive);
    m_area.Show(skill);
}

void UIGradeUpTab::ResetItemList(const EntitySaveData& creature) {
    // Gives null for a cell that the host's layout lacks, instead of reading past the end of the
    // list.
    const auto cell = [&cells = m_baseDlg->ItemList_Left](size_t i) {
        return i < cells.size() ? cells[i].Get() : nullptr;
    };
    const UpgradeRecord* upgrade = UIZibbetPieceDlg::GetNextUpgrade(&creature);
    // zibbetidx also serves as the item index of the creature's own pieces.
    const ItemRecord* piece = TableMgr::Instance()->itemTable->GetRecord(creature.getRecord()->zibbetidx);
    const int32_t need = creature.GetUpNeedPiece();
    m_baseDlg->CloseItemList_Left();
    // Both piece lines show the full need, although either kind can cover part of it.
    NeededItem::Show(cell(0), creature.GetCommonPieceRecord(), creature.GetHaveCommonPiece(), need);
    NeededItem::Show(cell(1), piece, creature.GetHavePiece(), need);
    NeededItem::ShowGold(cell(2), upgrade ? upgrade->gold : 0);

    // Both kinds of pieces count together, so the button may be on while both lines are red.
    const bool isTop = creature.grade >= EntitySaveData::GetMaxGrade;
    // With a need of 30, 20 common and 15 own pieces total 35 and allow the rise, though neither
    // kind is enough alone. Gold is displayed above but does not enter this test.
    const bool canRise = !isTop && creature.GetHaveTotalPiece() >= need;
    SetImgActive(gradeUpOn, canRise);
    SetImgActive(gradeUpOff, !canRise);
    // At the top grade the host's button is hidden, whereas gradeUpOff stays on because canRise is
    // false.
    SetImgActive(m_baseDlg->btnGradeUp, !isTop);
    SetBtnEnable(m_baseDlg->btnGradeUp, canRise);
}
