/*
 * Draws one shop offer, with its price and its reward, and sends a purchase of one unit when the
 * button is pressed. The public overloads of Open turn a kind into a table record and hand it to
 * the private one, which stores it. Drawing, buying and the answer all work from that stored
 * record and return early while it is null. A successful answer redraws the dialog, so the
 * purchases left are counted again, and then shows the reward.
 */
#include "screens/shop/store/UIExchangeDlg.h"

#include "core/Util.h"
#include "net/requests/ShopRequests.h"
#include "screens/shop/store/ShopOffer.h"
#include "state/account/SaveData_Wealth.h"
#include "tables/item/ItemTable.h"
#include "tables/shop/ShopListTable.h"
#include "ui/CostColor.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTextTitle = 1236;
constexpr int32_t kTextAskLimited = 1237;
constexpr int32_t kTextNotForSale = 1238;
constexpr int32_t kTextAsk = 1274;
constexpr int32_t kGoldOffer = 1000, kHeartOffer = 1001;
constexpr int64_t kMostHearts = 999;

const Registered<UIExchangeDlg> registered;

/// Takes an eASSET_KIND or an eITEM_TYPE.
template <class Kind>
const ShopListRecord* GetShopListRecord(Kind kind) {
    // One body serves both enums because each has the enumerators gold and heart.
    if (kind == Kind::gold || kind == Kind::heart)
        return TableMgr::Instance()->shopListTable->GetRecord(kind == Kind::gold ? kGoldOffer : kHeartOffer);
    // The null is still stored by the private Open, after which ResetData and OnClick_Buy return
    // at once.
    Log::Error("non code" + EnumName(kind));
    return nullptr;
}

std::string CurrencyName(const ShopListRecord& offer) {
    return AssetDefine::GetName(eASSET_KIND::item, offer.costValue);
}

// With a maxbuy of 5 and 3 bought, 2 are left. The count means something only if maxDay is not
// none, so OnClick_Buy tests that first.
int32_t PurchasesLeft(const ShopListRecord& offer) {
    return offer.maxbuy - ShopOffer::BoughtCount(offer);
}
}  // namespace

void UIExchangeDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("textTitle", textTitle)("textDest", textDest)("btnBuy", btnBuy);
    bind("imgCost", imgCost)("textCost", textCost)("imgReward", imgReward)("textReward", textReward);
}

void UIExchangeDlg::OnCreate() {
    UIDialog::OnCreate();
    SetBtn(
        btnBuy, [this] { OnClick_Buy(); }, /*isSound=*/false);
}

void UIExchangeDlg::Open(eASSET_KIND kind) {
    Open(GetShopListRecord(kind));
}

void UIExchangeDlg::Open(eITEM_TYPE type) {
    Open(GetShopListRecord(type));
}

// The record has to be stored before ResetData, which reads nothing else to find the offer.
void UIExchangeDlg::Open(const ShopListRecord* record) {
    Open();
    m_shopListRecord = record;
    ResetData();
    SoundMgr::Instance()->Play("Sound/fx/pop_up");
}

void UIExchangeDlg::ResetData() {
    if (!m_shopListRecord) return;
    const ShopListRecord& offer = *m_shopListRecord;
    const ItemRecord* reward = offer.reward.getItemRecord();
    if (!reward) return Log::Error("[RewareRecrod ==null] : " + std::to_string(offer.reward.rewardValue));

    SetText(textTitle, Format(GetText(kTextTitle), reward->getName()));
    const int32_t question = offer.maxDay == e_MAXDAY::none ? kTextAsk : kTextAskLimited;
    SetText(textDest,
            Format(GetText(question), CurrencyName(offer), reward->getName(), PurchasesLeft(offer)));
    SetIcon(imgCost, AssetDefine::GetIconPath(eASSET_KIND::item, offer.costValue));
    SetIcon(imgReward, reward->icon);
    const int64_t price = ShopOffer::Price(offer);
    SetText(textCost, Util::GetGoldText(price));
    // The colour comes from the cash balance, the same one that OnClick_Buy compares with the
    // price.
    SetTextColor(textCost,
                 GetCostColor(SaveData_Wealth::Instance()->IsShort(eASSET_KIND::cash, price), "ink"));
    SetText(textReward, Util::GetGoldText(offer.reward.rewardCount));
}

void UIExchangeDlg::OnClick_Buy() {
    if (!m_shopListRecord) return;
    const ShopListRecord& offer = *m_shopListRecord;
    const SaveData_Wealth& wallet = *SaveData_Wealth::Instance();
    // A reward is stored as a kind and a value, so it is turned into an asset kind before it is
    // compared with heart.
    const bool isHearts =
        AssetDefine::GetCostType(offer.reward.rewardKind, offer.reward.rewardValue) == eASSET_KIND::heart;
    const bool isUsedUp = offer.maxDay != e_MAXDAY::none && PurchasesLeft(offer) <= 0;

    // Too little cash is reported first, even for an offer that is used up. Then 999 hearts refuse
    // a heart offer, while 998 let it through.
    if (wallet.cash < ShopOffer::Price(offer))
        UIPopup::Instance()->OpenMsg_Charge(CurrencyName(offer));
    else if ((isHearts && wallet.heart >= kMostHearts) || isUsedUp)
        UIPopup::Instance()->OpenMsg_Ok(GetText(kTextNotForSale));
    else
        Send(PacketData_ItemBuy{offer.index, 1}, &UIExchangeDlg::OnResult);
}

void UIExchangeDlg::OnResult(eRESULT result) {
    // The record is tested again because the answer comes after the click, not within it.
    if (result != eRESULT::succ || !m_shopListRecord) return;
    ResetData();
    UIPopup::Instance()->OpenDlg(m_shopListRecord->reward);
}
