/*
 * Lists the tamers and shows the selected one with its buff, its device and the button that fits
 * its state. ResetData rebuilds the cells and passes the one in use to OnClick_Slot, the same path
 * as a click, which sets the selection and then refreshes the device and the buttons. Buying and
 * changing go out as requests, and their successful results lead back to ResetData.
 */
#include "screens/collection/tamer/UITamerDlg.h"

#include "net/requests/TamerRequests.h"
#include "screens/collection/tamer/TamerEquipment.h"
#include "screens/collection/tamer/UIEquipTamerInfoDlg.h"
#include "screens/collection/tamer/UITamerEquipSelectDlg.h"
#include "state/account/SaveData_Wealth.h"
#include "state/creature/SaveData_Tamer.h"
#include "state/item/SaveData_Inven.h"
#include "tables/creature/TamerTable.h"
#include "tables/item/ItemTable.h"
#include "ui/CostColor.h"
#include "ui/Screen.h"
#include "ui/displays/UIShowTamerBuff.h"

namespace {
constexpr int32_t kTextTamerJoins = 1034;
constexpr int32_t kTextAskBuy = 1215;
constexpr int32_t kTextInfo = 41107;
constexpr int32_t kTextEquip = 41110;

const Registered<UITamerDlg> registered;

bool IsOwned(const TamerRecord* record) {
    return SaveData_Tamer::Instance()->GetTamerData(record->index) != nullptr;
}

// The price and its currency come from SaveData_Tamer and not from the selected cell. With a price
// of zero or less the player is never short.
bool IsShortOfPrice() {
    const SaveData_Tamer& tamers = *SaveData_Tamer::Instance();
    const SaveData_Wealth& wallet = *SaveData_Wealth::Instance();
    const int32_t price = tamers.GetCurCost();
    if (price <= 0) return false;
    const eASSET_KIND currency = tamers.GetCurCostType();
    return SaveData_Wealth::IsUseAssetKind(currency) ? wallet.IsShort(currency, price)
                                                     : wallet.IsShort(tamers.GetCostType(), price);
}
}  // namespace

void UITamerDlg::Widgets(Binder& bind) {
    UILobbyDlg::Widgets(bind);
    bind("list", list)("textHaveCount", textHaveCount)("imgTamer", imgTamer)("textTamerName", textTamerName);
    bind("btnBuy", btnBuy)("textCost", textCost)("imgCost", imgCost)("btnSelect", btnSelect)("inUse", inUse);
    bind("m_Device", m_Device)("textItemTitle", textItemTitle)("textItemDest", textItemDest);
    bind("noDevice", noDevice)("tamerBuff", tamerBuff)("cheer", cheer);
}

void UITamerDlg::OnCreate() {
    UILobbyDlg::OnCreate();
    // Only the device is refreshed, since ResetData would move the selection back to the tamer in
    // use.
    Watch<SaveData_Inven>([this] { ResetTamerItem(); });  // the device may be improved from here
    SetBtn(btnBuy, [this] { OnClick_Buy(); });
    SetBtn(btnSelect, [this] { OnClick_Select(); });
    m_Device->clickSlotAction = [this](UISlot*) { OnClick_ItemSlot(); };
    // The change button does the same as a click on the slot; OnClick_ItemSlot decides what to
    // open.
    m_Device->equipChangeAction = m_Device->clickSlotAction;
    m_slotList = {list, "UI/Slot/UITamerSlot", [this](UITamerSlot* slot) { OnClick_Slot(slot); }};
}

void UITamerDlg::Open() {
    UILobbyDlg::Open();
    SetImgActive(cheer, false);
    ResetData();
}

void UITamerDlg::ResetData() {
    const auto& table = TableMgr::Instance()->tamerTable->getRecordList();
    std::vector<const TamerRecord*> tamers(table.begin(), table.end());
    // Owned tamers come first because false sorts before true: owned 5 gives (false, 5), which
    // precedes unowned 2 with (true, 2).
    std::ranges::sort(tamers, {},
                      [](const TamerRecord* tamer) { return std::pair(!IsOwned(tamer), tamer->index); });
    m_slotList.SetSelect(nullptr);
    m_slotList.Fill(tamers, [this](UITamerSlot& slot, const TamerRecord* tamer) {
        slot.Open(tamer);
        if (!IsOwned(tamer)) slot.SetUnLock();
        // The mark must be set before OnClick_Slot runs, as ResetButtons reads isUse from the
        // selected cell.
        slot.SetUse(tamer->index == SaveData_Tamer::Instance()->select);
        if (slot.isUse()) OnClick_Slot(&slot);
    });
    SetText(textHaveCount, Format("{0}/{1}", std::ranges::count_if(tamers, IsOwned), tamers.size()));
}

std::shared_ptr<TamerSaveData> UITamerDlg::GetSelectTamer() const {
    const UITamerSlot* slot = m_slotList.getSelect();
    return slot ? SaveData_Tamer::Instance()->GetTamerData(slot->getRecord()->index) : nullptr;
}

