/*
 * Holds the time of each draw's last discount, the counters towards the guaranteed draw and the
 * latest history received. Whether a discount is available is not stored: it is worked out from
 * that time, the table's discount_time and the server's clock. Discounts and counters are both
 * looked up by draw id, and a draw without a counter counts as 0.
 */
#include "state/shop/SaveData_Gacha.h"

#include <algorithm>

#include "core/GameText.h"
#include "core/TimeUtil.h"
#include "engine/data/Format.h"
#include "net/channel/Server.h"
#include "protocol/shop_generated.h"
#include "tables/TableMgr.h"
#include "tables/shop/GachaShopTable.h"

namespace {
constexpr int32_t kTextHoursMinutes = 537;
}  // namespace

GachaDiscountData::GachaDiscountData(const nsProtocol_HTTP::GachaIDCommon& discount) {
    SetData(discount.GachaID(), discount.UpdateTick());
}

void GachaDiscountData::SetData(int32_t id, int64_t tick) {
    gachaID = id;
    updateTick = tick;
    // Derived once from tick, so both fields have to change together through SetData. The discount
    // tests read dateTime alone.
    dateTime = TimeUtil::GetTime_Unix(tick);
}

const GachaShopRecord* GachaDiscountData::getRecord() const {
    return TableMgr::Instance()->gachaShopTable->GetRecord(gachaID);
}

bool GachaDiscountData::IsDiscount() const {
    const GachaShopRecord* record = getRecord();
    // A draw without a discount price never qualifies. With a discount_time of 3600, a discount
    // used at 10:00 is offered again from exactly 11:00.
    return record && record->discount_cost > 0 &&
           Server::Instance()->getNowTime() >= dateTime.AddSeconds(record->discount_time);
}

std::string GachaDiscountData::GetRemainTime_Str() const {
    const GachaShopRecord* record = getRecord();
    if (!record) return "";
    const TimeSpan left = dateTime.AddSeconds(record->discount_time) - Server::Instance()->getNowTime();
    // A time that has already passed is negative and also gets the text for the last minute; 61
    // seconds is the first whole second shown in hours and minutes.
    return left.TotalSeconds() <= 60 ? GetText(kTextWithinAMinute)
                                     : Format(GetText(kTextHoursMinutes), left.Hours(), left.Minutes());
}

GachaHistoryData::GachaHistoryData(const nsProtocol_HTTP::GachaHistoryData& result)
    : gachaTime(result.GachaTime()),
      rewardIdx(result.RewardID()),
      rewardCnt(result.RewardCnt()),
      rewardRare(result.RewardRare()),
      rewardType(static_cast<eREWARD_TYPE>(result.RewardType())) {}

void SaveData_Gacha::SetData_Discount(MessageList<nsProtocol_HTTP::GachaIDCommon> discounts) {
    Assign(gachaDiscountDataList, discounts);
    SetNotify(true);
}

void SaveData_Gacha::Update_DiscountData(int32_t drawId, int64_t tick) {
    // Without a positive tick, the stored time stays and nobody is notified.
    if (tick <= 0) return;
    FindOrAdd(gachaDiscountDataList, &GachaDiscountData::gachaID, drawId)->SetData(drawId, tick);
    SetNotify(true);
}

void SaveData_Gacha::SetUpdate(MessageList<nsProtocol_HTTP::GachaHistoryData> results) {
    // Each answer replaces the history instead of extending it. isHistory and historyDrawId are
    // not touched here.
    historyDataList.clear();
    for (const nsProtocol_HTTP::GachaHistoryData* result : results) historyDataList.emplace_back(*result);
    SetNotify(true);
}

void SaveData_Gacha::AddUpdate_PickCnt(MessageList<nsProtocol_HTTP::IDnValue> counts) {
    // Expects ids that are not in the list yet: entries are appended unchecked, and look-ups stop
    // at the first match.
    for (const nsProtocol_HTTP::IDnValue* count : counts)
        pickupCntList.push_back({count->ID(), count->Value()});
}

void SaveData_Gacha::SetPickupCnt(int32_t drawId, int32_t count) {
    const auto pair = std::find_if(pickupCntList.begin(), pickupCntList.end(),
                                   [&](const PickupCnt& pickup) { return pickup.idx == drawId; });
    // Overwriting in place avoids a second entry for the draw. AddPickupCnt relies on this too:
    // adding 10 to a draw not listed stores 0 + 10.
    if (pair != pickupCntList.end())
        pair->cnt = count;
    else
        pickupCntList.push_back({drawId, count});
    SetNotify(true);
}

std::shared_ptr<GachaDiscountData> SaveData_Gacha::GetDiscountData(int32_t drawId) const {
    return Find(gachaDiscountDataList, &GachaDiscountData::gachaID, drawId);
}

int32_t SaveData_Gacha::GetPickupCnt(int32_t drawId) const {
    for (const PickupCnt& pickup : pickupCntList)
        if (pickup.idx == drawId) return pickup.cnt;
    return 0;
}
