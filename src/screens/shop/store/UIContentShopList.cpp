/*
 * Lists the offers of the item shop's selected tab and starts a purchase when one is pressed. The
 * page takes the tab's offers from ShopOffer and fills its slot list with them; each slot keeps a
 * pointer to its record and draws limit, picture, contents and price from it. A press goes through
 * the stack check and the purchase check and then opens the buy dialog, whose result returns to
 * the page and, on success, fills the list again.
 */
#include "screens/shop/store/UIContentShopList.h"

#include "core/Util.h"
#include "screens/shop/store/ShopOffer.h"
#include "screens/shop/store/UIBuyDlg.h"
#include "state/account/SaveData_Wealth.h"
#include "state/item/SaveData_Inven.h"
#include "tables/item/ItemTable.h"
#include "tables/shop/ShopListTable.h"
#include "tables/shop/ShopTabTable.h"
#include "ui/Screen.h"
#include "ui/cells/UITextSlot.h"
#include "ui/widgets/UIImgSelect.h"

namespace {
constexpr int32_t kTextUntil = 1406;
constexpr int32_t kTextPerAccount = 1407;
constexpr int32_t kTextPerDay = 1408;
constexpr int32_t kTextPerWeek = 1409;
const Color kAffordable = Color::FromRgba(0x4B607DFF), kTooDear = Color::FromRgba(0xFA3434FF);

const Registered<UIShopListSlot> registeredSlot;
const Registered<UIContentShopList> registered;

std::string GetLimitStr(e_MAXDAY period) {
    if (period == e_MAXDAY::none) return GetText(kTextPerAccount);
    if (period == e_MAXDAY::day) return GetText(kTextPerDay);
    return period == e_MAXDAY::week ? GetText(kTextPerWeek) : "";
}

/// Returns true, and tells the player, if the purchase would overfill a stack.
bool CheckMaxItem(const RewardData& reward) {
    return SaveData_Inven::Instance()->CheckMaxItem(reward.rewardValue, reward.rewardCount,
                                                    Define::itemMaxCnt);
}
}  // namespace

// UIShopListSlot

void UIShopListSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("Attach_Reward", Attach_Reward)("SoldOut", SoldOut)("Cost", Cost)("ImgCost", ImgCost);
    bind("ImgSelect_Title", ImgSelect_Title)("ImgSelect_Sale", ImgSelect_Sale);
    bind("TextName", TextName)("TextRemainTime", TextRemainTime)("TextLimitCount", TextLimitCount);
    bind("TextCost", TextCost)("TextCost_Sale", TextCost_Sale)("TextSaleCost", TextSaleCost);
    bind.Handler("SoldOutAniFinish", [this] { SetImgActive(Cost, false); });
}

void UIShopListSlot::OnCreate() {
    UISlot::OnCreate();
    slotList_Reward = {nullptr, Attach_Reward, "UI/Slot/UITextSlot_Offer"};
}

void UIShopListSlot::Open(const ShopListRecord* record) {
    Open();
    shopListRecord = record;
    ResetData();
}

void UIShopListSlot::OpenSample() {
    Open(ShopOffer::Listed(ShopOffer::Tabs(eSHOP_TAB::normal).front()->index).front());
}

void UIShopListSlot::ResetData() {
    if (!shopListRecord) return;
    Reset_Limit();
    Reset_Info();
    slotList_Reward.Fill(ShopOffer::Contents(*shopListRecord));
    Reset_Cost();
    ImgSelect_Title->SetIndex(shopListRecord->emphasisValue);
}

// A maxbuy of 0 or less means no limit text. With maxbuy 3 and one bought, the text is the
// period's label followed by 1/3. SoldOut and Cost get opposite states, so a price hidden for a
// sold-out offer returns with the next one.
void UIShopListSlot::Reset_Limit() {
    const ShopListRecord& offer = *shopListRecord;
    SetImgActive(SoldOut, ShopOffer::IsSoldOut(offer));
    SetImgActive(Cost, !ShopOffer::IsSoldOut(offer));
    const std::string limit =
        Format("{0} {1}/{2}", GetLimitStr(offer.maxDay), ShopOffer::BoughtCount(offer), offer.maxbuy);
    SetText(TextLimitCount, offer.maxbuy > 0 ? limit : "");
}

