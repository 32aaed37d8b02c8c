/*
 * Sells one step of the storage. The caller passes the upgrade record, which stays fixed while the
 * dialog is open, whereas the current level is read from SaveData_Cragmere at each redraw.
 * OnClick_Buy checks the cost, sends the record's type and index, and closes on the answer.
 */
#include "screens/social/island/UICragmereSoulUpgradeDlg.h"

#include "base/Result.h"
#include "net/requests/IslandRequests.h"
#include "screens/social/island/Island.h"
#include "state/account/SaveData_Wealth.h"
#include "tables/item/ItemTable.h"
#include "tables/social/CragmereSoulUpgradeTable.h"
#include "ui/CostColor.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTextStorageStep = 5000036;

const Registered<UICragmereSoulUpgradeDlg> registered;
}  // namespace

void UICragmereSoulUpgradeDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("textDest2", textDest2)("imgCost", imgCost)("textCost", textCost)("btnBuy", btnBuy);
}

void UICragmereSoulUpgradeDlg::OnCreate() {
    UIDialog::OnCreate();
    // The price is coloured by what the player owns.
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
    // Without a storage the record is null, and both ResetData and OnClick_Buy then do nothing.
    Open(storage ? storage->getNextUpgradeRecord() : nullptr);
}

void UICragmereSoulUpgradeDlg::ResetData() {
    const BattleMapReposit* storage = SaveData_Cragmere::Instance()->m_BattleMapReposit.get();
    // The level can rise while the record stays the same. After buying the step from 3 to 4, a
    // redraw during closing would read "4 to 5" beside the value and price of the step just
    // bought.
    if (!m_record || !storage || IsClosing()) return;
    const int32_t level = storage->getInvenLv();
    SetText(textDest2, Format(GetText(kTextStorageStep), level, level + 1, m_record->zibsoulValue));
    SetIcon(imgCost, Island::GetCostIcon(*m_record));
    SetText(textCost, Util::GetGoldText_T1(m_record->upgradeValue));
    SetTextColor(textCost, GetCostColor(Island::IsShort(*m_record)));
}

void UICragmereSoulUpgradeDlg::OnClick_Buy() {
    // The null check must come first, as CheckCost takes the record by reference. A false result
    // sends nothing and leaves the dialog open.
    if (!m_record || !Island::CheckCost(*m_record)) return;
    PacketData_CragmereUpgrade request{static_cast<int32_t>(m_record->eType), m_record->index};
    request.isReportRefusal = true;
    // Closes after a refusal too.
    Send(std::move(request), [this](eRESULT) { Close(); });
}
