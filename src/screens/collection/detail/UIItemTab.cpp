/*
 * Draws one cell for each socket of the host's creature and routes the clicks on them. A click on
 * a filled cell opens the item's details, while an empty cell goes straight to the choice of an
 * item, which a cell's change action opens too.
 */
#include "screens/collection/detail/UIItemTab.h"

#include "screens/collection/detail/UIZibbetEquipDlg.h"
#include "screens/collection/equipment/Equipment.h"
#include "screens/collection/equipment/UIEqipItemInfo.h"
#include "screens/collection/equipment/UIEquipItemInfoDlg.h"
#include "screens/collection/equipment/UIEquipItemSelectDlg.h"
#include "screens/lobby/UILobbyScene.h"
#include "state/creature/EntitySaveData.h"
#include "ui/Screen.h"

namespace {
const Registered<UIItemTab> registered;
}  // namespace

void UIItemTab::Widgets(Binder& bind) {
    UIZibbetEquipPage::Widgets(bind);
    bind("attachSlot", attachSlot)("eqipItemInfo", eqipItemInfo);
}

void UIItemTab::OnCreate() {
    m_itemSlotList = {nullptr, attachSlot, "UI/Slot/UIItemSlot_Info_equip",
                      [this](UIItemSlot* cell) { OnClick_Slot(*cell); }};
}

void UIItemTab::Open(UIZibbetEquipDlg* host) {
    // The base call stores the host and runs ResetData, so the cells are drawn before the next
    // line hands the creature to the info part.
    UIZibbetEquipPage::Open(host);
    eqipItemInfo->Open(host->getSaveData());
}

void UIItemTab::ResetData() {
    if (!m_baseDlg) return;
    m_baseDlg->ShowTabbedPage();
    const auto& creature = m_baseDlg->getSaveData();
    if (EntitySaveData::IsEmpty(creature.get())) return Log::Error("error");
    eqipItemInfo->ResetData();
    m_itemSlotList.FillCount(Equipment::kSockets, [&](UIItemSlot& cell, int socket) {
        cell.Open_Equip(creature->GetItemSaveData(socket));
        cell.equipChangeAction = [this](UIItemSlot* changed) { OnClick_Change(*changed); };
        // Stored for empty sockets too, because OnClick_Change has no item to go by there and
        // tells the selection dialog the socket through this index.
        cell.equipSlotIdx = socket;
    });
}

void UIItemTab::OnClick_Slot(const UIItemSlot& cell) {
    if (!cell.getSaveData()) return OnClick_Change(cell);
    UILobbyScene::Instance()->OpenDlg<UIEquipItemInfoDlg>(m_baseDlg->getSaveData(), cell.getSaveData());
}

void UIItemTab::OnClick_Change(const UIItemSlot& cell) {
    UILobbyScene::Instance()->OpenDlg<UIEquipItemSelectDlg>(m_baseDlg->getSaveData(), cell.equipSlotIdx);
}
