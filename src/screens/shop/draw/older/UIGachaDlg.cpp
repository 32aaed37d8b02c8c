/*
 * Lists the draw offers that are open now, shows the selected one with its prices, and sends the
 * player's draw requests for it. A tab change rebuilds the list in ResetGachaTab, which selects a
 * slot, and the selection redraws the details through ResetData. The selected slot is the shared
 * state: SelectedOffer reads it for the details, the discount and the clicks. IsPaidWithTickets
 * decides both the currency shown and the currency sent, with m_defaultCostType as the fallback,
 * so ResetData has to run for an offer before Buy uses it.
 */
#include "screens/shop/draw/older/UIGachaDlg.h"

#include "screens/lobby/home/UIHomeDlg.h"
#include "screens/shop/draw/GachaDraw.h"
#include "screens/shop/draw/UIGachaInfoDlg.h"
#include "state/item/SaveData_Inven.h"
#include "state/shop/SaveData_Gacha.h"
#include "tables/shop/GachaShopTable.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTextOnSale = 536;
// These are compared with the selected index of tabLeftGroup, so they must follow the order of its
// tabs.
constexpr int kTabDiamonds = 0, kTabPoints = 1;
// Init pairs these with m_tabImages by index, so the order here must match the order in which the
// images are bound.
constexpr const char* kTabPictures[] = {
    "Icon/Gacha/gatcha_Basic/gatcha_button_01_1", "Icon/Gacha/gatcha_Basic/gatcha_button_01_2",
    "Icon/Gacha/gatcha_Basic/gatcha_button_02_1", "Icon/Gacha/gatcha_Basic/gatcha_button_02_2"};

const Registered<UIGachaTabSlot> registeredSlot;
const Registered<UIGachaDlg> registered;

/// An offer with both currencies fits neither tab.
bool FitsTab(const GachaShopRecord& offer, int leftTab) {
    // Each currency ties an offer to its own tab. A cash offer passes on tab 0 and fails on tab 1,
    // while an offer with neither currency passes on both.
    return (!offer.HasCostType(eCOST_TYPE::cash) || leftTab == kTabDiamonds) &&
           (!offer.HasCostType(eCOST_TYPE::packagecoin) || leftTab == kTabPoints);
}

/// An offer with a discount has it from the start, and again some time after each use.
bool IsDiscount(const GachaShopRecord& offer) {
    const auto timer = SaveData_Gacha::Instance()->GetDiscountData(offer.index);
    return timer ? timer->IsDiscount() : offer.getIsDiscount();
}
}  // namespace

// UIGachaTabSlot

void UIGachaTabSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("textTitle", textDest);
}

void UIGachaTabSlot::Open(const GachaShopRecord* record) {
    UISlot::Open();
    // Without a record the slot keeps its former one, and getRecord still returns that.
    if (!record) return;
    m_record = record;
    SetText(textDest, record->getTitle());
}

void UIGachaTabSlot::OpenSample() {
    Open(GachaDraw::SampleOffer());
}

// UIGachaDlg

void UIGachaDlg::Widgets(Binder& bind) {
    UILobbyDlg::Widgets(bind);
    bind("tabRightGroup", tabRightGroup)("tabLeftGroup", tabLeftGroup)("imgBtn", m_tabImages);
    bind("tabSlotScroll", tabSlotScroll)("objOffer", objOffer)("objEmpty", objEmpty);
    bind("btnPickUp_1", m_pickUp_1.button)("imgCost_1", m_pickUp_1.image)("textCost_1", m_pickUp_1.textCost);
    bind("btnPickUp_10", m_pickUp_10.button)("imgCost_10", m_pickUp_10.image)("textCost_10",
                                                                              m_pickUp_10.textCost);
    bind.Maybe("textPickUPDest_1", m_pickUp_1.textDest).Maybe("textPickUpDest_10", m_pickUp_10.textDest);
    bind("checkTicket", checkTicket)("iconCupon", iconCupon)("textCuponCnt", textCuponCnt);
    bind("discountPopup", discountPopup)("textDiscountPopup", textDiscountPopup);
    bind("disCount_1", disCount_1)("textDiscountCost_1", textDiscountCost_1);
    bind("imgPickupCount", imgPickupCount)("textPickupCount", textPickupCount)
        .Maybe("textHaveCash", textHaveCash);
    bind("textRemainTime", textRemainTime)("alarmText", alarmText)("textAlarm", textAlarm);
    bind("btnDetail", btnDetail)("imgDetail", imgDetail)("btnEventGacha", btnEventGacha);
}

void UIGachaDlg::OnCreate() {
    UILobbyDlg::OnCreate();
    Watch<SaveData_Inven>();
    m_tabSlotList = {tabSlotScroll, "UI/Slot/UIGachaTabSlot",
                     [this](UIGachaTabSlot* slot) { SelectGachaSlot(slot); }};
    // One handler serves both groups, because ResetGachaTab reads the selection of each and has no
    // need of the clicked button.
    tabRightGroup->clickTab = tabLeftGroup->clickTab = [this](UITabBtn*) { ResetGachaTab(); };
    // The toggle changes which currency pays, so the prices, the icons and the discount notice
    // have to be worked out again.
    SetToggle(checkTicket, [this](bool) { ResetData(); });
    SetBtn(m_pickUp_1.button, [this] { Buy(1); });
    SetBtn(m_pickUp_10.button, [this] { Buy(GachaDraw::kTen); });
    SetBtn(btnDetail, [this] { OnClick_Detail(); });
    SetBtn(btnEventGacha, [this] { OnClick_EventGacha(); });
}

