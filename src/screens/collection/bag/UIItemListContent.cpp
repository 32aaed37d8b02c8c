/*
 * Shows one titled list of UIEquipBookSlot rows, fed with equipment sets or tamers as the bound
 * showItemType decides, and fills it anew on each opening.
 */
#include "screens/collection/bag/UIItemListContent.h"

#include "tables/creature/SetTable.h"
#include "tables/creature/TamerTable.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTextGearSets = 212;
constexpr int32_t kTextTamerGear = 392;

const Registered<UIItemListContent> registered;
}  // namespace

void UIItemListContent::Widgets(Binder& bind) {
    UIListContentBase::Widgets(bind);
    bind("slotPath", slotPath)("showItemType", showItemType);
}

void UIItemListContent::OnCreate() {
    // The list is built here and not in a constructor because attach and slotPath are set by the
    // binding.
    m_slotList = {nullptr, attach, slotPath};
}

void UIItemListContent::Open() {
    UIListContentBase::Open();
    ResetData();
}

void UIItemListContent::Close() {
    UIListContentBase::Close();
    m_slotList.CloseSlotList();
}

void UIItemListContent::ResetData() {
    const TableMgr* tables = TableMgr::Instance();
    // A type other than these two leaves the title and the rows untouched.
    if (showItemType == eITEM_TYPE::equip) {
        SetText(textTitle, GetText(kTextGearSets));
        m_slotList.Fill(tables->setTable->GetRecordList(eSET_TYPE::equipment));
    } else if (showItemType == eITEM_TYPE::tamerEquip) {
        SetText(textTitle, GetText(kTextTamerGear));
        m_slotList.Fill(tables->tamerTable->getRecordList());
    }
}
