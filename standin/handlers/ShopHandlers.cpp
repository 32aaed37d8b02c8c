/*
 * Sells goods from the shop list, the lucky box, time boxes and the daily event shops. Prices,
 * opening times and contents come from the tables, so the client only says which entry it wants
 * and how many. What the player has bought, which boxes are running and which line-up is on show
 * are stored on the account. Time boxes go from unstarted to running to opened, and an event shop
 * must have drawn a line-up through ShowEventShop before BuyInEventShop accepts a purchase.
 */
#include "protocol/shop_generated.h"
#include "standin/Days.h"
#include "standin/Routes.h"
#include "tables/creature/EntityTable.h"
#include "tables/event/AttendanceTable.h"
#include "tables/event/QuestTable.h"
#include "tables/item/ItemTable.h"
#include "tables/shop/EventShopGroupTable.h"
#include "tables/shop/EventShopListTable.h"
#include "tables/shop/EventShopTabTable.h"
#include "tables/shop/LuckyBoxTable.h"
#include "tables/shop/ShopListTable.h"

namespace standin {
namespace {
using namespace wire;
// Also bounds the factor by which cost, goods and mileage are multiplied in Buy.
constexpr int32_t kLargestPurchase = 999;

/// What is bought has to fit: it never goes to the mailbox for lack of room.
void NeedRoomFor(const Call& call, int32_t itemId, int64_t count) {
    // Stamina takes no place in the bag, so it skips the first check but not the limit on its
    // amount.
    Need(itemId == kStamina || call.Fits(itemId, count), Code::eOutOfInven);
    Need(call.FitsStack(itemId, count), Code::eMaxLimitOver);
}

void OpenStampBoard(Account& me, const ShopListRecord& row) {
    const bool isMonthly = row.rationType == eRATION_TYPE::ration_month;
    // Only weekly and monthly rations come with a board.
    if (!isMonthly && row.rationType != eRATION_TYPE::ration_week) return;
    // One board per product at a time, as Stamp finds these boards by product alone.
    Need(!std::ranges::count(me.boards, row.index, &Board::product), Code::eMaxLimit);
    Board& board = me.boards.emplace_back();
    board.type =
        static_cast<int32_t>(isMonthly ? eATTENDANCE_TYPE::ration_month : eATTENDANCE_TYPE::ration_week);
    board.product = row.index;
}

Answer Buy(Call& call, const C2S_ItemBuy& request) {
    const ShopListRecord& row = Row(call.tables.shopListTable, request.ShopListID());
    const RewardData& goods = row.reward;
    const int32_t count = request.BuyCnt();
    call.NeedOpen(row.systemTime);
    // Counts this purchase before comparing: a maxbuy of 3 lets the counts 1 to 3 through and
    // stops the fourth. A maxbuy of zero or less means no limit.
    const int32_t purchases = ++call.me.purchases[row.index];
    Need(count >= 1 && count <= kLargestPurchase && (row.maxbuy <= 0 || purchases <= row.maxbuy),
         Code::eMaxLimit);
    // Reward groups and creatures don't name a single item to measure, so they only need room in
    // the bag. Other goods are checked for their exact amount.
    if (goods.rewardKind == eASSET_KIND::reward || goods.rewardKind == eASSET_KIND::zibbet)
        call.NeedRoomInBag();
    else
        NeedRoomFor(call, ItemIdOf(goods.rewardKind, goods.rewardValue), int64_t{goods.rewardCount} * count);

    // The sale is a percentage off, with negative values read as none. Rounding down happens per
    // piece: 330 at 15 off gives 280, so three cost 840 and not 841.
    const int64_t price = int64_t{row.cost} * (100 - std::max(0, row.sale)) / 100;
    call.Pay(ItemIdOf(row.costKind, row.costValue), price * count);
    call.Grant(goods, count);
    call.Grant(kMileage, int64_t{row.mileage} * count);
    OpenStampBoard(call.me, row);
    call.Count(eQUEST_CLEAR::buy_item, eQUEST_VALUE::item);
    return CreateS2C_ItemBuy(call.out, row.index, ItemUpdates(call), GoldUpdate(call), QuestUpdates(call),
                             StaminaUpdate(call), NewCreature(call), call.me.mileage, SpendTotals(call));
}

Answer OpenLuckyBox(Call& call, const C2S_LuckyBox&) {
    LuckyBox& box = call.me.luckyBox;
    const LuckyBoxRecord& row = Row(call.tables.luckyBoxTable, box.id);
    // An offer that has run out, or was never given an end time, can't be opened.
    Need(box.endTime > call.now, Code::eTimeNotStart);
    call.NeedRoomInBag();
    call.Pay(ItemIdOf(row.costType, 0), row.costValue);
    call.GrantGroup(row.reward);
    // The reset wipes the end time too, so the next box can't be opened until it gets a new one.
    // After the last row there is no next id to set.
    box = {};
    if (call.tables.luckyBoxTable->IsHasRecord(row.index + 1)) box.id = row.index + 1;
    return CreateS2C_LuckyBox(call.out, ItemUpdates(call), GoldUpdate(call), QuestUpdates(call),
                              StaminaUpdate(call), Write(call, box));
}

// Time boxes

int32_t SecondsLeft(const Call& call, const TimeBox& box) {
    // An end time of zero marks a box that hasn't been started; it still needs its full opening
    // time.
    if (box.endTime == 0) return SecondsToOpen(call, box);
    return static_cast<int32_t>(std::max<int64_t>(0, box.endTime - call.now));
}

// The reference points into the account's list, so changes to it reach the stored box, and it must
// not be used after that list changes.
TimeBox& HeldBox(Account& me, int64_t serial) {
    const auto box = std::ranges::find(me.timeBoxes, serial, &TimeBox::serial);
    Need(box != me.timeBoxes.end(), Code::eNotFind);
    return *box;
}

Answer ListBoxes(Call& call, const C2S_TimeBoxInfo&) {
    return CreateS2C_TimeBoxInfo(call.out, ListOf(call, call.me.timeBoxes, [&](const TimeBox& box) {
                                     const bool isStarted = box.endTime != 0;
                                     // Unstarted boxes are sent with zero seconds, although
                                     // SecondsLeft would give their full time.
                                     return CreateTimeBoxCommon(call.out, box.serial, box.item, isStarted,
                                                                isStarted ? SecondsLeft(call, box) : 0);
                                 }));
}

Answer StartBox(Call& call, const C2S_TimeBoxStartTime& request) {
    TimeBox& box = HeldBox(call.me, request.ISN());
    // Only one box runs at a time. A finished box keeps its end time, so it blocks the next until
    // it is opened.
    Need(std::ranges::all_of(call.me.timeBoxes, [](const TimeBox& any) { return any.endTime == 0; }),
         Code::eMaxLimit);
    // Read before the end time is set, because SecondsLeft goes by that field.
    const int32_t seconds = SecondsLeft(call, box);
    box.endTime = call.now + seconds;
    return CreateS2C_TimeBoxStartTime(call.out, box.serial, seconds);
}

Answer OpenBox(Call& call, const C2S_TimeBoxOpen& request) {
    // A copy, since a held box is erased from the list before its contents are granted.
    TimeBox box;
    if (request.ISN() > 0) {
        box = HeldBox(call.me, request.ISN());
        std::erase_if(call.me.timeBoxes, [&](const TimeBox& any) { return any.serial == box.serial; });
    } else {
        // Without a serial, the box is the one on offer. Taking it clears the offer, so it can be
        // opened once, and the client must name the same item.
        box.item = std::exchange(call.me.offeredBox, 0);
        Need(box.item != 0 && box.item == request.ItemID(), Code::eNotFind);
    }
    // Time left can be bought off with diamonds, at least one: at a rate of 2, 1800 seconds cost
    // 36, while 30 seconds would round down to 0 and cost 1. A finished box is free.
    if (const int64_t seconds = SecondsLeft(call, box); seconds > 0) {
        Need(request.IsUseCashDia(), Code::eTimeNotStart);
        call.Pay(kDiamonds, std::max<int64_t>(1, seconds * call.Etc(kEtcTimeBoxCashRate) / 100));
    }
    call.needsRoom = true;
    // As with package boxes, the item row's amount is the reward group.
    call.GrantGroup(Row(call.tables.itemTable, box.item).amount);
    return CreateS2C_TimeBoxOpen(call.out, box.serial, ItemUpdates(call), GoldUpdate(call),
                                 QuestUpdates(call), StaminaUpdate(call), GrantedItems(call, true), 0, 0, 0,
                                 SpendTotals(call));
}

// Event shops

const EventShopTabRecord& OpenTab(const Call& call, int32_t index) {
    const EventShopTabRecord& tab = Row(call.tables.eventShopTabTable, index);
    call.NeedOpen(tab.systemTime);
    return tab;
}

bool IsOfToday(const Call& call, const EventShop& shop) {
    // A line-up of zero means that none has been drawn yet. Dates are compared, not hours, so a
    // line-up drawn late in the evening is old the next day.
    return shop.lineUp != 0 && DateOf(shop.renewTime) >= DateOf(call.now);
}

Answer ShowEventShop(Call& call, const C2S_EventShop_Info& request) {
    const EventShopTabRecord& tab = OpenTab(call, request.Shopidx());
    EventShop& shop = call.me.eventShops[tab.index];
    // A refresh on request has to be allowed by the tab and is paid for; the first look on a new
    // day draws for free.
    if (request.ListUpdate()) {
        Need(tab.isEnable_Reset, Code::eMaxLimit);
        call.Pay(tab.resetCostIdx, tab.resetCostValue);
    }
    if (request.ListUpdate() || !IsOfToday(call, shop)) {
        const auto lineUps = call.tables.eventShopGroupTable->Select(
            [&](const auto& row) { return row.group_id == tab.groupIdx; });
        Need(!lineUps.empty(), Code::eNotFindTable);
        // Resetting the whole shop also clears the bought marks, so every slot of the new line-up
        // is for sale.
        shop = {};
        // Weighted returns a position in the list: with rates of 70 and 30, the first line-up is
        // drawn 7 times in 10.
        shop.lineUp =
            lineUps[call.chance.Weighted(lineUps, [](const auto* row) { return row->rate; })]->index;
        shop.renewTime = call.now;
    }
    const auto bought = call.out.CreateVector(shop.bought.data(), shop.bought.size());
    return CreateS2C_EventShop_Info(
        call.out, CreateEventShopCommon(call.out, tab.index, shop.lineUp, bought, shop.renewTime),
        GoldUpdate(call), ItemUpdates(call), SpendTotals(call), StaminaUpdate(call));
}

Answer BuyInEventShop(Call& call, const C2S_EventShop_Buy& request) {
    EventShop& shop = call.me.eventShops[OpenTab(call, request.ShopIdx()).index];
    // The client names the line-up it was shown. After a renewal the same slot could hold other
    // goods, so an outdated request is refused.
    Need(IsOfToday(call, shop) && shop.lineUp == request.ShopGroupID(), Code::eTimeEnd);
    // Being unsigned, a negative slot becomes a huge number and fails the bounds check below.
    const size_t slot = request.ShopSlot();
    Need(slot < shop.bought.size(), Code::eNotFindTable);
    const auto& row =
        Row(call.tables.eventShopListTable, Row(call.tables.eventShopGroupTable, shop.lineUp).slots[slot]);
    // Each slot sells once per line-up; the mark is cleared when ShowEventShop draws anew.
    Need(!std::exchange(shop.bought[slot], 1), Code::eMaxLimit);
    call.Pay(ItemIdOf(row.costKind, row.costIdx), row.costValue);
    // The same column holds items and creatures: an id that the item table doesn't know is looked
    // up as an entity.
    if (call.tables.itemTable->IsHasRecord(row.itemIdx)) {
        NeedRoomFor(call, row.itemIdx, row.itemValue);
        call.Grant(row.itemIdx, row.itemValue);
    } else {
        call.GrantCreature(Row(call.tables.entityTable, row.itemIdx));
    }
    return CreateS2C_EventShop_Buy(call.out, request.ShopIdx(), shop.lineUp, slot, GoldUpdate(call),
                                   NewCreature(call), ItemUpdates(call), SpendTotals(call),
                                   StaminaUpdate(call));
}
}  // namespace

// The flags match the updates in each answer; oneCreature belongs to the two handlers that send
// NewCreature.
void AddShopRoutes(Routes& routes) {
    routes.Add(Id::eC2S_ItemBuy, Buy, items | wallet | stamina | mileage | oneCreature | quests | spending);
    routes.Add(Id::eC2S_LuckyBox, OpenLuckyBox, items | wallet | stamina | quests);
    routes.Add(Id::eC2S_TimeBoxInfo, ListBoxes);
    routes.Add(Id::eC2S_TimeBoxStartTime, StartBox);
    routes.Add(Id::eC2S_TimeBoxOpen, OpenBox, items | wallet | stamina | quests | spending);
    routes.Add(Id::eC2S_EventShop_Info, ShowEventShop, items | wallet | stamina | spending);
    routes.Add(Id::eC2S_EventShop_Buy, BuyInEventShop, items | wallet | stamina | oneCreature | spending);
}

}  // namespace standin