void UIGachaDlg::Open() {
    Init();
    tabSlotScroll->SetVerticalPosition(1);
    // A negative index, when no tab is selected, becomes 0.
    ShowTabs(std::max(tabRightGroup->getSelect(), 0), std::max(tabLeftGroup->getSelect(), 0));
}

void UIGachaDlg::Open(const GachaShopRecord* record, int tabIdx, int tabLeftIdx) {
    Init();
    // The record only tells whether there was an offer to come back to. The offer that gets
    // selected follows from the list's own index in ResetGachaTab.
    if (record) ShowTabs(tabIdx, tabLeftIdx);
}

void UIGachaDlg::Open(eGACHA_TYPE subType, int tabIdx, int leftIdx) {
    Init();
    // Must be set before ShowTabs, which rebuilds the list and uses this request while doing so.
    m_selectTap = tabIdx;
    // The value of the type serves as the index of the right tab, and ResetGachaTab casts it back.
    ShowTabs(static_cast<int>(subType), leftIdx);
}

// The part that the Open overloads share. It does not fill the list, so a caller that wants offers
// on show goes on to ShowTabs.
void UIGachaDlg::Init() {
    UILobbyDlg::Open();
    SetImgActive(btnEventGacha, UIHomeDlg::IsEnableGachaShop());
    // Stops at the shorter of the two lists, so a layout with fewer or more images than pictures
    // is never indexed past its end.
    for (size_t i = 0; i < std::min(m_tabImages.size(), std::size(kTabPictures)); ++i)
        SetIcon_Language(m_tabImages[i], kTabPictures[i]);
}

std::shared_ptr<Command> UIGachaDlg::ReopenCommand() {
    // With no offer selected this passes a null record, and the matching Open then leaves the tabs
    // alone.
    return Reopen<UIGachaDlg>(SelectedOffer(), std::max(tabRightGroup->getSelect(), 0),
                              std::max(tabLeftGroup->getSelect(), 0));
}

const GachaShopRecord* UIGachaDlg::SelectedOffer() const {
    return m_tabSlotList.getSelect() ? m_tabSlotList.getSelect()->getRecord() : nullptr;
}

bool UIGachaDlg::IsPaidWithTickets(const GachaShopRecord& offer, int count) const {
    // One draw takes one ticket, and tickets must cover the whole count. With 7 tickets and the
    // toggle on, a count of 1 is paid in tickets, but a count of 10 falls back to the default
    // currency.
    return checkTicket->IsOn() && GachaDraw::Held(offer, eCOST_TYPE::cupon) >= count;
}

void UIGachaDlg::ShowTabs(int right, int left) {
    tabRightGroup->SetSelect(right, false);
    tabLeftGroup->SetSelect(left, false);
    // Runs once both groups are set, since the list depends on the pair of them.
    ResetGachaTab();
}

void UIGachaDlg::ResetGachaTab() {
    const auto kind = static_cast<eGACHA_TYPE>(tabRightGroup->getSelect());
    std::vector<const GachaShopRecord*> offers;
    // A kind without a group leaves the list empty, which leads to the empty view.
    if (const GachaShopGroup* group = TableMgr::Instance()->gachaShopTable->GetGachaShopGroup(kind))
        for (const GachaShopRecord* offer : group->dataList)
            if (offer->systemTime.IsEnableSystemTime() && FitsTab(*offer, tabLeftGroup->getSelect()))
                offers.push_back(offer);

    const int count = static_cast<int>(offers.size());
    // Read before Fill, so that a rebuild can keep the player's place in the list.
    int place = m_tabSlotList.getSelectIdx();
    // A request counts from 1 and is used up here. With 5 offers, a request of 3 gives place 2 and
    // resets m_selectTap to 0, so later rebuilds follow the player's own selection.
    if (m_selectTap > 0 && m_selectTap <= count) place = std::exchange(m_selectTap, 0) - 1;
    m_tabSlotList.Fill(offers);
    // A place outside the new list falls back to the first offer: place 6 among 4 offers becomes
    // 0. An empty list selects null, which makes ResetData show objEmpty.
    SelectGachaSlot(count == 0 ? nullptr : m_tabSlotList.GetSlot(place >= 0 && place < count ? place : 0));
}

void UIGachaDlg::SelectGachaSlot(UIGachaTabSlot* slot) {
    // The selection comes first, because ResetData finds its offer through it.
    m_tabSlotList.SetSelect(slot);
    ResetData();
}

