/*
 * Builds the creature book's rows, one for each species marked as shown, and fills each row with
 * cells for the species' forms. SpeciesRows owns the list and is driven by its host through Init,
 * then Fill and Close. Taps on a row or on its forms both lead to OnClick_Slot, which opens the
 * pop-up for the row's group.
 */
#include "screens/collection/book/SpeciesRows.h"

#include "screens/collection/book/UIShowEntityDlg.h"
#include "state/creature/SaveData_Entity.h"
#include "tables/creature/EntityTable.h"
#include "ui/Screen.h"

namespace {
const Registered<UIZibbetBookSlot> registered;
}  // namespace

// UIZibbetBookSlot

void UIZibbetBookSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("attach", attach);
}

void UIZibbetBookSlot::OnCreate() {
    UISlot::OnCreate();
    // The forms lie on top of the row and would swallow its taps.
    m_slotList = {nullptr, attach, "UI/Slot/UIEntitySlot_Typical", [this](UIEntitySlot*) { OnClick(); }};
}

void UIZibbetBookSlot::Open(const EntityGroupData* group) {
    Open();
    m_entityGroup = group;
    ResetData();
}

void UIZibbetBookSlot::OpenSample() {
    Open(&TableMgr::Instance()->entityTable->getGroupList().front());
}

void UIZibbetBookSlot::ResetData() {
    if (!m_entityGroup) return;
    const auto owned = SaveData_Entity::Instance()->GetEntityData_Piece(m_entityGroup->zibbetIdx);
    m_slotList.Fill(m_entityGroup->entityList, [&](UIEntitySlot& cell, const EntityRecord* form) {
        cell.Open(form);
        // If the owned creature has evolution grade 2, forms of grades 1 and 2 are unlocked and
        // grade 3 is locked. Without an owned creature all forms are locked.
        cell.SetLock(!owned || owned->getRecord()->evolutionGrade < form->evolutionGrade);
    });
}

// SpeciesRows

void SpeciesRows::Init(SceneObject* attach) {
    // The callback keeps this, so the object must not be moved or copied after Init.
    m_slotList = {nullptr, attach, "UI/Slot/UIZibbetBookSlot",
                  [this](UIZibbetBookSlot* row) { OnClick_Slot(*row); }};
}

void SpeciesRows::Fill() {
    std::vector<const EntityGroupData*> shown;
    // Iterates by reference because the rows keep pointers to the groups, which must not point to
    // loop copies.
    for (const EntityGroupData& group : TableMgr::Instance()->entityTable->getGroupList())
        if (group.isShow) shown.push_back(&group);
    m_slotList.Fill(shown);
}

void SpeciesRows::OnClick_Slot(const UIZibbetBookSlot& row) {
    if (UIDialog::IsOpen(m_curEntityDlg)) return;
    auto* forms = UIPopup::Instance()->GetDlg<UIShowEntityDlg>(UIShowEntityDlg::kPath);
    m_curEntityDlg = forms;
    if (forms) forms->Open(row.getEntityGroup());
}
