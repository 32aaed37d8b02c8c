/*
 * Sells shields for a territory and further levels of the soul storage, both priced by a
 * CragmereSoulUpgradeRecord. A shield takes two dialogs: the list of offers hands the chosen
 * record and the map id to the confirmation, which sends the request. The storage dialog needs no
 * second step and sells the record given to Open. Each purchase is checked against SaveData_Wealth
 * before its request goes out. The dialogs hold plain pointers to table records, so those records
 * must outlive them.
 */
#include "screens/social/island/IslandPurchases.h"

#include "net/requests/IslandRequests.h"
#include "screens/lobby/UILobbyScene.h"
#include "state/account/SaveData_Wealth.h"
#include "tables/item/ItemTable.h"
#include "tables/social/CragmereSoulUpgradeTable.h"
#include "ui/CostColor.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTextShieldHours = 622;
constexpr int32_t kTextStorageStep = 5000036;
constexpr int32_t kTextNoMaterials = 5000043;
constexpr int32_t kTextShieldUp = 5000044;
constexpr int32_t kTextShieldFailed = 5000045;
constexpr Color kAffordable{0.3f, 0.4f, 0.5f, 1};

const Registered<UICragmereShieldBuyDlg> registeredList;
const Registered<UICragmereSBPoPDlg> registeredConfirmation;
const Registered<UICragmereSoulUpgradeDlg> registeredStorage;

const ItemRecord* GetCostItem(const CragmereSoulUpgradeRecord& step) {
    return TableMgr::Instance()->itemTable->GetRecord(step.m_costIdx);
}

std::string GetCostIcon(const CragmereSoulUpgradeRecord& step) {
    const ItemRecord* item = GetCostItem(step);
    return item ? item->icon : "";
}

bool IsShort(const CragmereSoulUpgradeRecord& step) {
    // Having exactly the price is enough: 500 held against a price of 500 is not short.
    return SaveData_Wealth::Instance()->GetWealth(step.m_costIdx) < step.upgradeValue;
}

void RefuseShield(const ItemRecord* cost) {
    UIPopup* popup = UIPopup::Instance();
    // A missing item record counts as type none and ends in the general message. The name is read
    // only for gold, where cost cannot be null.
    const eITEM_TYPE type = cost ? cost->itemType : eITEM_TYPE::none;
    if (type == eITEM_TYPE::gold)
        popup->OpenMsg_OkCancel(Format(GetText(kTextShortOf), cost->getName()),
                                [] { UIPopup::Instance()->OpenChargeGold(); });
    else if (type == eITEM_TYPE::cash)
        popup->OpenMsg_OkCancel(GetText(kTextNoDiamonds), {});
    else
        popup->OpenMsg_Ok(GetText(kTextNoMaterials));
}
}  // namespace

bool Island::CheckCost(const CragmereSoulUpgradeRecord& step) {
    if (!IsShort(step)) return true;
    // Even when the way to top up is opened, the answer stays false: the player has to press the
    // buy button again afterwards.
    if (const ItemRecord* item = GetCostItem(step)) UILobbyScene::Instance()->OpenChargeDlg(item->itemType);
    return false;
}

// The offers of shields

void UICragmereShieldBuyDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("btnItem", m_btnItem)("icon", icon)("titletext", titletext);
    bind("costImg", costImg)("costtext", costtext);
}

void UICragmereShieldBuyDlg::OnCreate() {
    UIDialog::OnCreate();
    Watch<SaveData_Wealth>();
    // The index is captured by value, as each button must keep its own column after the loop has
    // ended.
    for (size_t i = 0; i < m_btnItem.size(); ++i) SetBtn(m_btnItem[i], [this, i] { Buy(i); });
}

void UICragmereShieldBuyDlg::Open(int32_t mapId) {
    Open();
    m_mapId = mapId;
    ResetData();
}

void UICragmereShieldBuyDlg::ResetData() {
    m_list = TableMgr::Instance()->cragmereSoulUpgradeTable->GetRecordList(F_UpgradeType::shield);
    // The five widget lists are bound separately and may differ in length. Stopping at the
    // shortest keeps every index below valid.
    const size_t columns =
        std::min({m_btnItem.size(), icon.size(), titletext.size(), costImg.size(), costtext.size()});
    for (size_t i = 0; i < columns; ++i) {
        // With three columns and two shields, the third button is hidden and the rest of its
        // column is skipped.
        SetImgActive(m_btnItem[i], i < m_list.size());
        if (i >= m_list.size()) continue;
        const CragmereSoulUpgradeRecord& shield = *m_list[i];
        SetIcon(icon[i], shield.icon);
        SetText(titletext[i], Format(GetText(shield.m_nameIdx), shield.zibsoulValue));
        SetIcon(costImg[i], GetCostIcon(shield));
        SetText(costtext[i], Util::GetGoldText_T1(shield.upgradeValue));
        SetTextColor(costtext[i], IsShort(shield) ? GetCostColor(true) : kAffordable);
    }
}

