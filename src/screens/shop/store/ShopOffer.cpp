/*
 * Answers what the item shops need to know about their table records: which tabs and offers to
 * list, what an offer is called, costs and contains, and whether the player can buy it. No state
 * is kept here; the tables, the bag and the wallet are read at each call, so an answer holds only
 * until they change. CheckPurchase combines the checks before a purchase, and CheckPrice turns a
 * short currency into a fitting popup. Name and Icon need the reward from MainReward, which can be
 * null and has to be tested first.
 */
#include "screens/shop/store/ShopOffer.h"

#include <tuple>

#include "screens/lobby/UILobbyScene.h"
#include "state/account/SaveData_Wealth.h"
#include "state/item/SaveData_Inven.h"
#include "tables/creature/EntityTable.h"
#include "tables/item/ItemTable.h"
#include "tables/item/RewardGroupTable.h"
#include "tables/shop/ShopListTable.h"
#include "tables/shop/ShopTabTable.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTextAskBuy = 1215;
constexpr int32_t kTextNoMileage = 1277;

eASSET_KIND CurrencyOf(const ShopListRecord& offer) {
    return AssetDefine::GetCostType(offer.costKind, offer.costValue);
}

/// Returns an empty string if the tables know neither such a creature nor such an item.
std::string NameOf(const RewardData& reward) {
    return AssetDefine::GetName(AssetDefine::KindOfValue(reward.rewardKind), reward.rewardValue);
}
}  // namespace

std::vector<const ShopTabRecord*> ShopOffer::Tabs(eSHOP_TAB kind) {
    std::vector<const ShopTabRecord*> tabs = TableMgr::Instance()->shopTabTable->GetRecordList(kind);
    // The index settles equal sortIdx values, since this sort is not stable and could otherwise
    // mix up such tabs.
    std::ranges::sort(tabs, {}, [](const ShopTabRecord* tab) { return std::pair(tab->sortIdx, tab->index); });
    return tabs;
}

int ShopOffer::FindTab(const std::vector<const ShopTabRecord*>& tabs, eSHOP_TAB_SUB subTab) {
    if (subTab == eSHOP_TAB_SUB::none) return 0;
    // Searches from the end so that the last match wins: with matches at 1 and 3 the result is 3.
    // Position 0 is left out because it is the fallback anyway. An empty list also gives 0, so
    // test for that before using the result as an index.
    for (int i = static_cast<int>(tabs.size()) - 1; i > 0; --i)
        if (tabs[i]->shopSubTab == subTab) return i;
    return 0;
}

std::vector<const ShopListRecord*> ShopOffer::Listed(int32_t tabIndex) {
    std::vector<const ShopListRecord*> offers = TableMgr::Instance()->shopListTable->GetRecordList(tabIndex);
    // A showIdx of 0 keeps an offer out of the list, as does a time window that is not open now.
    std::erase_if(offers,
                  [](const ShopListRecord* offer) { return offer->showIdx == 0 || !offer->isEnableTime(); });
    std::ranges::sort(offers, {}, [](const ShopListRecord* offer) {
        // false sorts before true, which moves the sold-out offers to the end. Within both parts
        // showIdx decides, then the index.
        return std::tuple(IsSoldOut(*offer), offer->showIdx, offer->index);
    });
    return offers;
}

// Prices

int64_t ShopOffer::Price(const ShopListRecord& offer) {
    // Widening to 64 bits first keeps a large cost from overflowing in the product. A cost of 999
    // with a sale of 15 gives 999 * 85 / 100 = 849. A negative sale counts as none.
    return int64_t{offer.cost} * (100 - std::max(offer.sale, 0)) / 100;
}

int64_t ShopOffer::Held(int32_t itemIdx) {
    const int32_t inBag = SaveData_Inven::Instance()->GetHaveCount(itemIdx);
    // The two counts are not added: the wallet is asked only if the bag holds none.
    return inBag > 0 ? inBag : SaveData_Wealth::Instance()->GetWealth(itemIdx);
}

bool ShopOffer::CanAfford(const ShopListRecord& offer) {
    const eASSET_KIND currency = CurrencyOf(offer);
    // Wallet currencies are looked up by their kind. Any other price is paid in an item, whose
    // index is costValue.
    return Price(offer) <= (SaveData_Wealth::IsUseAssetKind(currency)
                                ? SaveData_Wealth::Instance()->GetWealth(currency)
                                : Held(offer.costValue));
}

int32_t ShopOffer::BoughtCount(const ShopListRecord& offer) {
    return SaveData_Inven::Instance()->GetItemBuyCntCount(offer.index);
}

