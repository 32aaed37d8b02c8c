/*
 * Shows a cell for each form of a species, and opens the skill preview of a tapped form. Open
 * stores the group before ResetData reads it. While a preview is open, checkClick blocks further
 * taps.
 */
#include "screens/collection/book/UIShowEntityDlg.h"

#include "screens/collection/detail/UIShowSkillDlg.h"
#include "tables/creature/EntityTable.h"
#include "ui/Sample.h"
#include "ui/Screen.h"

namespace {
const Registered<UIShowEntityDlg> registered;
}  // namespace

void UIShowEntityDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("attach", attach)("TargetSpacing_X", TargetSpacing_X);
}

void UIShowEntityDlg::OnCreate() {
    UIDialog::OnCreate();
    m_slotList = {nullptr, attach, "UI/Slot/UIEntityShowSlot",
                  [this](UIEntityShowSlot* cell) { OnClick_Slot(*cell); }};
}

void UIShowEntityDlg::Open(const EntityGroupData* group) {
    Open();
    m_entityGroup = group;
    ResetData();
    SoundMgr::Instance()->Play("Sound/fx/pop_up");
}

void UIShowEntityDlg::OpenSample() {
    Open(TableMgr::Instance()->entityTable->GetEntityGroup(Sample::Species()->zibbetidx));
}

void UIShowEntityDlg::ResetData() {
    // Cleared ahead of the null check, so a refresh accepts taps again even without a group.
    checkClick = false;
    if (!m_entityGroup) return;
    m_slotList.Fill(m_entityGroup->entityList, [this](UIEntityShowSlot& cell, const EntityRecord* form) {
        cell.Open(form);
        // At a spacing of 2000, the cell with index 2 is given 4000.
        cell.SetSpacing(cell.IndexSlot * TargetSpacing_X);
    });
}

void UIShowEntityDlg::OnClick_Slot(const UIEntityShowSlot& cell) {
    if (checkClick) return;
    auto* preview = UIPopup::Instance()->GetDlg<UIShowSkillDlg>(UIShowSkillDlg::kPath);
    if (!preview) return;
    // Set only once the preview is known to exist, or taps would stay blocked, and before Open, so
    // that it cannot overwrite the callback's reset.
    checkClick = true;
    preview->Open(cell.getRecord(), Guard([this] { checkClick = false; }));
}
