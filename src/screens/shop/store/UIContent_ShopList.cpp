/*
 * Lists the box shop's offers and buys the selected one through a separate button. The page fills
 * its slots from ShopOffer and keeps the selection in the slot list; the button is enabled only
 * while something is selected. A purchase goes from the button to a question, then to a request
 * that carries the offer with it, and on success to the reward dialog and a redraw of the shop's
 * tab. Each slot draws itself from its record, and its sold-out mark also decides whether it can
 * be selected.
 */
#include "screens/shop/store/UIContent_ShopList.h"

#include "core/Util.h"
#include "net/requests/ShopRequests.h"
#include "screens/collection/bag/UIGetDlg.h"
#include "screens/shop/store/ShopOffer.h"
#include "tables/item/RewardGroupTable.h"
#include "tables/shop/ShopListTable.h"
#include "tables/shop/ShopTabTable.h"
#include "ui/CostColor.h"
#include "ui/Screen.h"
#include "ui/cells/UIItemSlot.h"

namespace {
constexpr int32_t kTextPurchases = 193;
constexpr int32_t kTextPercentOff = 283;
constexpr int32_t kTextPayBack = 369;
constexpr int32_t kTextPerDay = 405;
constexpr int32_t kTextContents = 524;
constexpr int32_t kTextPeriod = 535;
constexpr int32_t kTextPerWeek = 1278;
constexpr int32_t kTextPerAccount = 1279;
constexpr int kHalfPrice = 50;

const Registered<UIItemShopSlot> registeredSlot;
const Registered<UIContent_ShopList> registered;

std::string GetLimitStr(e_MAXDAY period) {
    if (period == e_MAXDAY::none) return GetText(kTextPerAccount);
    if (period == e_MAXDAY::day) return GetText(kTextPerDay);
    return period == e_MAXDAY::week ? GetText(kTextPerWeek) : "";
}

// Copies the rewards because the group hands out pointers while the list dialog is given values.
// An unknown group is logged and opens nothing.
void ShowBundle(int32_t groupIdx) {
    const RewardGroupRecord* group = TableMgr::Instance()->rewardGroupTable->GetRecord(groupIdx);
    if (!group) return Log::Error("null == RewardGroupRecord");
    std::vector<RewardData> contents;
    for (const RewardData* reward : group->GetRewardList()) contents.push_back(*reward);
    UIPopup::Instance()->OpenRewardListDlg(contents, GetText(kTextContents));
}
}  // namespace

// UIItemShopSlot

void UIItemShopSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    // The itemSlot widget is optional, so the code tests it before each use.
    bind("textName", textName)("textAmount", textAmount)("soldOut", soldOut).Maybe("itemSlot", itemSlot);
    bind("limit", limit)("limitText", limitText)("textlimit", textlimit);
    bind("textBuyLimit", textBuyLimit)("textLimitType", textLimitType);
    bind("imgWealthIcon", imgWealthIcon)("textCost", textCost)("sale", sale)("textSaleCost", textSaleCost);
    bind("saleRibbon", saleRibbon)("textSale", textSale);
    bind("imgHalfDiscount", imgHalfDiscount)("textDiscount", textDiscount);
}

void UIItemShopSlot::OnCreate() {
    UISlot::OnCreate();
    SetHoldAction([this] { OnPressedAction(); });
}

void UIItemShopSlot::Open(const ShopListRecord* record) {
    Open();
    m_record = record;
    // ResetData does not touch this mark, so it is cleared here; otherwise one shown for an
    // earlier offer would remain.
    ShowHalfDiscount(false, kHalfPrice);
    ResetData();
}

void UIItemShopSlot::OpenSample() {
    Open(ShopOffer::Listed(ShopOffer::Tabs(eSHOP_TAB::normal).front()->index).front());
}

