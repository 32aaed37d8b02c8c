/*
 * Sells draws from the event offers now on sale, with a tab for each offer. Selecting a tab goes
 * through OnClick_Slot, which sets the selection, redraws the prices and shows the featured
 * creature. m_curIndx remembers the way of paying last chosen for ten draws, and CostSlot applies
 * it to the single draw too. The draw buttons and the redraw of a repeat reveal meet in Buy, which
 * checks the room and the funds before it sends the request, and a successful answer refreshes the
 * page and opens the reveal.
 */
#include "screens/shop/draw/UIEventGachaDlg.h"

#include "engine/core/EnumName.h"
#include "screens/collection/detail/UIZibbetInfo_Skill.h"
#include "screens/shop/draw/GachaDraw.h"
#include "screens/shop/draw/UIGachaInfoDlg.h"
#include "tables/creature/EntityTable.h"
#include "tables/creature/ExpTable.h"
#include "tables/item/ItemTable.h"
#include "tables/shop/GachaShopTable.h"
#include "tables/shop/GachaTable.h"
#include "ui/CostColor.h"
#include "ui/Screen.h"
#include "ui/displays/UIShowEntityRT.h"

namespace {
constexpr int32_t kTextCreatureSureIn = 3033;

const Registered<UIEventGachaTabSlot> registeredTab;
const Registered<UIEventGachaDlg> registered;

std::vector<const GachaShopRecord*> OffersOnSale() {
    const GachaShopGroup* group =
        TableMgr::Instance()->gachaShopTable->GetGachaShopGroup(eGACHA_TYPE::event_gacha);
    if (!group) return {};
    // A copy, so that erasing offers leaves the table's own list as it is.
    std::vector<const GachaShopRecord*> offers = group->dataList;
    std::erase_if(offers,
                  [](const GachaShopRecord* offer) { return !offer->systemTime.IsEnableSystemTime(); });
    return offers;
}

/// An unused slot reads as a ticket that the item table lacks.
bool OffersCost(const GachaShopRecord& offer, size_t slot) {
    // Also covers an offer with one way to pay, whose second button asks for slot 1.
    if (slot >= offer.costTypeList.size()) return false;
    return offer.costTypeList[slot] != eCOST_TYPE::cupon ||
           TableMgr::Instance()->itemTable->GetRecord(offer.GetCost(eCOST_TYPE::cupon));
}
}  // namespace

// UIEventGachaTabSlot

void UIEventGachaTabSlot::Open(const GachaShopRecord* record) {
    UISlot::Open();
    if (!record) return;
    gachaShopRecord = record;
    ResetData();
}

void UIEventGachaTabSlot::OpenSample() {
    if (const auto offers = OffersOnSale(); !offers.empty()) Open(offers.front());
}

void UIEventGachaTabSlot::ResetData() {
    if (!gachaShopRecord) return;
    const GachaRecord* pool = gachaShopRecord->getGachaRecord();
    // Left null when the pool or its featured reward is missing, and OnClick_Slot then refuses the
    // tab. The page relies on this when it dereferences the record of the selected tab.
    gachaPieceRecord = pool ? pool->getRecord_Rare(gachaShopRecord->pickType) : nullptr;
    if (!pool) return Log::Error(Format("GachaRecord == null index : {0}", gachaShopRecord->index));
    if (!gachaPieceRecord)
        return Log::Error(Format("GachaPieceRecord == null pickType : {0}", gachaShopRecord->pickType));
    SetIcon(icon, AssetDefine::GetIconPath(gachaPieceRecord->rewardKind, gachaPieceRecord->rewardIdx));
}

// UIEventGachaDlg

void UIEventGachaDlg::Widgets(Binder& bind) {
    UILobbyDlg::Widgets(bind);
    bind("ShowEntityRT", ShowEntityRT)("imgName", imgName)("BtnDetail", BtnDetail)("tabScroll", tabScroll);
    bind("TextRemainTime", TextRemainTime)("TextPickCount", TextPickCount);
    bind("objOffer", objOffer)("objEmpty", objEmpty).Maybe("ZibbetInfo_Skill", ZibbetInfo_Skill);
    bind("BtnPick_1", m_pick_1.button)("imgCost_1", m_pick_1.image)("TextCost_1", m_pick_1.text);
    auto& [first, second] = m_pick_10;
    bind("BtnPick_10a", first.button)("imgCost_10a", first.image)("TextCost_10a", first.text);
    bind("BtnPick_10b", second.button)("imgCost_10b", second.image)("TextCost_10b", second.text);
}

void UIEventGachaDlg::OnCreate() {
    UILobbyDlg::OnCreate();
    slotList = {tabScroll, "UI/Slot/UIEventGachaTabSlot",
                [this](UIEventGachaTabSlot* slot) { OnClick_Slot(slot); }};
    SetBtn(BtnDetail, [this] { OnClick_Deatil(); });
    SetBtn(m_pick_1.button, [this] { Buy(1); });
    // The position of the button is also its index into costTypeList.
    for (size_t i = 0; i < m_pick_10.size(); ++i)
        SetBtn(m_pick_10[i].button, [this, i] { OnClick_Pickup_10(i); });
}

void UIEventGachaDlg::Open() {
    UILobbyDlg::Open();
    ResetTabSlot();
    // Needed even after ResetTabSlot, which does not reach the redraw when no offer is on sale.
    ResetData();
}

void UIEventGachaDlg::Close() {
    UILobbyDlg::Close();
    ShowEntityRT->Close();
    UILobbyScene::Instance()->SetCustomWealth(false, 0);
}

const GachaShopRecord* UIEventGachaDlg::SelectedOffer() const {
    return slotList.getSelect() ? slotList.getSelect()->getGachaShopRecord() : nullptr;
}

