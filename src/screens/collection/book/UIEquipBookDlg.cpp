/*
 * Lists equipment in rows, each with a name and its item cells. A row is filled from a set or from
 * a tamer, depending on the Open overload, and keeps the record for its refresh. The dialog lists
 * the equipment sets alone and fills its rows anew whenever it opens. A tap on an item goes to
 * NeededItem, which picks the pop-up.
 */
#include "screens/collection/book/UIEquipBookDlg.h"

#include "screens/collection/detail/NeededItem.h"
#include "tables/creature/SetTable.h"
#include "tables/creature/TamerTable.h"
#include "tables/item/ItemTable.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTextGearOfTamer = 642;

const Registered<UIEquipBookSlot> registered;
const Registered<UIEquipBookDlg> registeredDlg;

std::vector<const SetRecord*> EquipmentSets() {
    return TableMgr::Instance()->setTable->GetRecordList(eSET_TYPE::equipment);
}
}  // namespace

void UIEquipBookSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("attach", attach)("textSetName", textSetName);
}

void UIEquipBookSlot::OnCreate() {
    UISlot::OnCreate();
    m_slotList = {nullptr, attach, "UI/Slot/UIItemSlot",
                  [](UIItemSlot* cell) { NeededItem::OpenSource(cell->getItemRecord()); }};
}

void UIEquipBookSlot::Open(const SetRecord* record) {
    Open();
    // Null returns before the stored record or the cells are changed.
    if (!record) return;
    m_setRecord = record;
    ResetData();
}

void UIEquipBookSlot::Open(const TamerRecord* record) {
    Open();
    if (!record) return;
    m_tamerRecord = record;
    ResetData_TamerEquip();
}

void UIEquipBookSlot::OpenSample() {
    Open(EquipmentSets().front());
}

void UIEquipBookSlot::ResetData() {
    // A row that was opened only for a tamer has no set, so a refresh through this method leaves
    // it alone. Its content comes from ResetData_TamerEquip.
    if (!m_setRecord) return;
    SetText(textSetName, m_setRecord->getName());
    m_slotList.Fill(TableMgr::Instance()->itemTable->GetEquipItemRecordList(m_setRecord->index, 0),
                    [](UIItemSlot& cell, const ItemRecord* item) { cell.Open(item, 0); });
}

void UIEquipBookSlot::ResetData_TamerEquip() {
    // Reads the tamer without a check, so it may run only after Open has stored one.
    SetText(textSetName, Format(GetText(kTextGearOfTamer), m_tamerRecord->getName()));
    m_slotList.Fill(TableMgr::Instance()->itemTable->GetItemRecordList_Tamer(m_tamerRecord->index));
}

// UIEquipBookDlg

void UIEquipBookDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("attach", attach);
}

void UIEquipBookDlg::OnCreate() {
    UIDialog::OnCreate();
    m_slotList = {nullptr, attach, UIEquipBookSlot::kPath};
}

void UIEquipBookDlg::Open() {
    UIDialog::Open();
    ResetData();
}

void UIEquipBookDlg::ResetData() {
    m_slotList.Fill(EquipmentSets());
}
