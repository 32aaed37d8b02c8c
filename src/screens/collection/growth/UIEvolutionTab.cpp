/*
 * Fills the evolution page inside its host dialog, m_baseDlg, whose material cells and evolve
 * button it also controls. ResetData finds the next form, lets ResetMaterials fill the cells and
 * report whether the stock suffices, and sets the buttons from that answer. The preview, the texts
 * and the info button describe the next form, while the costs come from the creature's current
 * record.
 */
#include "screens/collection/growth/UIEvolutionTab.h"

#include "screens/collection/detail/NeededItem.h"
#include "screens/collection/detail/UIShowSkillDlg.h"
#include "screens/collection/detail/UIZibbetEquipDlg.h"
#include "state/creature/EntitySaveData.h"
#include "state/item/SaveData_Inven.h"
#include "tables/creature/EntityTable.h"
#include "tables/item/ItemTable.h"
#include "ui/Screen.h"
#include "ui/cells/UIItemSlot.h"
#include "ui/displays/UIShowEntityRT.h"
#include "ui/widgets/UIImgSelect.h"

namespace {
const Registered<UIEvolutionTab> registered;
}  // namespace

void UIEvolutionTab::Widgets(Binder& bind) {
    UIZibbetEquipPage::Widgets(bind);
    bind("textLv", textLv)("textEvoleGrade", textEvoleGrade)("textName", textName)("btnInfo", btnInfo);
    bind("showEntity", showEntity)("btnOn", btnOn)("btnOff", btnOff)("grade", grade);
}

void UIEvolutionTab::OnCreate() {
    SetBtn(btnInfo, [this] { OnClick_Info(); });
}

void UIEvolutionTab::ResetData() {
    const EntitySaveData* creature = m_baseDlg ? m_baseDlg->getSaveData().get() : nullptr;
    if (EntitySaveData::IsEmpty(creature)) return;
    m_baseDlg->SetEntityInfo(false);
    m_baseDlg->ShowGrowthPage(m_baseDlg->btnEvol);
    const EntityRecord* next = GetNextForm();
    if (!next) return grade->Close();

    const EntityRecord& record = *creature->getRecord();
    const bool isEnough = ResetMaterials(record), isGrown = UIZibbetEquipDlg::IsFullyGrown(record);
    // At most one of the two markers is on, and a fully grown creature shows neither, nor the
    // evolve button.
    SetImgActive(btnOn, !isGrown && isEnough);
    SetImgActive(btnOff, !isGrown && !isEnough);
    SetImgActive(m_baseDlg->btnEvol, !isGrown);
    SetBtnEnable(m_baseDlg->btnEvol, isEnough);

    // Grades start at 1 and the images at 0, so grade 3 selects index 2.
    grade->SetIndex(creature->grade - 1);
    showEntity->Open(next);
    SetText(textLv, Format("LV.{0}", creature->GetLevel()));
    SetText(textEvoleGrade, Define::GetEvolutionText(next->evolutionGrade));
    SetText(textName, next->getName());
}

bool UIEvolutionTab::ResetMaterials(const EntityRecord& record) {
    // Clears cells that an earlier creature with more materials may have filled.
    m_baseDlg->CloseItemList_Left();
    bool isEnough = true;
    // Ids and counts are parallel lists, so an id without a count is ignored: three ids and two
    // counts give two materials.
    for (size_t i = 0; i < std::min(record.evolutionItemIdx.size(), record.evolutionItemCount.size()); ++i) {
        const int32_t itemIdx = record.evolutionItemIdx[i], need = record.evolutionItemCount[i];
        const int32_t have = SaveData_Inven::Instance()->GetHaveCount(itemIdx);
        // One shortage, such as 3 held of 5, makes the result false for good, but the loop goes on
        // so that the other materials are still shown.
        isEnough &= have >= need;
        // A material without a cell is not drawn, yet it has already counted towards isEnough.
        if (i < m_baseDlg->ItemList_Left.size())
            NeededItem::Show(m_baseDlg->ItemList_Left[i], TableMgr::Instance()->itemTable->GetRecord(itemIdx),
                             have, need);
    }
    return isEnough;
}

void UIEvolutionTab::Close() {
    UIZibbetEquipPage::Close();
    // The preview made by showEntity->Open is released with the page.
    showEntity->Delete();
}

const EntityRecord* UIEvolutionTab::GetNextForm() const {
    const EntityRecord* record = m_baseDlg ? m_baseDlg->getRecord() : nullptr;
    if (!record) return nullptr;
    // The next form shares zibbetidx and is one evolution grade higher: from grade 2 it looks for
    // grade 3. Callers must expect null when there is none.
    return TableMgr::Instance()->entityTable->GetRecord_evolution(record->zibbetidx,
                                                                  record->evolutionGrade + 1);
}

void UIEvolutionTab::OnClick_Info() {
    const EntityRecord* next = GetNextForm();
    if (!next) return;
    UIPopup::Instance()->OpenDlg<UIShowSkillDlg>(next);
}