// Without a main reward the icon, name and end time stay as they were, while ResetData still goes
// on to the contents and the cost.
void UIShopListSlot::Reset_Info() {
    const ShopListRecord& offer = *shopListRecord;
    const RewardData* reward = ShopOffer::MainReward(offer);
    if (!reward) return;
    SetIcon(icon, ShopOffer::Icon(offer, *reward));
    SetText(TextName, ShopOffer::Name(offer, *reward));
    const SystemTimeRecord& window = offer.systemTime;
    SetText(TextRemainTime,
            window.isHaveEnableTime() ? Format(GetText(kTextUntil), window.GetStringEndTime()) : "");
}

// TextCost and TextCost_Sale both get the full cost, and TextSaleCost the price from
// ShopOffer::Price. A sale of 20 picks image 1, a sale of 0 image 0. The colour goes to TextCost
// and TextSaleCost but not to TextCost_Sale.
void UIShopListSlot::Reset_Cost() {
    const ShopListRecord& offer = *shopListRecord;
    ImgSelect_Sale->SetIndex(offer.sale > 0 ? 1 : 0);
    SetIcon(ImgCost, AssetDefine::GetIconPath(offer.costKind, offer.costValue));
    SetText(TextCost, Util::GetGoldText(offer.cost));
    SetText(TextCost_Sale, Util::GetGoldText(offer.cost));
    SetText(TextSaleCost, Util::GetGoldText(ShopOffer::Price(offer)));
    const Color color = ShopOffer::CanAfford(offer) ? kAffordable : kTooDear;
    SetTextColor(TextCost, color);
    SetTextColor(TextSaleCost, color);
}

// UIContentShopList

void UIContentShopList::Widgets(Binder& bind) {
    UIContentShopBase::Widgets(bind);
    bind("offers", offers);
}

void UIContentShopList::OnCreate() {
    Watch<SaveData_Wealth>([this] { slotList_ShopList.ResetData(); });  // a top-up changes what is red
    slotList_ShopList = {offers, "UI/Slot/UIShopListSlot",
                         [this](UIShopListSlot* slot) { OnClick_Slot(slot); }};
}

void UIContentShopList::Open(UIItemShopDlg_Renew* dialog) {
    UIContentShopBase::Open(dialog);
    ResetData();
    // Set on opening and not in ResetData, so the refresh after a purchase does not ask for a
    // scroll.
    slotList_ShopList.SetScrollValue(1, eSCROLL_TYPE::vertical);
}

// The stamp sub-tab is left to UIContentStamp, whose own test accepts it whatever the tab.
bool UIContentShopList::IsOpenType(eSHOP_TAB tab, eSHOP_TAB_SUB subTab) const {
    return tab == eSHOP_TAB::normal && subTab != eSHOP_TAB_SUB::stamp;
}

void UIContentShopList::ResetData() {
    SetCustomCost();
    // Closed before the tab is looked up, so that a missing tab leaves an empty list and not the
    // former tab's offers.
    slotList_ShopList.CloseSlotList();
    const ShopTabRecord* tab = baseDlg ? baseDlg->SelectTabRecord() : nullptr;
    if (!tab) return Log::Error("null == baseDlg.SelectTabSlot");
    slotList_ShopList.Fill(ShopOffer::Listed(tab->index));
}

// An offer that would overfill a stack is turned away before it is selected. One that fails
// CheckPurchase has been selected by then and stays so, but no dialog opens.
void UIContentShopList::OnClick_Slot(UIShopListSlot* slot) {
    const ShopListRecord* offer = slot->getRecord();
    if (!offer || CheckMaxItem(offer->reward)) return;
    slotList_ShopList.SetSelect(slot);
    if (!ShopOffer::CheckPurchase(*offer)) return;
    UILobbyScene::Instance()->OpenDlg<UIShopBuyDlg>(offer,
                                                    Guard([this](eRESULT result) { OnResult(result); }));
}

// Only a failed result brings the message; any other result short of success ends quietly and
// leaves list and selection alone.
void UIContentShopList::OnResult(eRESULT result) {
    if (result == eRESULT::failed) UIPopup::Instance()->OpenMsg_notify(GetText(kTextSessionLost));
    if (result != eRESULT::succ) return;
    ResetData();
    slotList_ShopList.SetSelect(nullptr);
}