size_t UIEventGachaDlg::CostSlot(const GachaShopRecord& offer) const {
    // If slot 1 was chosen earlier and this offer lacks it, the first way to pay is used. An offer
    // without costs also yields 0, so the result must still be checked before costTypeList is
    // read.
    return OffersCost(offer, m_curIndx) ? m_curIndx : 0;
}

/// Selects the offer that was selected before, or the first one if that has ended.
void UIEventGachaDlg::ResetTabSlot() {
    // Kept as an index, because the slots are about to be filled anew.
    const int32_t selected = SelectedOffer() ? SelectedOffer()->index : 0;
    const std::vector<const GachaShopRecord*> offers = OffersOnSale();
    // OnClick_Slot ignores the tab that is already selected, so the selection is cleared to let
    // the same one be chosen again.
    slotList.SetSelect(nullptr);
    slotList.Fill(offers);
    if (offers.empty()) return;
    const auto same = std::ranges::find(offers, selected, &GachaShopRecord::index);
    OnClick_Slot(slotList.GetSlot(same != offers.end() ? static_cast<int>(same - offers.begin()) : 0));
}

void UIEventGachaDlg::ResetData() {
    const GachaShopRecord* offer = SelectedOffer();
    SetImgActive(objOffer, offer != nullptr);
    SetImgActive(objEmpty, !offer);
    if (!offer) return;
    ResetPrice(m_pick_1, *offer, CostSlot(*offer), 1);
    for (size_t i = 0; i < m_pick_10.size(); ++i) ResetPrice(m_pick_10[i], *offer, i, GachaDraw::kTen);

    const GachaPieceRecord& featured = *slotList.getSelect()->getGachaPieceRecord();
    const std::string name = AssetDefine::GetName(featured.rewardKind, featured.rewardIdx);
    SetText(TextPickCount, Format(GetText(kTextCreatureSureIn), name, GachaDraw::DrawsUntilPick(*offer)));
    SetIcon_Language(imgName, offer->icon);
    SetText(TextRemainTime, offer->systemTime.GetOpenTime());
    // A refresh during or after closing must not bring back what Close turned off. For tickets
    // GetCost is the item's index.
    if (isOpen() && !IsClosing())
        UILobbyScene::Instance()->SetCustomWealth(true, offer->GetCost(eCOST_TYPE::cupon));
}

void UIEventGachaDlg::ResetPrice(const PriceButton& price, const GachaShopRecord& offer, size_t costSlot,
                                 int count) {
    const bool isOffered = OffersCost(offer, costSlot);
    SetImgActive(price.button, isOffered);
    if (!isOffered) return;
    const eCOST_TYPE costType = offer.costTypeList[costSlot];
    const int64_t amount = GachaDraw::Price(offer, costType, count);
    SetIcon(price.image, GachaDraw::CostIcon(offer, costType));
    SetText(price.text, Format("{0}", amount));
    // Ten draws at 150 with 1200 held are short of 1500; with exactly 1500 held they are not.
    SetTextColor(price.text, GetCostColor(GachaDraw::Held(offer, costType) < amount));
}

// Clicks

void UIEventGachaDlg::OnClick_Slot(UIEventGachaTabSlot* slot) {
    const GachaPieceRecord* featured =
        slot && slot != slotList.getSelect() ? slot->getGachaPieceRecord() : nullptr;
    if (!featured) return;
    // The check comes before the selection changes, so a refused tab leaves the earlier one
    // selected.
    if (featured->rewardKind != eASSET_KIND::zibbet)
        return Log::Error("Not a rewardKind zibbet Type : " + EnumName(featured->rewardKind));
    slotList.SetSelect(slot);
    ResetData();
    const TableMgr& tables = *TableMgr::Instance();
    const EntityRecord* creature = tables.entityTable->GetRecord(featured->rewardIdx);
    ShowEntityRT->Open(creature);
    if (ZibbetInfo_Skill) ZibbetInfo_Skill->Open(creature, tables.expTable->GetMaxLv(eEXP_KIND::entity));
}

void UIEventGachaDlg::OnClick_Pickup_10(size_t costSlot) {
    // Buy takes its cost from m_curIndx through CostSlot, so this has to be set before it.
    m_curIndx = costSlot;
    ResetData();  // the single draw is paid in the same way from now on
    Buy(GachaDraw::kTen);
}

void UIEventGachaDlg::OnClick_Deatil() {
    if (const GachaShopRecord* offer = SelectedOffer()) LeaveFor<UIGachaInfoDlg>(offer, /*isGoingBack=*/true);
}

void UIEventGachaDlg::Buy(int count) {
    const GachaShopRecord* offer = SelectedOffer();
    // The empty list is ruled out here because CostSlot falls back to 0, which would index past
    // its end.
    if (!offer || UIPopup::Instance()->OpenFullInvenDlg(count) || offer->costTypeList.empty()) return;
    const eCOST_TYPE costType = offer->costTypeList[CostSlot(*offer)];
    if (GachaDraw::OpenShortDlg(*offer, costType, GachaDraw::Price(*offer, costType, count))) return;
    Send(GachaDraw::Request(*offer, count, costType), &UIEventGachaDlg::OnResult_Gacha);
}

void UIEventGachaDlg::OnResult_Gacha(eRESULT result, const PacketData_Gacha& data) {
    if (result != eRESULT::succ) return;
    // The prices and the count are redrawn before the reveal opens; a redraw goes back through Buy
    // and so passes the same checks again.
    ResetData();
    GachaDraw::OpenReveal(data, Guard([this](int count) { Buy(count); }));
}
