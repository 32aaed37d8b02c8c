/*
 * Checks that the sample game's economy is closed: items can be earned without paying, have a use,
 * and are found where their page says. Rewards, shops, draws and boxes are reduced to sets of item
 * indexes and to trades of one price for some goods, so amounts and chances play no part. The
 * first test follows the trades from what stages and quests give until nothing new turns up; the
 * second gathers what is taken as a price or a need; the third compares an item's listed ways with
 * what those places offer.
 */
#include <gtest/gtest.h>

#include <set>

#include "../standin/Caller.h"
#include "standin/Call.h"
#include "tables/base/RewardData.h"
#include "tables/creature/EntityTable.h"
#include "tables/event/QuestTable.h"
#include "tables/item/GetTable.h"
#include "tables/item/ItemTable.h"
#include "tables/item/RewardGroupTable.h"
#include "tables/item/RewardTable.h"
#include "tables/item/UpgradeTable.h"
#include "tables/shop/EventShopListTable.h"
#include "tables/shop/GachaShopTable.h"
#include "tables/shop/GachaTable.h"
#include "tables/shop/ShopListTable.h"
#include "tables/stage/StageTable.h"

namespace {
using Items = std::set<int32_t>;

/// Where the sample game's items come from, and where they go.
class EconomyTest : public testing::Test {
protected:
    /// A way to turn one item into others.
    struct Trade {
        // The index of the item that is paid, not an amount.
        int32_t price;
        Items goods;
    };

    // Reduces one reward line to item indexes. A line of kind reward names another group, so Add
    // and Group call each other until plain items are left; a group that led back to itself would
    // never end.
    void Add(Items& items, const RewardData& reward) const {
        if (reward.rewardKind == eASSET_KIND::reward)
            items.merge(Group(reward.rewardValue));
        else if (reward.rewardKind == eASSET_KIND::zibbet)  // a second one of a species is its pieces
            items.insert(t.entityTable->GetRecord(reward.rewardValue)->zibbetidx);
        else
            items.insert(standin::ItemIdOf(reward.rewardKind, reward.rewardValue));
    }
    // Follows a group to its reward lists and unites their lines, whatever their rates. The group
    // must exist, as its record is used without a check.
    Items Group(int32_t group) const {
        Items items;
        for (const RewardRecord* list :
             t.rewardTable->GetRecords(t.rewardGroupTable->GetRecord(group)->rewardList))
            for (const RewardData& line : list->rewardList) Add(items, line);
        return items;
    }
    /// What the stages give each time that they are won.
    Items Drops(const std::function<bool(const StageRecord&)>& isMeant) const {
        Items items;
        for (const StageRecord* stage : t.stageTable->Select(isMeant)) items.merge(Group(stage->rewardIdx));
        return items;
    }

    std::vector<Trade> Shop() const {
        std::vector<Trade> trades;
        for (const ShopListRecord* row : t.shopListTable->getRecordList()) {
            // The new trade starts with its price and empty goods, and Add fills them through the
            // reference from emplace_back. That reference is used up before the next row can make
            // the vector move its elements.
            Add(trades.emplace_back(standin::ItemIdOf(row->costKind, row->costValue)).goods, row->reward);
            // Mileage is a by-product of the purchase, so it counts as goods of the same trade.
            if (row->mileage > 0) trades.back().goods.insert(standin::kMileage);
        }
        return trades;
    }
    std::vector<Trade> Draws() const {
        std::vector<Trade> trades;
        for (const GachaShopRecord* offer : t.gachaShopTable->getRecordList()) {
            Items pool;
            for (const GachaPieceRecord& line : t.gachaTable->GetRecord(offer->gachaType)->dataList)
                Add(pool, {line.rewardKind, line.rewardIdx, line.count});
            // Only the cupon price is followed. An offer's other costs make no trade, so a draw
            // counts as reachable through its cupon alone.
            trades.push_back({offer->GetCost(eCOST_TYPE::cupon), pool});
        }
        return trades;
    }
    std::vector<Trade> AllTrades() const {
        std::vector<Trade> trades = Shop();
        std::ranges::copy(Draws(), std::back_inserter(trades));
        for (const auto* row : t.eventShopListTable->getRecordList())
            trades.push_back({standin::ItemIdOf(row->costKind, row->costIdx), {row->itemIdx}});
        for (const ItemRecord* item : t.itemTable->getRecordList()) {
            // Evolving an item uses it up for the next one, which makes it a trade as well.
            if (item->evolution > 0) trades.push_back({item->index, {item->evolution}});
            if (item->itemType == eITEM_TYPE::timeBox || item->itemType == eITEM_TYPE::packagebox)
                trades.push_back({item->index, Group(item->amount)});
        }
        return trades;
    }
    static Items GoodsOf(const std::vector<Trade>& trades) {
        Items items;
        for (const Trade& trade : trades) items.insert(trade.goods.begin(), trade.goods.end());
        return items;
    }

