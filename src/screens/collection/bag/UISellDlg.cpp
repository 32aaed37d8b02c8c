/*
 * Sells a chosen number of one item stack for gold. Open stores the item and starts at a count of
 * one, and the arrow buttons go through SetCount, which also works out the price. The sell button
 * asks for confirmation before OnSell sends the slot and the count. OnResult reports the price
 * that the last SetCount stored.
 */
#include "screens/collection/bag/UISellDlg.h"

#include "net/requests/ItemRequests.h"
#include "tables/item/ItemTable.h"
#include "ui/Sample.h"
#include "ui/Screen.h"
#include "ui/cells/UIItemSlot.h"

namespace {
constexpr int32_t kTextSold = 288;
constexpr int32_t kTextAskSell = 1232;
constexpr int32_t kGoldItem = 90001;

const Registered<UISellDlg> registered;
}  // namespace

void UISellDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("itemSlot", itemSlot)("textName", textName)("textCount", textCount);
    bind("textRewardGold", textRewardGold)("iconSellType", iconSellType);
    bind("btnSell", btnSell)("btnLeft", btnLeft)("btnRight", btnRight);
}

void UISellDlg::OnCreate() {
    UIDialog::OnCreate();
    SetBtn(btnSell, [this] { OnClick_Sell(); });
    SetBtn(btnLeft, [this] { SetCount(m_count - 1); });
    SetBtn(btnRight, [this] { SetCount(m_count + 1); });
}

void UISellDlg::Open(const std::shared_ptr<ItemSaveData>& item) {
    Open();
    const ItemRecord* record = item ? item->getRecord() : nullptr;
    // An item without a record is treated as no item. SetCount and OnSell do nothing while this is
    // null, so it must be set before the count.
    m_saveData = record ? item : nullptr;
    if (!record) return Log::Error("null Savedata.");
    SetCount(1);
    itemSlot->Open(item);
    SetText(textName, AssetDefine::GetName(*item));
    SetIcon(iconSellType, AssetDefine::GetIconPath(record->sellType, record->sellCost));
}

void UISellDlg::OpenSample() {
    if (const auto item = Sample::Item(eITEM_TYPE::material)) Open(item);
}

void UISellDlg::SetCount(int count) {
    if (!m_saveData) return;
    const int held = m_saveData->count;
    // With 5 held, going down from 1 gives 0 and wraps to 5, while going up from 5 gives 6 and
    // wraps to 1.
    m_count = count <= 0 ? held : count > held ? 1 : count;
    // The count is widened first so that the product is not computed in int.
    m_sellCost = int64_t{m_count} * m_saveData->getRecord()->sellCost;
    SetText(textCount, Format("{0}/{1}", Util::GetGoldText_T1(m_count), held));
    SetText(textRewardGold, Util::GetGoldText_T1(m_sellCost));
}

void UISellDlg::OnClick_Sell() {
    UIPopup::Instance()->OpenMsg_OkCancel(GetText(kTextAskSell), Guard([this] { OnSell(); }));
}

void UISellDlg::OnSell() {
    if (!m_saveData) return;
    PacketData_ItemSell request{{{m_saveData->slot, m_count}}};
    request.isReportRefusal = true;
    Send(std::move(request), &UISellDlg::OnResult);
}

void UISellDlg::OnResult(eRESULT result) {
    if (result == eRESULT::succ) {
        // The reward takes 32 bits, so a price of 3,000,000,000 is shown as 2,147,483,647. The
        // request itself carries no price.
        const auto gold = static_cast<int32_t>(std::min<int64_t>(m_sellCost, INT32_MAX));
        UIPopup::Instance()->OpenRewardListDlg(RewardData(eASSET_KIND::gold, kGoldItem, gold),
                                               GetText(kTextSold));
    }
    // A refused sale closes the dialog too.
    Close();
}
