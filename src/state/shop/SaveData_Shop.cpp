/*
 * Keeps the player's time boxes and the pages of the event shop, which run on different clocks.
 * For a time box the server sends the seconds left, which are turned into an end on the engine's
 * clock on arrival. An event shop page instead compares its last reset with the server's clock,
 * and is stale once the next midnight has come. Boxes are found by serial and pages by tab id.
 */
#include "state/shop/SaveData_Shop.h"

#include <algorithm>
#include <cmath>

#include "core/GameText.h"
#include "core/TimeUtil.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/data/Format.h"
#include "net/channel/Server.h"
#include "protocol/shop_generated.h"
#include "tables/TableMgr.h"
#include "tables/base/Etc.h"
#include "tables/item/ItemTable.h"
#include "tables/item/RewardGroupTable.h"

namespace {
constexpr int32_t kTextHoursMinutesSeconds = 619;
constexpr int32_t kMostSlots = 100;
}  // namespace

using namespace nsProtocol_HTTP;

// Time boxes

TimeboxInfo::TimeboxInfo(const TimeBoxCommon& box)
    : slot(box.ISN()),
      itemIdx(box.ItemID()),
      isStartTime(box.IsStartTime() != 0),
      endTime(Time::Now() + box.EndTimeLeft()) {}

// A box that was just won is not started and has an endTime of 0, so endTimeLeft gives 0 for it
// too. Check isStartTime before reading that as ready.
TimeboxInfo::TimeboxInfo(const SNnValue& won) : slot(won.SN()), itemIdx(won.Value()) {}

const ItemRecord* TimeboxInfo::getItemRecord() const {
    return TableMgr::Instance()->itemTable->GetRecord(itemIdx);
}

int32_t TimeboxInfo::getOpenNeedTime() const {
    const ItemRecord* record = getItemRecord();
    // The time grows with the grade: at 3600 seconds a grade, a box of grade 3 takes 10800.
    return record ? record->grade * EtcInt(kEtcTimeBoxSeconds) : 0;
}

float TimeboxInfo::endTimeLeft() const {
    return static_cast<float>(std::max(0.0, endTime - Time::Now()));
}

int32_t TimeboxInfo::GetOpenNeedCash() const {
    // A box not yet started is priced on its full opening time, a started one on what is left.
    const double seconds = isStartTime ? endTimeLeft() : getOpenNeedTime();
    const double rate = EtcInt(kEtcTimeBoxCashRate);
    // The clamp comes before the cast because converting a double beyond the int32_t range is
    // undefined. The division is in whole numbers: 90 seconds at a rate of 5 give 450 / 100 = 4.
    const auto cost =
        static_cast<int32_t>(std::clamp(std::trunc(seconds * rate), 0.0, double{INT32_MAX})) / 100;
    // Near the end the division gives 0, as in 10 * 5 / 100, so a started box is raised to 1.
    return isStartTime ? std::max(cost, 1) : cost;
}

const RewardGroupRecord* TimeboxInfo::GetRewardGroup() const {
    const ItemRecord* record = getItemRecord();
    // For these items, amount holds the id of the reward group rather than a quantity.
    return record ? TableMgr::Instance()->rewardGroupTable->GetRecord(record->amount) : nullptr;
}

void SaveData_Shop::SetUpdate_timebox(MessageList<TimeBoxCommon> boxes) {
    Append(timeBoxInfoList, boxes);
}

void SaveData_Shop::SetUpdate_timebox(MessageList<SNnValue> won) {
    // Entries without a positive serial are skipped, as they name no box that could be found
    // again.
    for (const SNnValue* box : won)
        if (box->SN() > 0) timeBoxInfoList.push_back(std::make_shared<TimeboxInfo>(*box));
}

void SaveData_Shop::SetUpdate_timebox(int64_t serial, int32_t secondsLeft) {
    // Restarts the countdown from now. An unknown serial is only logged, and no box is made for
    // it.
    if (const std::shared_ptr<TimeboxInfo> box = GetTimeboxInfo(serial))
        box->endTime = Time::Now() + secondsLeft;
    else
        Log::Error("null == TimeboxInfo : " + std::to_string(serial));
}