void UITamerDlg::ResetTamerItem() {
    const std::shared_ptr<TamerSaveData> tamer = GetSelectTamer();
    // This is null if no cell is selected, the tamer is not owned or its socket is empty; the slot
    // and texts then show the empty state.
    const auto device = tamer ? tamer->GetItemSaveData(TamerEquipment::kDeviceSocket) : nullptr;
    const ItemRecord* record = device ? device->getRecord() : nullptr;
    m_Device->Open_Equip(device);
    // Only an owned tamer can be equipped. Its button offers the details of a device that is
    // there, or else the choice of one.
    SetBtnEnable(m_Device->btnEquipChange, tamer != nullptr);
    SetText(LabelOf(m_Device->btnEquipChange), GetText(device ? kTextInfo : kTextEquip));
    SetText(textItemTitle, record ? record->getName() : "");
    SetText(textItemDest, record ? record->getDest() : "");
    SetImgActive(noDevice, !record);
}

void UITamerDlg::ResetButtons() {
    const SaveData_Tamer* tamers = SaveData_Tamer::Instance();
    // A cell must be selected by now; OnClick_Slot sets the selection before it calls this.
    const bool isOwned = GetSelectTamer() != nullptr, isUse = m_slotList.getSelect()->isUse();
    SetImgActive(btnBuy, !isOwned);
    SetImgActive(btnSelect, isOwned && !isUse);
    SetImgActive(inUse, isOwned && isUse);
    if (isOwned) return;
    SetIcon(imgCost, tamers->GetCurCostIcon());
    SetText(textCost, Util::GetGoldText_T1(tamers->GetCurCost()));
    SetTextColor(textCost, GetCostColor(IsShortOfPrice()));
}

void UITamerDlg::OnClick_Slot(UITamerSlot* slot) {
    m_slotList.SetSelect(slot);
    const TamerRecord* record = slot->getRecord();
    SetIcon(imgTamer, record->GetTamerIcon(eICON_TYPE::main));
    SetText(textTamerName, record->getName());
    tamerBuff->Open(record);
    ResetTamerItem();
    ResetButtons();
}

void UITamerDlg::OnClick_ItemSlot() {
    // A worn device opens its details, the empty slot of an owned tamer leads to the choice of
    // equipment, and for an unowned tamer nothing happens.
    if (const auto& device = m_Device->getSaveData())
        UILobbyScene::Instance()->OpenDlg<UIEquipTamerInfoDlg>(device);
    else if (const auto tamer = GetSelectTamer())
        LeaveFor<UITamerEquipSelectDlg>(tamer, TamerEquipment::kDeviceSocket);
}

void UITamerDlg::OnClick_Buy() {
    if (!m_slotList.getSelect()) return;
    UIPopup* popup = UIPopup::Instance();
    const SaveData_Tamer* tamers = SaveData_Tamer::Instance();
    // A player who is short gets the charge message instead of the question, so no purchase is
    // sent from here.
    if (IsShortOfPrice())
        popup->OpenMsg_Charge(AssetDefine::GetName(tamers->GetCostType()),
                              UILobbyScene::Instance()->GetChargeEvent(tamers->GetCurCostType()));
    else
        popup->OpenMsg_OkCancel(GetText(kTextAskBuy), Guard([this] { OkEventBuy(); }));
}

void UITamerDlg::OkEventBuy() {
    // Buys the tamer that is selected when the player confirms, and sends nothing if the selection
    // is gone.
    if (const UITamerSlot* slot = m_slotList.getSelect())
        Send(PacketData_TamerBuy{slot->getRecord()->index}, &UITamerDlg::OnResult_Buy);
}

void UITamerDlg::OnClick_Select() {
    if (const auto tamer = GetSelectTamer())
        Send(PacketData_TamerChange{tamer->tableIdx}, &UITamerDlg::OnResult_Select);
}

void UITamerDlg::OnResult_Buy(eRESULT result, const PacketData_TamerBuy& request) {
    if (result != eRESULT::succ) return;
    // The record comes from the request and not from the selection, which may have changed before
    // the answer arrived.
    const TamerRecord* record = TableMgr::Instance()->tamerTable->GetRecord(request.tableIdx);
    if (!record) return Log::Info("UITamerDlg: NULL Slot Record.");
    UIPopup::Instance()->OpenMsg_icon(GetText(kTextTamerJoins), record->GetTamerIcon(eICON_TYPE::icon), "",
                                      GetText(kTextReceived), {}, {}, {}, "UI/Dlg/UITamerIconNotifyDlg");
    // The order depends on ownership, so a purchase rebuilds the list; this also selects the tamer
    // in use again.
    ResetData();
}

void UITamerDlg::OnResult_Select(eRESULT result) {
    if (result != eRESULT::succ) return;
    ResetData();
    Equipment::Cheer(cheer);
}