void UIGachaDlg::ResetData() {
    const GachaShopRecord* offer = SelectedOffer();
    SetImgActive(objOffer, offer != nullptr);
    SetImgActive(objEmpty, !offer);
    if (!offer) return;
    // Settled before the buttons are reset, since ResetButton and later Buy fall back on this
    // currency when tickets don't pay.
    if (offer->HasCostType(eCOST_TYPE::cash))
        m_defaultCostType = eCOST_TYPE::cash;
    else if (offer->HasCostType(eCOST_TYPE::packagecoin))
        m_defaultCostType = eCOST_TYPE::packagecoin;

    SetText({textCuponCnt, textHaveCash}, Util::GetGoldText_T1(GachaDraw::Held(*offer, eCOST_TYPE::cupon)));
    SetIcon(iconCupon, GachaDraw::CostIcon(*offer, eCOST_TYPE::cupon));
    ResetButton(m_pickUp_1, *offer, 1);
    ResetButton(m_pickUp_10, *offer, GachaDraw::kTen);
    SetDiscount();

    // An empty text also hides the counter, so an offer without a pick count shows neither.
    const std::string pickText = offer->pickCount > 0 ? GachaDraw::PickText(*offer) : "";
    SetImgActive(imgPickupCount, !pickText.empty());
    SetText(textPickupCount, pickText);
    SetIcon_Language(imgDetail, offer->icon);
    SetImgActive(alarmText, !offer->GetAlarmText().empty());
    SetText(textAlarm, offer->GetAlarmText());
    SetText(textRemainTime, offer->systemTime.GetOpenTime());
}

void UIGachaDlg::ResetButton(const DrawButton& draw, const GachaShopRecord& offer, int count) {
    // Chosen for each button by its own count, so the two buttons can show different currencies at
    // once. The price here is the regular one; a discounted price goes to textDiscountCost_1.
    const eCOST_TYPE costType = IsPaidWithTickets(offer, count) ? eCOST_TYPE::cupon : m_defaultCostType;
    SetIcon(draw.image, GachaDraw::CostIcon(offer, costType));
    SetText(draw.textCost, Util::GetGoldText_T1(GachaDraw::Price(offer, costType, count)));
    SetText(draw.textDest, offer.getDest());
}

void UIGachaDlg::UpdateLogic() {
    UILobbyDlg::UpdateLogic();
    // Repeated here so that the remaining time moves on, and the notice turns into the sale price,
    // without a full ResetData.
    SetDiscount();
}

/// Shows the discounted price of a single draw, or the time until it comes again. Tickets have no discount.
void UIGachaDlg::SetDiscount() {
    const GachaShopRecord* offer = SelectedOffer();
    if (!offer) return;
    // The notice needs an offer that has a discount at all and a single draw that isn't paid with
    // tickets. Within that, isActive tells the sale price from the wait for the next one.
    const bool hasNotice = offer->getIsDiscount() && !IsPaidWithTickets(*offer, 1);
    const bool isActive = hasNotice && IsDiscount(*offer);
    SetImgActive(discountPopup, hasNotice);
    SetImgActive(disCount_1, isActive);
    SetText(textDiscountCost_1, isActive ? Util::GetGoldText_T1(offer->discount_cost) : "");
    if (isActive)
        SetText(textDiscountPopup, GetText(kTextOnSale));
    else if (hasNotice)
        SetText(textDiscountPopup,
                SaveData_Gacha::Instance()->GetDiscountData(offer->index)->GetRemainTime_Str());
}

// Clicks

void UIGachaDlg::Buy(int count) {
    const GachaShopRecord* offer = SelectedOffer();
    // A true result from OpenFullInvenDlg ends the attempt before a price is worked out or a
    // request is sent.
    if (!offer || UIPopup::Instance()->OpenFullInvenDlg(count)) return;
    // The discount applies to a count of 1 only. This price serves the shortage check; the request
    // carries the count and the currency, not the price.
    const int64_t price = count == 1 && IsDiscount(*offer)
                              ? offer->discount_cost
                              : GachaDraw::Price(*offer, m_defaultCostType, count);
    const bool hasTickets = GachaDraw::Held(*offer, eCOST_TYPE::cupon) >= count;
    if (!hasTickets && GachaDraw::OpenShortDlg(*offer, m_defaultCostType, price)) return;
    // Uses the same test as ResetButton, so the currency sent agrees with the one on the button.
    const eCOST_TYPE costType = IsPaidWithTickets(*offer, count) ? eCOST_TYPE::cupon : m_defaultCostType;
    Send(GachaDraw::Request(*offer, count, costType), &UIGachaDlg::OnResult_Gacha);
}

void UIGachaDlg::OnClick_Detail() {
    if (const GachaShopRecord* offer = SelectedOffer()) LeaveFor<UIGachaInfoDlg>(offer, /*isGoingBack=*/true);
}

void UIGachaDlg::OnClick_EventGacha() {
    if (SelectedOffer()) LeaveFor(DlgPath::kEventGacha);
}

void UIGachaDlg::OnResult_Gacha(eRESULT result, const PacketData_Gacha& data) {
    // Drawing again goes through Buy, so the room, the price and the tickets are checked afresh
    // for the offer selected at that time.
    if (result == eRESULT::succ) GachaDraw::OpenReveal(data, Guard([this](int count) { Buy(count); }));
}
