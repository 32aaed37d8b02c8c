/*
 * Holds the rules of paying for draws and of showing their results, for the screens that sell
 * them. A draw is paid in tickets, points or diamonds, and a ticket differs from the others
 * throughout: its GetCost is the index of an item, not an amount. An offer's tutorialPick settles
 * the kind of request, and that kind later settles which reveal opens. The functions keep no state
 * of their own and read the tables and the saved data when called.
 */
#include "screens/shop/draw/GachaDraw.h"

#include "screens/lobby/UILobbyScene.h"
#include "screens/shop/draw/UIGachaSendBaseDlg.h"
#include "state/account/SaveData_Wealth.h"
#include "state/creature/SaveData_Entity.h"
#include "state/item/SaveData_Inven.h"
#include "state/shop/SaveData_Gacha.h"
#include "tables/creature/EntityTable.h"
#include "tables/shop/GachaShopTable.h"
#include "tables/shop/GachaTable.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTextSureIn = 725;
constexpr int32_t kTextNoPoints = 1366;
constexpr int32_t kItemPoints = 90004;

// Tickets would fall through to cash here, so callers deal with them first.
eASSET_KIND CurrencyOf(eCOST_TYPE costType) {
    return costType == eCOST_TYPE::packagecoin ? eASSET_KIND::point : eASSET_KIND::cash;
}
}  // namespace

bool GachaDraw::IsEnableRepeat(const GachaShopRecord* offer) {
    return offer && (offer->tutorialPick == kRepeatForDiamonds || offer->tutorialPick == kRepeatForTickets);
}

PacketData_Gacha GachaDraw::Request(const GachaShopRecord& offer, int count, eCOST_TYPE costType) {
    const ePACKET_TYPE kind = IsEnableRepeat(&offer) ? ePACKET_TYPE::gachaRepeat : ePACKET_TYPE::gacha;
    return {kind, offer.index, count, costType, offer.GetCostIdx(costType)};
}

PacketData_Gacha GachaDraw::KeepRequest(const PacketData_Gacha& draw) {
    return {ePACKET_TYPE::gachaRepeatApply, draw.tableIdx, draw.count, draw.costType, draw.costCol};
}

void GachaDraw::OpenReveal(const PacketData_Gacha& draw, std::function<void(int)> redraw) {
    UIPopup* popup = UIPopup::Instance();
    if (draw.packet() == ePACKET_TYPE::gachaRepeat) {
        popup->OpenDlg<UIRepeatGachaSendDlg>(draw, std::move(redraw));
    } else if (auto* reveal = popup->GetDlg<UIBasicGachaSendDlg>(UIBasicGachaSendDlg::kPath)) {
        reveal->Open(draw);
    }
}

int32_t GachaDraw::DrawsUntilPick(const GachaShopRecord& offer) {
    // With a pickCount of 50 and a counter of 38 this gives 12; PickText turns empty once the
    // counter reaches 50.
    return offer.pickCount - SaveData_Gacha::Instance()->GetPickupCnt(offer.index);
}

std::string GachaDraw::PickText(const GachaShopRecord& offer) {
    const int32_t remaining = DrawsUntilPick(offer);
    return remaining > 0 ? Format(GetText(kTextSureIn), Util::GetGoldText_T1(remaining)) : "";
}

std::string GachaDraw::CostIcon(const GachaShopRecord& offer, eCOST_TYPE costType) {
    if (costType == eCOST_TYPE::cash) return AssetDefine::GetIconPath(eASSET_KIND::cash, 0);
    return AssetDefine::GetIconPath(eASSET_KIND::item,
                                    costType == eCOST_TYPE::cupon ? offer.GetCost(costType) : kItemPoints);
}

int64_t GachaDraw::Held(const GachaShopRecord& offer, eCOST_TYPE costType) {
    if (costType == eCOST_TYPE::cupon)
        return SaveData_Inven::Instance()->GetHaveCount(offer.GetCost(costType));
    return SaveData_Wealth::Instance()->GetWealth(CurrencyOf(costType));
}

int64_t GachaDraw::Price(const GachaShopRecord& offer, eCOST_TYPE costType, int count) {
    // Ten draws at 150 cost 1500, but ten tickets when paid in tickets. Widening count first makes
    // the multiplication 64-bit.
    return costType == eCOST_TYPE::cupon ? count : int64_t{count} * offer.GetCost(costType);
}

bool GachaDraw::OpenShortDlg(const GachaShopRecord& offer, eCOST_TYPE costType, int64_t price) {
    // Holding exactly the price is enough: with 1500 held and a price of 1500 no message opens.
    if (costType == eCOST_TYPE::cupon || Held(offer, costType) >= price) return false;
    const int32_t text = costType == eCOST_TYPE::packagecoin ? kTextNoPoints : kTextNoDiamonds;
    // The message carries the charge event of the currency that is short, and needs the lobby
    // scene to exist.
    UIPopup::Instance()->OpenMsg_OkCancel(GetText(text),
                                          UILobbyScene::Instance()->GetChargeEvent(CurrencyOf(costType)));
    return true;
}

const EntityRecord* GachaDraw::GetPieceZibbetRecord(int32_t creatureIdx) {
    const EntityRecord* record = TableMgr::Instance()->entityTable->GetRecord(creatureIdx);
    // An unknown index skips the lookup, and the null record is returned as it is.
    const auto owned = record ? SaveData_Entity::Instance()->GetEntityData_Piece(record->zibbetidx) : nullptr;
    return owned ? owned->getRecord() : record;
}

const GachaShopRecord* GachaDraw::SampleOffer() {
    const auto& offers = TableMgr::Instance()->gachaShopTable->getRecordList();
    return offers.empty() ? nullptr : offers.front();
}

std::vector<GachaRewardData> GachaDraw::SampleRewards() {
    const GachaRecord* pool = SampleOffer() ? SampleOffer()->getGachaRecord() : nullptr;
    if (!pool) return {};
    std::vector<GachaRewardData> rewards;
    for (const GachaPieceRecord& line : pool->dataList)
        rewards.emplace_back(RewardData(line.rewardKind, line.rewardIdx, line.count), line.rare);
    // Rarest first, with equally rare lines left in table order.
    std::ranges::stable_sort(rewards, std::greater(), &GachaRewardData::rare);
    // The minimum keeps a short pool from being padded: 14 lines are cut to 10, and 6 stay 6.
    rewards.resize(std::min<size_t>(rewards.size(), kTen));
    return rewards;
}
