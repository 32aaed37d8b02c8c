#pragma once
#include <cstdint>
#include <functional>
#include <string>
#include <vector>

enum class eSHOP_TAB;
enum class eSHOP_TAB_SUB;
struct RewardData;
struct ShopListRecord;
struct ShopTabRecord;

/// The rules that both item shops share: which tabs and offers are listed, what they are called and what they
/// cost.
namespace ShopOffer {

/// Returns the open tabs of that kind, in display order.
std::vector<const ShopTabRecord*> Tabs(eSHOP_TAB kind);
/// Returns the position of the last tab with that sub-tab, or 0.
int FindTab(const std::vector<const ShopTabRecord*>& tabs, eSHOP_TAB_SUB subTab);
/// Returns the offers that a tab shows now, with those that are sold out last.
std::vector<const ShopListRecord*> Listed(int32_t tabIndex);

/// Returns the price after the sale, rounded down as the server charges it.
int64_t Price(const ShopListRecord& offer);
/// Returns how many of an item the player has, in the bag or, as hearts and souls, in the wallet.
int64_t Held(int32_t itemIdx);
bool CanAfford(const ShopListRecord& offer);
int32_t BoughtCount(const ShopListRecord& offer);
bool IsSoldOut(const ShopListRecord& offer);

/// Asks whether the player wants to buy, and runs `buy` on a yes.
void AskToBuy(std::function<void()> buy);

/// Returns false, and tells the player, if the currency is short.
bool CheckPrice(const ShopListRecord& offer);
/// Runs the checks before a purchase: room in the bag, the limit, the price, room for a bundle.
bool CheckPurchase(const ShopListRecord& offer);

/// Returns the reward that stands for the offer, or null if the tables do not know it.
const RewardData* MainReward(const ShopListRecord& offer);
bool IsBundle(const ShopListRecord& offer);
std::string Name(const ShopListRecord& offer, const RewardData& mainReward);
std::string Icon(const ShopListRecord& offer, const RewardData& mainReward);
/// Returns a line with name and count for each thing that the offer gives.
std::vector<std::string> Contents(const ShopListRecord& offer);
std::string NameAndCount(std::string name, const std::string& count);

}  // namespace ShopOffer