// The order matters: Reset_MaxBuy sets the limit texts and the sold-out mark first, and the
// mileage test and CheckPayBack may then override them. Without a main reward only the limit part
// is drawn.
void UIItemShopSlot::ResetData() {
    if (!m_record) return;
    const ShopListRecord& offer = *m_record;
    Reset_MaxBuy();
    const RewardData* reward = ShopOffer::MainReward(offer);
    if (!reward) return;

    const bool isBundle = ShopOffer::IsBundle(offer);
    // Closed first so that a bundle does not show the item of the offer that was here before.
    if (itemSlot) itemSlot->Close();
    if (itemSlot && !isBundle) itemSlot->Open_ShopSlot(*reward);
    // A bundle uses the offer's own picture. A single reward leaves the icon empty if the item
    // cell draws it, and uses the asset's icon if there is no such cell.
    SetIcon(icon, isBundle ? offer.icon : itemSlot ? "" : AssetDefine::GetIconPath(reward));
    CheckCost();
    SetText(textName, ShopOffer::Name(offer, *reward));
    // Only switches the mark on, on top of what Reset_MaxBuy set. With maxbuy 2 and two bought, a
    // mileage offer is marked, and OnClick_Slot then refuses it, because IsSoldOut reads this
    // object's state.
    if (offer.costKind == eASSET_KIND::mileage && ShopOffer::BoughtCount(offer) >= offer.maxbuy)
        SetImgActive(soldOut, true);
    SetText(textAmount, Format("X{0}", Util::GetGoldText(reward->rewardCount)));
    CheckPayBack();
}

void UIItemShopSlot::Reset_MaxBuy() {
    const ShopListRecord& offer = *m_record;
    SetImgActive(limit, offer.maxbuy > 0);
    // CheckPayBack may have hidden this for an earlier offer.
    SetImgActive(limitText, true);
    SetImgActive(soldOut, ShopOffer::IsSoldOut(offer));
    if (offer.maxbuy <= 0) return;

    const std::string bought = Format("{0}/{1}", ShopOffer::BoughtCount(offer), offer.maxbuy);
    const SystemTimeRecord& window = offer.systemTime;
    // Decides where the count goes. With two of five bought, an undated offer shows 2/5 in
    // textBuyLimit; a dated one adds 2/5 to the label in textlimit and uses textBuyLimit for its
    // period.
    const bool isDated = offer.isEnableTime() && window.startTime != 0;
    SetText(textlimit, GetText(kTextPurchases) + (isDated ? " " + bought : ""));
    SetText(textBuyLimit,
            isDated ? Format(GetText(kTextPeriod), window.GetStringStartTime(), window.GetStringEndTime())
                    : bought);
    SetText(textLimitType, GetLimitStr(offer.maxDay));
}

void UIItemShopSlot::CheckCost() {
    const ShopListRecord& offer = *m_record;
    SetImgActive(sale, offer.sale > 0);
    SetImgActive(saleRibbon, offer.sale > 0);
    SetText(textSale, Format(GetText(kTextPercentOff), offer.sale));
    SetText(textSaleCost, Util::GetGoldText(ShopOffer::Price(offer)));
    SetText(textCost, Util::GetGoldText(offer.cost));
    SetIcon(imgWealthIcon, AssetDefine::GetIconPath(offer.costKind, offer.costValue));
    // GetCostColor is told whether the price is too high, hence the negation.
    const Color color = GetCostColor(!ShopOffer::CanAfford(offer));
    SetTextColor(textCost, color);
    SetTextColor(textSaleCost, color);
}

// For the zeroShop sub-tab the pay-back text replaces the count or period that Reset_MaxBuy wrote,
// and the limit area is shown even when maxbuy is 0. It must therefore run after Reset_MaxBuy.
void UIItemShopSlot::CheckPayBack() {
    const ShopTabRecord* tab = TableMgr::Instance()->shopTabTable->GetRecord(m_record->shopTapIdx);
    if (!tab || tab->shopSubTab != eSHOP_TAB_SUB::zeroShop) return;
    SetText(textBuyLimit, GetText(kTextPayBack));
    SetImgActive(limit, true);
    SetImgActive(limitText, false);
}

void UIItemShopSlot::ShowHalfDiscount(bool show, int percent) {
    SetImgActive(imgHalfDiscount, show);
    SetText(textDiscount, Format(GetText(kTextPercentOff), percent));
}

