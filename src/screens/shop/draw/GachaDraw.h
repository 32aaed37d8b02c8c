#pragma once
#include <functional>
#include <string>

#include "net/requests/GachaRequests.h"

struct EntityRecord;
struct GachaShopRecord;

/// What the screens that sell draws have in common.
namespace GachaDraw {
constexpr int kTen = 10;  ///< the draws of the larger button
/// The `tutorialPick` of offers that may be drawn again before the player keeps a result.
constexpr int32_t kRepeatForDiamonds = 3, kRepeatForTickets = 4;

bool IsEnableRepeat(const GachaShopRecord* offer);
/// The request for so many draws, of the kind that the offer needs.
PacketData_Gacha Request(const GachaShopRecord& offer, int count, eCOST_TYPE costType);
/// The request that keeps the result of a repeat draw.
PacketData_Gacha KeepRequest(const PacketData_Gacha& draw);
/// Opens the reveal of an answered draw. `redraw` takes the number of draws, and only a repeat draw uses it.
void OpenReveal(const PacketData_Gacha& draw, std::function<void(int)> redraw);

/// How many draws remain until the featured reward is certain. It may be negative.
int32_t DrawsUntilPick(const GachaShopRecord& offer);
/// "Sure in 12 draws"; empty when none remain.
std::string PickText(const GachaShopRecord& offer);

std::string CostIcon(const GachaShopRecord& offer, eCOST_TYPE costType);
/// What the player has of the offer's ticket, or of that currency.
int64_t Held(const GachaShopRecord& offer, eCOST_TYPE costType);
/// The price of so many draws without a discount. A draw costs one ticket.
int64_t Price(const GachaShopRecord& offer, eCOST_TYPE costType, int count);
/// Tells that diamonds or points are short and returns true if they are. Tickets are left to the server.
bool OpenShortDlg(const GachaShopRecord& offer, eCOST_TYPE costType, int64_t price);

/// The form that the player owns of this creature's species, or else the creature itself. Null if it is
/// unknown.
const EntityRecord* GetPieceZibbetRecord(int32_t creatureIdx);

/// For `OpenSample`: the table's first offer, and ten of its rewards with a rare one first.
const GachaShopRecord* SampleOffer();
std::vector<GachaRewardData> SampleRewards();
}  // namespace GachaDraw
