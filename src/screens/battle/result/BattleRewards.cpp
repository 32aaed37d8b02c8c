/*
 * Turns the answers to finished battles into reward lines. Both packet constructors go through
 * RewardsOf to the constructor with four values, and the two getters join the resulting lists in
 * different orders.
 */
#include "screens/battle/result/BattleRewards.h"

#include "net/requests/StageRequests.h"
#include "net/requests/TowerRequests.h"
#include "protocol/ladder_generated.h"
#include "protocol/stage_generated.h"
#include "tables/base/Etc.h"

namespace {
constexpr int32_t kGoldItem = 90001;

template <class Answer>
BattleRewards RewardsOf(const KeptAnswer<Answer>& answer) {
    if (!answer) return {};
    return {answer->RewardItem(), answer->RewardCashDia(), answer->RewardStamina(), answer->RewardGold()};
}

std::vector<RewardData> Join(std::initializer_list<std::vector<RewardData>> lists) {
    std::vector<RewardData> all;
    for (const auto& list : lists) all.insert(all.end(), list.begin(), list.end());
    return all;
}
}  // namespace

// Amounts of 0 or less get no line: cash 30, stamina 0 and gold 1250 give two currency lines. In
// the body, gold is the parameter; the member holds it raised to at least 0.
BattleRewards::BattleRewards(GetCommon_Reward rewardItems, int32_t cash, int32_t stamina, int32_t gold)
    : gold(std::max(gold, 0)) {
    for (const auto* item : rewardItems) items.emplace_back(eASSET_KIND::item, item->ID(), item->Value());
    if (cash > 0) currencies.emplace_back(eASSET_KIND::cash, EtcInt(kEtcCashItem), cash);
    if (stamina > 0) currencies.emplace_back(eASSET_KIND::heart, EtcInt(kEtcStaminaItem), stamina);
    if (gold > 0) currencies.emplace_back(eASSET_KIND::gold, kGoldItem, gold);
}

BattleRewards::BattleRewards(const PacketData_StageEnd& packet)
    : BattleRewards(RewardsOf(packet.packetResult)) {
    // RewardsOf has already dealt with a missing answer, but the boxes are read from the answer
    // directly.
    if (!packet.packetResult) return;
    for (const auto* box : MessageList<nsProtocol_HTTP::SNnValue>(packet.packetResult->RewardTimeBox()))
        if (box->SN() > 0) timeBoxes.emplace_back(eASSET_KIND::item, box->Value(), 1);
}

BattleRewards::BattleRewards(const PacketData_EndTower& packet)
    : BattleRewards(RewardsOf(packet.packetResult)) {}

std::vector<RewardData> BattleRewards::GetLayout() const {
    return Join({timeBoxes, items, currencies});
}

// Boxes A and B, item X and currency C appear as B, A, C, X; GetLayout gives A, B, X, C.
std::vector<RewardData> BattleRewards::GetRevealOrder() const {
    return Join({{timeBoxes.rbegin(), timeBoxes.rend()}, currencies, items});
}