// For a bundle, rewardValue is the index of a reward group. Rewards that are neither bundles nor
// known items do nothing when held.
void UIItemShopSlot::OnPressedAction() {
    const RewardData& reward = m_record->reward;
    if (ShopOffer::IsBundle(*m_record))
        ShowBundle(reward.rewardValue);
    else if (reward.rewardKind == eASSET_KIND::item && reward.getItemRecord())
        UIGetDlg::Show(reward.getItemRecord());
}

// UIContent_ShopList

void UIContent_ShopList::Widgets(Binder& bind) {
    UIContentShop::Widgets(bind);
    bind("btnBuy", btnBuy)("offers", itemSlotScroll);
}

void UIContent_ShopList::OnCreate() {
    SetBtn(btnBuy, [this] { OnClick_Buy(); });
    m_shopItemSlotList = {itemSlotScroll, "UI/Slot/UIItemShopSlot",
                          [this](UIItemShopSlot* slot) { OnClick_Slot(slot); }};
}

void UIContent_ShopList::Open(UIItemShopDlg* dialog) {
    UIContentShop::Open(dialog);
    // Dropped before ResetData, which would otherwise restore the choice from the last visit. The
    // first offer is then selected, unless it is sold out.
    m_shopItemSlotList.SetSelect(nullptr);
    ResetData();
    if (m_shopItemSlotList.GetOpenSlotCount() > 0) OnClick_Slot(m_shopItemSlotList.GetSlot(0));
}

void UIContent_ShopList::ResetData() {
    UIContentShop::ResetData();
    const UIItemShopSlot* selected = m_shopItemSlotList.getSelect();
    // Remembers the record and not the slot, because after the refill the same slot may hold
    // another offer.
    const ShopListRecord* chosen = selected ? selected->getRecord() : nullptr;
    m_shopItemSlotList.SetSelect(nullptr);
    const ShopTabRecord* tab = getShopTabRecord();
    if (!tab) return Log::Error("null == m_baseDlg.getShopTabRecord");
    if (!TableMgr::Instance()->shopListTable->GetShopListGroup(tab->index))
        Log::Error("_shopListGroup == null : " + std::to_string(tab->index));
    UIItemShopSlot* chosenSlot = nullptr;
    m_shopItemSlotList.Fill(ShopOffer::Listed(tab->index),
                            [&](UIItemShopSlot& slot, const ShopListRecord* offer) {
                                slot.Open(offer);
                                if (offer == chosen) chosenSlot = &slot;
                            });
    // With no match this is a null slot, which leaves nothing selected and disables the button.
    // The same happens if the chosen offer has sold out meanwhile.
    OnClick_Slot(chosenSlot);
}

// A null or sold-out slot leaves the selection as it is; the button is brought in line with the
// selection in every case.
void UIContent_ShopList::OnClick_Slot(UIItemShopSlot* slot) {
    if (slot && !slot->IsSoldOut()) m_shopItemSlotList.SetSelect(slot);
    SetBtnEnable(btnBuy, m_shopItemSlotList.getSelect() != nullptr);
}

/// The question keeps the offer, because a redraw moves the selection while the box is open.
void UIContent_ShopList::OnClick_Buy() {
    const UIItemShopSlot* slot = m_shopItemSlotList.getSelect();
    const ShopListRecord* offer = slot ? slot->getRecord() : nullptr;
    if (!offer || !ShopOffer::CheckPurchase(*offer)) return;
    ShopOffer::AskToBuy(Guard([this, offer] { OkEventBuy(offer); }));
}

void UIContent_ShopList::OkEventBuy(const ShopListRecord* offer) {
    // The offer travels with the request, so the reply shows the reward that was bought whatever
    // is selected by then.
    Send(PacketData_ItemBuy{offer->index, 1}, [this, offer](eRESULT result) { OnResult(result, *offer); });
}

void UIContent_ShopList::OnResult(eRESULT result, const ShopListRecord& offer) {
    if (result == eRESULT::failed) UIPopup::Instance()->OpenMsg_notify(GetText(kTextSessionLost));
    if (result != eRESULT::succ) return;
    Command_UIDetailDlg::OpenDlg(&offer.reward);
    m_baseDlg->ResetData_Tab();
    // Clearing comes first, since OnClick_Slot with null does not deselect but only updates the
    // button.
    m_shopItemSlotList.SetSelect(nullptr);
    OnClick_Slot(nullptr);
}