bool ShopOffer::IsSoldOut(const ShopListRecord& offer) {
    // A maxbuy of 0 or less means no limit. With a maxbuy of 3, the offer is sold out from the
    // third purchase on.
    return offer.maxbuy > 0 && BoughtCount(offer) >= offer.maxbuy;
}

void ShopOffer::AskToBuy(std::function<void()> buy) {
    UIPopup::Instance()->OpenMsg_OkCancel(GetText(kTextAskBuy), std::move(buy));
}

bool ShopOffer::CheckPrice(const ShopListRecord& offer) {
    if (CanAfford(offer)) return true;
    UIPopup* popup = UIPopup::Instance();
    const eASSET_KIND currency = CurrencyOf(offer);
    const std::string name = AssetDefine::GetName(eASSET_KIND::item, offer.costValue);
    // A missing item only gets a message, whose OK has an empty callback. Among the wallet
    // currencies, mileage gets a plain notice, and the others lead to the charge popup with the
    // event for that currency.
    if (!SaveData_Wealth::IsUseAssetKind(currency))
        popup->OpenMsg_OkCancel(Format(GetText(kTextShortOf), name), {});
    else if (currency == eASSET_KIND::mileage)
        popup->OpenMsg_Ok(GetText(kTextNoMileage));
    else
        popup->OpenMsg_Charge(name, UILobbyScene::Instance()->GetChargeEvent(currency));
    return false;
}

bool ShopOffer::CheckPurchase(const ShopListRecord& offer) {
    // The first check that fails ends the chain, so the popups of later ones do not pile up. The
    // purchase limit has no popup of its own.
    if (UIPopup::Instance()->OpenFullInvenDlg(0) || IsSoldOut(offer) || !CheckPrice(offer)) return false;
    // Only a bundle needs this further check, which gets the index of its reward group.
    return !IsBundle(offer) || SaveData_Inven::Instance()->CheckBuyInven(offer.reward.rewardValue);
}

// What an offer gives

const RewardData* ShopOffer::MainReward(const ShopListRecord& offer) {
    const RewardData* reward = offer.reward.GetMainReward();
    if (!reward) {
        Log::Error("null == RewardData");
        return nullptr;
    }
    // Whatever is not an item is looked up as a creature, so a new kind of reward would need its
    // own case here.
    const bool isCreature = AssetDefine::KindOfValue(reward->rewardKind) != eASSET_KIND::item;
    const bool isKnown = isCreature ? TableMgr::Instance()->entityTable->IsHasRecord(reward->rewardValue)
                                    : reward->getItemRecord() != nullptr;
    return isKnown ? reward : nullptr;
}

bool ShopOffer::IsBundle(const ShopListRecord& offer) {
    return offer.reward.rewardKind == eASSET_KIND::reward;
}

std::string ShopOffer::Name(const ShopListRecord& offer, const RewardData& mainReward) {
    // A title set for the offer takes precedence over the name of its reward.
    return offer.titleIdx > 0 ? offer.getTitle() : NameOf(mainReward);
}

std::string ShopOffer::Icon(const ShopListRecord& offer, const RewardData& mainReward) {
    return IsBundle(offer) ? offer.icon
                           : AssetDefine::GetIconPath(AssetDefine::KindOfValue(mainReward.rewardKind),
                                                      mainReward.rewardValue);
}

std::vector<std::string> ShopOffer::Contents(const ShopListRecord& offer) {
    std::vector<const RewardData*> rewards{&offer.reward};
    if (IsBundle(offer)) {
        const RewardGroupRecord* group =
            TableMgr::Instance()->rewardGroupTable->GetRecord(offer.reward.rewardValue);
        if (!group) Log::Error("null == RewardGroupRecord");
        // A bundle's own reward only names the group, so the group's rewards replace it. An
        // unknown group yields no lines at all.
        rewards = group ? group->GetRewardList() : std::vector<const RewardData*>();
    }
    std::vector<std::string> lines;
    // Rewards without a known name are dropped, so there can be fewer lines than rewards.
    for (const RewardData* reward : rewards)
        if (const std::string name = NameOf(*reward); !name.empty())
            lines.push_back(NameAndCount(name, std::to_string(reward->rewardCount)));
    return lines;
}

std::string ShopOffer::NameAndCount(std::string name, const std::string& count) {
    // After a Latin letter the x would read as part of the name.
    if (!name.empty() && static_cast<unsigned char>(name.back()) < 0x80) name += ' ';
    // "Potion" and "5" give "Potion x5", while a name ending in a byte of 0x80 or above gets no
    // space. The cast above matters because a signed char would make such bytes negative and pass
    // them off as Latin.
    return Format("{0}x{1}", name, count);
}
