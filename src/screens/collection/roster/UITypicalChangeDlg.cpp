/*
 * Lists creature forms by grade and stores the chosen one in SaveData_Deck. Opening the dialog or
 * changing the tab refills the list and drops the selection. A tap then decides which button is
 * visible: the one that saves the form and closes, or the one that only closes.
 */
#include "screens/collection/roster/UITypicalChangeDlg.h"

#include "state/creature/SaveData_Entity.h"
#include "state/device/SaveData_Deck.h"
#include "tables/creature/EntityTable.h"
#include "ui/Screen.h"

namespace {
const Registered<UITypicalChangeDlg> registered;
}  // namespace

void UITypicalChangeDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("btnChange", btnChange)("btnConfirm", btnConfirm)("list", list)("tabGroup", tabGroup);
}

void UITypicalChangeDlg::OnCreate() {
    UIDialog::OnCreate();
    tabGroup->clickTab = [this](UITabBtn*) { ResetData(); };
    SetBtn(btnChange, [this] { OnClick_Change(); });
    SetBtn(btnConfirm, [this] { OnClick_Close(); });
    m_slotList = {list, "UI/Slot/UIEntitySlot_Typical", [this](UIEntitySlot* cell) { OnClick_Slot(cell); }};
}

void UITypicalChangeDlg::Open() {
    UIDialog::Open();
    tabGroup->SetSelect(0, false);
    ResetData();
}

void UITypicalChangeDlg::ResetData() {
    // Tab 0 takes the forms of all grades, and tab n those of evolutionGrade n + 1, so tab 1 lists
    // grade 2.
    const int tabIdx = tabGroup->getSelect();
    std::vector<const EntityRecord*> forms;
    for (const EntityGroupData& group : TableMgr::Instance()->entityTable->getGroupList())
        for (const EntityRecord* form : group.entityList)
            if (group.isShow && (tabIdx == 0 || form->evolutionGrade == tabIdx + 1)) forms.push_back(form);

    OnClick_Slot(nullptr);  // the selected cell is about to show another form
    const EntityRecord* typical = SaveData_Deck::Instance()->GetTypicalEntity();
    m_slotList.Fill(forms, [&](UIEntitySlot& cell, const EntityRecord* form) {
        const auto owned = SaveData_Entity::Instance()->GetEntityData_Piece(form->zibbetidx);
        cell.Open(form);
        // A form is locked if its species is not owned or has not grown that far. An owned
        // creature of grade 2 unlocks the forms of grades 1 and 2 but not 3.
        cell.SetLock(!owned || owned->getRecord()->evolutionGrade < form->evolutionGrade);
        cell.SetEquip(form == typical);
    });
    m_slotList.SetScrollValue(1, eSCROLL_TYPE::vertical);
}

void UITypicalChangeDlg::OnClick_Slot(UIEntitySlot* cell) {
    m_slotList.SetSelect(cell);
    // No selection counts as a locked form, so one of the two buttons is visible at any time.
    const bool canChange = cell && !cell->isLock();
    SetImgActive(btnChange, canChange);
    SetImgActive(btnConfirm, !canChange);
}

void UITypicalChangeDlg::OnClick_Change() {
    const UIEntitySlot* cell = m_slotList.getSelect();
    if (!cell || !cell->getRecord()) return;
    SaveData_Deck::Instance()->SetTypicalEntitiy(cell->getRecord()->index);
    Close();
}
