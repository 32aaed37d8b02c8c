/*
 * Works out how many tickets a draw still lacks and sells exactly that number for one of two
 * currencies. Open takes the ticket and the count that the draw needs, and ResetData turns these
 * and the inventory into m_needCnt, which the texts, both prices and the purchase request read.
 * RowOf decides whether a currency is on offer at all, so it comes before PriceOf and IsShort. A
 * click ends in a message about the lacking currency or in a request, whose answer closes the
 * dialog and, on success, runs the stored callback.
 */
#include "screens/shop/draw/UIExchangeTicketDlg.h"

#include "net/requests/ShopRequests.h"
#include "screens/shop/draw/GachaDraw.h"
#include "screens/shop/store/ShopOffer.h"
#include "state/account/SaveData_Wealth.h"
#include "state/item/SaveData_Inven.h"
#include "tables/item/ItemTable.h"
#include "tables/shop/GachaShopTable.h"
#include "tables/shop/ShopListTable.h"
#include "ui/CostColor.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTextTotal = 195;  ///< follows a price
constexpr int32_t kTextOwned = 734;
constexpr int32_t kTextMissing = 735;
constexpr int32_t kTextAskBuy = 736;
constexpr int32_t kItemDiamonds = 90002, kItemPoints = 90004;

const Registered<UIExchangeTicketDlg> registered;
}  // namespace

void UIExchangeTicketDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("textDesc", textDesc)("textDesc2", textDesc2)("imgIcon", imgIcon);
    bind("textCnt", textCnt)("textNeedCnt", textNeedCnt);
    auto& [diamonds, points] = m_payments;
    bind("btn_Cost1", diamonds.button)("imgCost1", diamonds.image)("textCost1", diamonds.text);
    bind("btn_Cost2", points.button)("imgCost2", points.image)("textCost2", points.text);
}

void UIExchangeTicketDlg::OnCreate() {
    UIDialog::OnCreate();
    Watch<SaveData_Wealth>();
    // The handlers keep references into m_payments, a member array of fixed size, so they stay
    // valid as long as the dialog exists.
    for (const Payment& payment : m_payments)
        SetBtn(payment.button, [this, &payment] { OnClickCost(payment); });
}

void UIExchangeTicketDlg::Open(const ItemRecord* record, int checkCnt, std::function<void()> callBack) {
    UIDialog::Open();
    // A count of 0 drops the record, which makes RowOf return null and so disables both buttons.
    m_itemRecord = checkCnt != 0 ? record : nullptr;
    m_targetCnt = checkCnt;
    m_callBack = std::move(callBack);
    ResetData();
}

void UIExchangeTicketDlg::OpenSample() {
    const GachaShopRecord* offer = GachaDraw::SampleOffer();
    if (!offer) return;
    const int held = static_cast<int>(GachaDraw::Held(*offer, eCOST_TYPE::cupon));
    Open(TableMgr::Instance()->itemTable->GetRecord(offer->GetCost(eCOST_TYPE::cupon)), held + 3, {});
}

void UIExchangeTicketDlg::ResetData() {
    if (m_itemRecord) {
        const int held = SaveData_Inven::Instance()->GetHaveCount(m_itemRecord->index);
        // With 3 held of 10 needed, 7 are missing. Holding 12 would give -2, which max turns into
        // 0.
        m_needCnt = std::max(m_targetCnt - held, 0);
        SetText(textDesc, m_itemRecord->getDest());
        SetIcon(imgIcon, m_itemRecord->icon);
        SetText(textCnt, Format(GetText(kTextOwned), held));
        SetText(textNeedCnt, Format(GetText(kTextMissing), m_needCnt));
        SetText(textDesc2, Format(GetText(kTextAskBuy), m_itemRecord->getName(), m_needCnt));
    }
    for (const Payment& payment : m_payments) ResetPayment(payment);
}

void UIExchangeTicketDlg::ResetPayment(const Payment& payment) {
    const ShopListRecord* row = RowOf(payment);
    const int32_t currency = payment.currency == eASSET_KIND::cash ? kItemDiamonds : kItemPoints;
    SetIcon(payment.image, AssetDefine::GetIconPath(eASSET_KIND::item, currency));
    SetBtnEnable(payment.button, row != nullptr);
    if (!row) return SetText(payment.text, "");
    SetText(payment.text, Format("{0} {1}", Util::GetGoldText_T1(PriceOf(payment)), GetText(kTextTotal)));
    SetTextColor(payment.text, GetCostColor(IsShort(payment)));
}

const ShopListRecord* UIExchangeTicketDlg::RowOf(const Payment& payment) const {
    if (!m_itemRecord) return nullptr;
    const int32_t row =
        payment.currency == eASSET_KIND::cash ? m_itemRecord->buyDia : m_itemRecord->buyZibcoin;
    // A value of 0 or less in the item's column means that there is no row for this currency.
    return row > 0 ? TableMgr::Instance()->shopListTable->GetRecord(row) : nullptr;
}

int64_t UIExchangeTicketDlg::PriceOf(const Payment& payment) const {
    // RowOf is dereferenced unchecked, so callers must have seen a row first, as ResetPayment and
    // OnClickCost do. 7 missing tickets at a price of 30 come to 210.
    return m_needCnt * ShopOffer::Price(*RowOf(payment));
}

bool UIExchangeTicketDlg::IsShort(const Payment& payment) const {
    return SaveData_Wealth::Instance()->IsShort(payment.currency, PriceOf(payment));
}

void UIExchangeTicketDlg::OnClickCost(const Payment& payment) {
    const ShopListRecord* row = RowOf(payment);
    if (!row) return;
    if (IsShort(payment)) {
        UIPopup::Instance()->OpenMsg_Charge(AssetDefine::GetName(payment.currency, 0));
        return;
    }
    PacketData_ItemBuy request{row->index, m_needCnt};
    request.isReportRefusal = true;
    Send(std::move(request), &UIExchangeTicketDlg::OnResult);
}

void UIExchangeTicketDlg::OnResult(eRESULT result) {
    // The callback is taken out before Close, so it runs at most once, after this dialog is
    // closed, and a refused purchase discards it.
    const auto resume = std::exchange(m_callBack, nullptr);
    Close();
    if (result == eRESULT::succ && resume) resume();
}
