/*
 * Runs the choice of an item for one socket: it lists the candidates, tracks the selection and
 * sends the change. OpenSocket resets the state and calls ResetData, which refills the list and
 * ends in Select; a tap on a slot enters at Select too. Select sets the buttons and lets the
 * derived class redraw its comparison. Wear changes m_equipedItem only after a successful answer.
 */
#include "screens/collection/equipment/UIEquipSelectBase.h"

#include "screens/collection/equipment/Equipment.h"
#include "state/item/SaveData_Inven.h"
#include "tables/item/ItemTable.h"
#include "ui/Screen.h"

void UIEquipSelectBase::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("list", list)("textItemName", textItemName);
    bind("btnEquip", btnEquip)("btnRemove", btnRemove)("btnInfo", btnInfo);
}

void UIEquipSelectBase::OnCreate() {
    UIDialog::OnCreate();
    Watch<SaveData_Inven>();
    m_slotList = {list, "UI/Slot/UIItemSlot", [this](UIItemSlot* slot) { Select(slot); }};
    SetBtn(btnEquip, [this] { Wear(GetChosen()); });
    SetBtn(btnRemove, [this] { Wear(nullptr); });
    SetBtn(btnInfo, [this] { OpenInfo(GetChosen()); });
}

void UIEquipSelectBase::OpenSocket(int socket, std::shared_ptr<ItemSaveData> worn) {
    Open();
    m_socket = socket;
    m_equipedItem = std::move(worn);
    // Dropping the old selection first makes ResetData fall back to the item worn in the new
    // socket.
    m_slotList.SetSelect(nullptr);
    ResetData();
    list->SetVerticalPosition(1);
}

void UIEquipSelectBase::ResetData() {
    // Held before Fill, because the selected slot may be given another item there.
    const std::shared_ptr<ItemSaveData> chosen = GetChosen() ? GetChosen() : m_equipedItem;
    SaveList<ItemSaveData> items = Equipment::Find([this](const ItemSaveData&, const ItemRecord& record) {
        return record.socket == m_socket && Fits(record);
    });
    // Worn items move to the front, and the stable partition keeps the order from Find within both
    // groups.
    std::stable_partition(items.begin(), items.end(),
                          [this](const auto& item) { return IsWornByAnyone(item->slot); });
    UIItemSlot* chosenSlot = nullptr;
    m_slotList.Fill(items, [&](UIItemSlot& slot, const std::shared_ptr<ItemSaveData>& item) {
        slot.Open(item);
        MarkWearer(slot, item->slot);
        // Matched by identity, not by position. If the item has left the list, chosenSlot stays
        // null and the selection is cleared.
        if (item == chosen) chosenSlot = &slot;
    });
    Select(chosenSlot);
}

void UIEquipSelectBase::OnClick_Close() {
    UIDialog::OnClick_Close();
    m_slotList.SetSelect(nullptr);
}

std::shared_ptr<ItemSaveData> UIEquipSelectBase::GetChosen() const {
    return getSelectSlot() ? getSelectSlot()->getSaveData() : nullptr;
}

void UIEquipSelectBase::Select(UIItemSlot* slot) {
    m_slotList.SetSelect(slot);
    const std::shared_ptr<ItemSaveData> chosen = GetChosen();
    // The null test matters: with an empty socket and no choice both pointers are null, and the
    // remove button must not appear.
    const bool isWorn = chosen && chosen == m_equipedItem;
    SetText(textItemName, chosen ? chosen->getRecord()->getName() : "");
    SetImgActive(btnEquip, !isWorn);
    SetImgActive(btnRemove, isWorn);
    SetBtnEnable(btnEquip, chosen != nullptr);
    SetBtnEnable(btnInfo, chosen != nullptr);
    ResetChangeInfo();
}

void UIEquipSelectBase::Wear(const std::shared_ptr<ItemSaveData>& item) {
    SendEquip(item ? item->slot : 0, [this, item](eRESULT result) {
        if (result != eRESULT::succ) return;
        m_equipedItem = item;
        SoundMgr::Instance()->Play(item ? "sound/fx/crest_equip" : "sound/fx/crest_disarm");
        // The answer may come when the dialog is already closed or closing.
        if (isOpen() && !IsClosing()) OnClick_Close();
    });
}
