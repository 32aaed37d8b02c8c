/*
 * Asks the player to confirm one shield for one territory, then buys it. Open keeps the record and
 * the territory, which both the purchase and the way back to the offers need. Buying first checks
 * the cost here: a shortage ends in a popup, otherwise the request goes out and OnResult closes
 * the dialog.
 */
#include "screens/social/island/UICragmereSBPoPDlg.h"

#include "net/requests/IslandRequests.h"
#include "screens/lobby/UILobbyScene.h"
#include "screens/social/island/Island.h"
#include "screens/social/island/UICragmereShieldBuyDlg.h"
#include "tables/item/ItemTable.h"
#include "tables/social/CragmereSoulUpgradeTable.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTextShieldHours = 622;
constexpr int32_t kTextNoMaterials = 5000043;
constexpr int32_t kTextShieldUp = 5000044;

const Registered<UICragmereSBPoPDlg> registered;

// Chooses the popup by the kind of item that is short. Gold leads on to the gold charge when
// confirmed, and cash has its own message. Anything else gets the plain one, as does a null item,
// which counts as type none.
void RefuseShield(const ItemRecord* cost) {
    UIPopup* popup = UIPopup::Instance();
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
    // Without a record nothing is stored or filled in, and the dialog closes again.
    if (!record) return Close();
    m_record = record;
    mapID = mapId;
    // For a shield, zibsoulValue is its duration and goes into both texts, while upgradeValue is
    // the price.
    SetText(m_textDesc, Format(GetText(record->m_descIdx), record->zibsoulValue));
    SetText(m_textValue, Format(GetText(kTextShieldHours), record->zibsoulValue));
    SetText(m_textCostValue, Util::GetGoldText_T1(record->upgradeValue));
    SetIcon(m_imgCost, Island::GetCostIcon(*record));
}

void UICragmereSBPoPDlg::OpenSample() {
    Open(TableMgr::Instance()->cragmereSoulUpgradeTable->GetRecord(F_UpgradeType::shield, 0), 1);
}

void UICragmereSBPoPDlg::OnClick_Close() {
    UIDialog::OnClick_Close();
    // Hands the territory back, so that the offers open for the same one.
    UILobbyScene::Instance()->OpenDlg<UICragmereShieldBuyDlg>(mapID);
}

void UICragmereSBPoPDlg::OnClickBuy() {
    if (Island::IsShort(*m_record)) return RefuseShield(Island::GetCostItem(*m_record));
    // Only the territory and the record's index are sent, not the price shown.
    PacketData_CragmereItemUse request{mapID, m_record->index};
    request.isReportRefusal = true;
    Send(std::move(request), &UICragmereSBPoPDlg::OnResult);
}

void UICragmereSBPoPDlg::OnResult(eRESULT result) {
    // Close is called instead of OnClick_Close, which would open the offers again after the
    // purchase.
    Close();
    if (result == eRESULT::succ) UIPopup::Instance()->OpenMsg_Ok(GetText(kTextShieldUp));
}