void SaveData_Shop::DeleteTimeBox(int64_t serial) {
    if (serial <= 0) return;
    Remove(timeBoxInfoList, &TimeboxInfo::slot, serial);
    SetNotify(true);
}

std::shared_ptr<TimeboxInfo> SaveData_Shop::GetTimeboxInfo(int64_t serial) const {
    return Find(timeBoxInfoList, &TimeboxInfo::slot, serial);
}

bool SaveData_Shop::IsHaveStart_TimeBox() const {
    return Find(timeBoxInfoList, &TimeboxInfo::isStartTime, true) != nullptr;
}

bool SaveData_Shop::IsHaveOpen_TimeBox() const {
    // The start flag is tested as well, because a won box that was never started also has no time
    // left.
    return std::any_of(timeBoxInfoList.begin(), timeBoxInfoList.end(),
                       [](const auto& box) { return box->isStartTime && box->endTimeLeft() <= 0; });
}

bool SaveData_Shop::IsAlarmTimeBox() const {
    return !timeBoxInfoList.empty() && (!IsHaveStart_TimeBox() || IsHaveOpen_TimeBox());
}

// Event shops

EventShopInfo::EventShopInfo(const EventShopCommon& shop)
    : shopTabIdx(shop.EventShopID()),
      groupIdx(shop.EventShopGroupID()),
      resetTime(shop.EventShopResetTime()),
      buyItem(MessageList<int32_t>(shop.EventShopBuySlot()).Numbers()),
      resetDateTime(TimeUtil::GetTime_Unix(shop.EventShopResetTime())) {}

DateTime EventShopInfo::NextReset() const {
    // Counts from the start of the reset's day, not 24 hours on: a reset at 09:30 on the 5th runs
    // out at 00:00 on the 6th.
    return resetDateTime.Date().AddDays(1);
}

bool EventShopInfo::IsCheckResetTime() const {
    return Server::Instance()->getNowTime() >= NextReset();
}

std::string EventShopInfo::GetLastTime() const {
    // Makes sense only until the reset is due, since the difference is negative afterwards.
    const TimeSpan left = NextReset() - Server::Instance()->getNowTime();
    return Format(GetText(kTextHoursMinutesSeconds), left.Hours(), left.Minutes(), left.Seconds());
}

bool EventShopInfo::IsBuyItem(int32_t slot) const {
    // A slot outside the list is logged and reported as not bought.
    if (slot >= 0 && slot < static_cast<int32_t>(buyItem.size())) return buyItem[slot] != 0;
    Log::Error("buyItem Length Over Range. index : " + std::to_string(slot));
    return false;
}

void SaveData_Shop::SetUpdate_EventShop(const EventShopCommon& shop) {
    // Stores a new object, so a pointer taken from GetEventShopData earlier still shows the old
    // page.
    m_dicEventShopData[shop.EventShopID()] = std::make_shared<EventShopInfo>(shop);
}

void SaveData_Shop::SetUpdate_EventShop(int32_t tabId, int32_t slot) {
    const std::shared_ptr<EventShopInfo> shop = GetEventShopData(tabId);
    // Slots 0 to 99 are accepted, which bounds how far the resize below can grow the list. Slot 7
    // in a list of 3 grows it to 8, and the gap is filled with 0, meaning not bought.
    if (!shop || slot < 0 || slot >= kMostSlots) return;
    // The server need not list the slots of which nothing has been bought.
    if (slot >= std::ssize(shop->buyItem)) shop->buyItem.resize(slot + 1);
    shop->buyItem[slot] = 1;
}

std::shared_ptr<EventShopInfo> SaveData_Shop::GetEventShopData(int32_t tabId) const {
    const auto shop = m_dicEventShopData.find(tabId);
    return shop == m_dicEventShopData.end() ? nullptr : shop->second;
}

bool SaveData_Shop::isCheckEventShop(int32_t tabId) const {
    const std::shared_ptr<EventShopInfo> shop = GetEventShopData(tabId);
    // A page that was never received counts as invalid, just like one whose reset is due.
    return shop && !shop->IsCheckResetTime();
}
