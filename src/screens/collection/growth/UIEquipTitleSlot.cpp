/*
 * Shows the title options of an item and opens the change dialog for it. Open keeps the item in
 * m_item, which the button reads when it is clicked, so it follows the item opened last.
 */
#include "screens/collection/growth/UIEquipTitleSlot.h"

#include "screens/collection/growth/UITitleChangeDlg.h"
#include "tables/base/TableEnums.h"
#include "ui/Sample.h"
#include "ui/Screen.h"
#include "ui/cells/UITitleSlot.h"

namespace {
const Registered<UIEquipTitleSlot> registered;
}  // namespace

void UIEquipTitleSlot::Widgets(Binder& bind) {
    bind("titleSlot", titleSlotList)("btnChange", btnChange);
}

void UIEquipTitleSlot::OnCreate() {
    SetBtn(btnChange, [this] { UITitleChangeDlg::OpenFor(m_item); });
}

void UIEquipTitleSlot::Open(const std::shared_ptr<ItemSaveData>& item) {
    Open();
    if (!item) return;
    m_item = item;
    // Widget i shows option i, so the number of bound widgets sets how many options appear.
    for (int i = 0; i < std::ssize(titleSlotList); ++i) titleSlotList[i]->Open(item->GetTitleData(i));
}

void UIEquipTitleSlot::OpenSample() {
    Open(Sample::Item(eITEM_TYPE::equip));
}