void UICragmereShieldBuyDlg::Buy(size_t column) {
    // m_btnItem can be longer than the list of shields, and every button has a handler, so the
    // column is checked here too.
    if (column >= m_list.size()) return;
    UILobbyScene::Instance()->OpenDlg<UICragmereSBPoPDlg>(m_list[column], m_mapId);
    Close();
}

// The confirmation

void UICragmereSBPoPDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("btnBuy", btn_Buy)("textDesc", m_textDesc)("textValue", m_textValue);
    bind("textCost", m_textCostValue)("imgCost", m_imgCost);
}

void UICragmereSBPoPDlg::OnCreate() {
    UIDialog::OnCreate();
    SetBtn(btn_Buy, [this] { OnClickBuy(); });
}

void UICragmereSBPoPDlg::Open(const CragmereSoulUpgradeRecord* record, int32_t mapId) {
    Open();
    // This returns before m_record is set, so the rest of the dialog can rely on the record of a
    // successful Open.
    if (!record) return Close();
    m_record = record;
    mapID = mapId;
    SetText(m_textDesc, Format(GetText(record->m_descIdx), record->zibsoulValue));
    SetText(m_textValue, Format(GetText(kTextShieldHours), record->zibsoulValue));
    SetText(m_textCostValue, Util::GetGoldText_T1(record->upgradeValue));
    SetIcon(m_imgCost, GetCostIcon(*record));
}

void UICragmereSBPoPDlg::OpenSample() {
    Open(TableMgr::Instance()->cragmereSoulUpgradeTable->GetRecord(F_UpgradeType::shield, 0), 1);
}

void UICragmereSBPoPDlg::OnClick_Close() {
    UIDialog::OnClick_Close();
    // Passes the map id back, so that the offers still apply to the same territory.
    UILobbyScene::Instance()->OpenDlg<UICragmereShieldBuyDlg>(mapID);
}

void UICragmereSBPoPDlg::OnClickBuy() {
    // Checked at the press and not on opening, because the wealth may have changed in between.
    if (IsShort(*m_record)) return RefuseShield(GetCostItem(*m_record));
    PacketData_CragmereItemUse request{mapID, m_record->index};
    request.isReportRefusal = true;
    Send(std::move(request), &UICragmereSBPoPDlg::OnResult);
}

void UICragmereSBPoPDlg::OnResult(eRESULT result) {
    // Close is called instead of OnClick_Close, which would bring the offers back after the
    // purchase was answered.
    Close();
    UIPopup::Instance()->OpenMsg_Ok(GetText(result == eRESULT::succ ? kTextShieldUp : kTextShieldFailed));
}

// The storage

void UICragmereSoulUpgradeDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("textDest2", textDest2)("imgCost", imgCost)("textCost", textCost)("btnBuy", btnBuy);
}

void UICragmereSoulUpgradeDlg::OnCreate() {
    UIDialog::OnCreate();
    Watch<SaveData_Wealth>();
    SetBtn(
        btnBuy, [this] { OnClick_Buy(); }, false);
}

void UICragmereSoulUpgradeDlg::Open(const CragmereSoulUpgradeRecord* record) {
    Open();
    m_record = record;
    ResetData();
}

void UICragmereSoulUpgradeDlg::OpenSample() {
    const BattleMapReposit* storage = SaveData_Cragmere::Instance()->m_BattleMapReposit.get();
    Open(storage ? storage->getNextUpgradeRecord() : nullptr);
}

void UICragmereSoulUpgradeDlg::ResetData() {
    const BattleMapReposit* storage = SaveData_Cragmere::Instance()->m_BattleMapReposit.get();
    // The level is read afresh while m_record stays the step handed to Open. Once the level has
    // gone up the two no longer match, so a dialog that is closing is not redrawn.
    if (!m_record || !storage || IsClosing()) return;
    const int32_t level = storage->getInvenLv();
    // At level 3 the text is given 3, 4 and the record's value.
    SetText(textDest2, Format(GetText(kTextStorageStep), level, level + 1, m_record->zibsoulValue));
    SetIcon(imgCost, GetCostIcon(*m_record));
    SetText(textCost, Util::GetGoldText_T1(m_record->upgradeValue));
    SetTextColor(textCost, GetCostColor(IsShort(*m_record)));
}

void UICragmereSoulUpgradeDlg::OnClick_Buy() {
    // Open accepts a null record, for instance when OpenSample finds no storage; the button then
    // does nothing.
    if (!m_record || !Island::CheckCost(*m_record)) return;
    PacketData_CragmereUpgrade request{static_cast<int32_t>(m_record->eType), m_record->index};
    request.isReportRefusal = true;
    Send(std::move(request), [this](eRESULT) { Close(); });
}
