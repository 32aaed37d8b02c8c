/*
 * Lets the player compare the item a tamer wears in one socket with another one and put that on.
 * Open stores the tamer first, since the item filter and the equip request read it, and then hands
 * the socket and its current item to the base class. Who wears an item is looked up in the shared
 * tamer data instead, so other tamers count too. Closing also steps back in the lobby.
 */
#include "screens/collection/tamer/UITamerEquipSelectDlg.h"

#include "net/requests/TamerRequests.h"
#include "screens/collection/detail/UISkillInfoDlg.h"
#include "screens/collection/tamer/TamerEquipment.h"
#include "screens/collection/tamer/UIEquipTamerInfoDlg.h"
#include "screens/lobby/UILobbyScene.h"
#include "state/creature/SaveData_Tamer.h"
#include "tables/item/ItemTable.h"
#include "ui/Screen.h"
#include "ui/displays/UIShowTitle.h"

namespace {
const Registered<UITamerEquipSelectDlg> registered;
}  // namespace

void UITamerEquipSelectDlg::Widgets(Binder& bind) {
    UIEquipSelectBase::Widgets(bind);
    bind("wornSkill", m_worn.skill)("wornOptions", m_worn.options)("wornNone", m_worn.none);
    bind("chosenSkill", m_chosen.skill)("chosenOptions", m_chosen.options)("chosenNone", m_chosen.none);
    bind("btnReroll", btnReroll);
}

void UITamerEquipSelectDlg::OnCreate() {
    UIEquipSelectBase::OnCreate();
    SetBtn(btnReroll, [this] { OnClick_Reroll(); });
}

void UITamerEquipSelectDlg::Open(const std::shared_ptr<TamerSaveData>& tamer, int socket) {
    m_saveData = tamer;
    OpenSocket(socket, tamer ? tamer->GetItemSaveData(socket) : nullptr);
    SetNotchScreen();
}

void UITamerEquipSelectDlg::OpenSample() {
    Open(SaveData_Tamer::Instance()->GetSelectTamerData(), TamerEquipment::kDeviceSocket);
}

void UITamerEquipSelectDlg::OnClick_Close() {
    UIEquipSelectBase::OnClick_Close();
    UILobbyScene::Instance()->GoBack();
}

// A tamerIdx of 0 fits every tamer, any other value only the tamer with that tableIdx: an item
// with 3 is refused for tamer 2. Without a tamer nothing fits.
bool UITamerEquipSelectDlg::Fits(const ItemRecord& record) const {
    return m_saveData && record.itemType == eITEM_TYPE::tamerEquip &&
           (record.tamerIdx == 0 || record.tamerIdx == m_saveData->tableIdx);
}

bool UITamerEquipSelectDlg::IsWornByAnyone(int64_t serial) const {
    return SaveData_Tamer::Instance()->IsEquipItem(serial) != nullptr;
}

void UITamerEquipSelectDlg::MarkWearer(UIItemSlot& slot, int64_t serial) const {
    slot.SetEquip(SaveData_Tamer::Instance()->IsEquipItem(serial));
}

void UITamerEquipSelectDlg::ResetChangeInfo() {
    ShowSide(m_worn, getEquipedItem());
    ShowSide(m_chosen, GetChosen());
    // The device socket compares skills and has no options to roll, so the button is hidden there.
    // Elsewhere it stays visible but is enabled only while an item is chosen.
    SetImgActive(btnReroll, m_socket != TamerEquipment::kDeviceSocket);
    SetBtnEnable(btnReroll, GetChosen() != nullptr);
}

void UITamerEquipSelectDlg::ShowSide(const Side& side, const std::shared_ptr<ItemSaveData>& item) {
    const ItemRecord* record = item ? item->getRecord() : nullptr;
    const bool isDevice = m_socket == TamerEquipment::kDeviceSocket;
    // Both displays close first, so that nothing of the previous item stays when the side turns
    // empty.
    side.skill->Close();
    side.options->Close();
    if (record) isDevice ? side.skill->Open(record->getSkillRecord(), 1) : side.options->Open(item);
    SetImgActive(side.none, !record);
}

// Needs a tamer, as m_saveData is read without a check. A serial of 0 is sent too, only without
// the log line.
void UITamerEquipSelectDlg::SendEquip(int64_t serial, ResultAction onResult) {
    if (serial != 0) Log::Info("Equip Packet");
    Send(PacketData_TamerItemEquip{m_saveData->tableIdx, serial, m_socket}, std::move(onResult));
}

void UITamerEquipSelectDlg::OpenInfo(const std::shared_ptr<ItemSaveData>& item) {
    UILobbyScene::Instance()->OpenDlg<UIEquipTamerInfoDlg>(item);
}

void UITamerEquipSelectDlg::OnClick_Reroll() {
    if (const auto item = GetChosen()) TamerEquipment::RerollOptions(item->slot);
}