    const TableMgr& t = *Caller::Tables();
};
}  // namespace

// Grows the set of earned items through the trades and then expects to find each item of the table
// in it.
TEST_F(EconomyTest, EveryItemCanBeEarnedAgainAndAgainWithoutPaying) {
    Items earned = Drops([](const StageRecord&) { return true; });
    for (const QuestRecord* quest : t.questTable->getRecordList()) {
        EXPECT_NE(quest->quest, eQUEST::quest_event) << "no screen lists quest " << quest->index;
        for (const RewardData& reward : quest->rewardList) Add(earned, reward);
    }
    const std::vector<Trade> trades = AllTrades();
    // Repeats until a pass adds nothing: exchange stores the present size and hands back the one
    // before. With 10 items the first test is 0 < 10; if that pass reaches 13, the next is 10 <
    // 13, and then 13 < 13 stops. More than one pass is needed because a trade may be paid with
    // goods of a trade further down the list.
    for (size_t known = 0; std::exchange(known, earned.size()) < earned.size();)
        for (const Trade& trade : trades)
            if (earned.contains(trade.price)) earned.insert(trade.goods.begin(), trade.goods.end());

    for (const ItemRecord* item : t.itemTable->getRecordList())
        EXPECT_TRUE(earned.contains(item->index))
            << "item " << item->index
            << " has no source: no reward gives it, and no draw, shop or box that a free player can pay.";
}

TEST_F(EconomyTest, EveryCurrencyTicketAndMaterialCanBeSpent) {
    // Put in by hand, since the loops below gather only trade prices, clear tickets, upgrade needs
    // and what creatures take to grow.
    Items spent = {standin::kStamina};
    for (const Trade& trade : AllTrades()) spent.insert(trade.price);
    for (const StageRecord* stage : t.stageTable->getRecordList()) spent.insert(stage->clearTicketIdx);
    for (const UpgradeRecord* step : t.upgradeTable->getRecordList())
        for (const UpgradeNeedData& need : step->needDataList) spent.insert(need.itemIdx);
    for (const EntityRecord* form : t.entityTable->getRecordList()) {
        // Monsters do not grow in the player's hands, so an item that only they name would still
        // count as useless.
        if (form->team == eTEAM::monster) continue;
        spent.insert(form->evolutionItemIdx.begin(), form->evolutionItemIdx.end());
        // A species is raised with its own pieces or with the common piece of its grade, so both
        // are spent. The common piece must exist for each grade that a player's form has.
        spent.insert({form->zibbetidx,
                      t.itemTable->GetItemRecord_CommonPiece(static_cast<int32_t>(form->grade))->index});
    }

    for (const ItemRecord* item : t.itemTable->getRecordList()) {
        // Equipment and name cards are used without being paid away, and an amount above zero
        // marks an item that has an effect or content of its own.
        const bool isUsedItself = item->itemType == eITEM_TYPE::equip ||
                                  item->itemType == eITEM_TYPE::tamerEquip ||
                                  item->itemType == eITEM_TYPE::namecard || item->amount > 0;
        EXPECT_TRUE(isUsedItself || spent.contains(item->index))
            << "item " << item->index << " is good for nothing: no price or growth takes it.";
    }
}

TEST_F(EconomyTest, AnItemIsFoundWhereItsPageSendsThePlayer) {
    using enum eSTAGE_TYPE;
    // Gives the items to be had at the place a way points to. The stage ranges compare
    // enumerators, so they depend on the order of eSTAGE_TYPE: a kind inserted between mon and
    // week would count as a material stage.
    const auto foundAt = [this](const GetRecord& way) {
        switch (way.getPathType) {
            case eGETPATH_TYPE::easy:
                return Group(t.stageTable->GetRecord(easy, way.value_1, way.value_2)->rewardIdx);
            case eGETPATH_TYPE::material:
                return Drops(
                    [](const auto& stage) { return stage.stageType >= mon && stage.stageType <= week; });
            case eGETPATH_TYPE::gangrim:
                return Drops(
                    [](const auto& stage) { return stage.stageType >= event1 && stage.stageType <= event5; });
            case eGETPATH_TYPE::pvp:
                return Drops([](const auto& stage) { return stage.stageType == pvp; });
            case eGETPATH_TYPE::shop:
                return GoodsOf(Shop());
            case eGETPATH_TYPE::gacha:
                return GoodsOf(Draws());
            default:
                // A kind of way that is not handled here offers nothing, so an item that uses it
                // fails the test.
                return Items();
        }
    };
    // Ways to the inventory are excused before foundAt is asked, as they name no source.
    for (const ItemRecord* item : t.itemTable->getRecordList())
        for (const GetRecord* way : t.getTable->GetRecords(item->getList))
            EXPECT_TRUE(way->getPathType == eGETPATH_TYPE::inventory || foundAt(*way).contains(item->index))
                << "item " << item->index << " is not to be had where way " << way->index
                << " of GetTable.csv leads.";
}
